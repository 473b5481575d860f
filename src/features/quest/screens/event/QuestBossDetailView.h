#pragma once

#include "features/quest/records/UserQuestModel.h"
#include "ui/PopupWindowBase.h"

namespace Engine {
class Label;
}

namespace Gui::Quest {

class StageRewardItemHandler;

// Describes an event's boss: its HP, the damage it takes from each attribute and battle type, and its rewards
// (the part quest/BossDetail).
class QuestBossDetailView : public PopupWindowBase {
    COMPONENT(QuestBossDetailView)
public:
    void Open(const CoreManager::Quest::UserQuestModel& userQuest);

private:
    Engine::Ref<Engine::Label> bossName, bossHp, givenDamage, challengedCount, m_textDescription,
        m_textFieldEffect;
    std::vector<Engine::Ref<Engine::Label>> attributes, potentials;
    std::vector<Engine::Ref<StageRewardItemHandler>> m_rewards;
};

} // namespace Gui::Quest
