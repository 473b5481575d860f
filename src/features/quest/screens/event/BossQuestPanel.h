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

// Shows an event's boss and its HP, with buttons for details, the ranking, popular characters and rewards.
class BossQuestPanel : public Core::BaseBehaviour {
    COMPONENT(BossQuestPanel)
public:
    using Quest = Engine::Ptr<CoreManager::Quest::UserQuestModel>;

    void OnCreated() override;
    void OnEnabled() override; // another screen may have changed the number of tickets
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
