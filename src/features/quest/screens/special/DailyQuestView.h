#pragma once

#include "features/quest/screens/QuestLists.h"
#include "features/quest/screens/special/DailyQuestItemHandler.h"
#include "ui/lists/EndlessList.h"

namespace Gui {
class StandingCharacter;
}

namespace Gui::Quest {

class BossQuestPanel;
class DailyQuestInfoView;

// Lists special quests: those of the weekday, of certain hours or of an event. The selected quest is
// described beside the list; for a boss, a panel of its own takes the place of that description.
class DailyQuestView : public Core::BaseBehaviour {
    COMPONENT(DailyQuestView)
public:
    using Quest = DailyQuestItemHandler::Quest;

    void OnCreated() override;
    // For events, shows the quests of the given group, or of all events if there is no such group.
    void OpenDailyQuest(Core::QuestCategory questCategory, int32_t eventAreaGroupId);
    void RefreshList();        // after quests were cleared by ticket
    void ReturnToDailyQuest(); // shows the list again after another window
    bool IsAnyClear() const;   // of the quests in the list

private:
    QuestLists::QuestManager::UserQuests FindOpenQuests() const; // updates QuestView's lists first
    void ShowRow(DailyQuestItemHandler& cell, size_t row);
    Quest TakePreselectedQuest() const;
    void SetQuest(const Quest& quest);
    void ShowNavigator();
    void SetAreaBackground() const;
    std::string GetQuestWindowTitle() const;
    bool IsBossList() const;
    void OnClickNextStep();

    Engine::Ref<EndlessList> m_list;
    Engine::Ref<Engine::SceneObject> m_emptyQuestAlertMessage;
    Engine::Ref<DailyQuestInfoView> m_info;
    Engine::Ref<BossQuestPanel> m_boss;
    Engine::Ref<Engine::Button> m_nextStepButton;
    Engine::Ref<StandingCharacter> m_leader; // hidden for events
    Engine::Ref<Engine::Image> m_naviCharacter;
    Engine::Ref<Engine::OpacityGroup> m_naviCharacterCG;
    Engine::Ref<Engine::SceneObject> m_scrollNormalItemRC, m_scrollBossItemRC;
    AssetSlot<Engine::Picture> m_navigator{*this};

    Core::QuestCategory m_questCategory{};
    int32_t m_eventAreaGroupId = 0;
    QuestLists::QuestManager::UserQuests m_userSpQuests;
    Quest m_selectedQuest;
};

} // namespace Gui::Quest
