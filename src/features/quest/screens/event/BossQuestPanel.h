#pragma once

#include "engine/stage/SceneObject.h"
#include "features/quest/records/UserQuestModel.h"
#include "framework/BaseBehaviour.h"

namespace Engine {
class Button;
}

namespace Gui {
class StandingCharacter;
}

namespace Gui::Quest {

class DailyQuestSortieHandler;
class QuestBossStatusView;
class StaminaCostView;

// The boss of an event, in person and with its wounds, and where to go from there: what it is like, who else
// fights it, what there is to earn.
class BossQuestPanel : public Core::BaseBehaviour {
    COMPONENT(BossQuestPanel)
public:
    using Quest = Engine::Ptr<CoreManager::Quest::UserQuestModel>;

    void OnCreated() override;
    void OnEnabled() override; // back from where tickets are won and spent
    void Show(const Quest& quest);
    void Hide() { Host().SetActive(false); }

private:
    void ShowStatus();
    void ShowBoss();
    void OpenRanking();
    void OpenTrend();

    Engine::Ref<QuestBossStatusView> m_bossStatusView;
    Engine::Ref<StaminaCostView> m_cost;
    Engine::Ref<DailyQuestSortieHandler> m_bossEventSortieHandler;
    Engine::Ref<Engine::SceneObject> rigParent;
    Engine::Ref<StandingCharacter> m_bossRigObj;
    Engine::Ref<Engine::Button> m_bossInfoButton, m_bossQuestRankingButton, m_bossQuestTrendButton,
        m_bossQuestTipsButton, m_exchangeButton, m_missionButton, m_presentButton;
    Quest m_quest;
};

} // namespace Gui::Quest
