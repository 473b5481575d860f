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

// The quests that come and go: those of the weekday, of some hours, of an event. One kind at a time; what is
// selected stands beside the list. A boss has a panel of its own.
class DailyQuestView : public Core::BaseBehaviour {
    COMPONENT(DailyQuestView)
public:
    using Quest = DailyQuestItemHandler::Quest;

    void OnCreated() override;
    // Of all events, unless a group narrows them down.
    void OpenDailyQuest(Core::QuestCategory questCategory, int32_t eventAreaGroupId);
    void RefreshList();        // after quests were cleared by ticket
    void ReturnToDailyQuest(); // as it was, from a window that stood in its place
    bool IsAnyClear() const;   // of the quests in the list

private:
    QuestLists::QuestManager::UserQuests OpenQuests() const; // now
    void ShowRow(DailyQuestItemHandler& cell, size_t row);
    Quest TakeTarget() const;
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
    Engine::Ref<StandingCharacter> m_leader; // where nobody guides through an event
    Engine::Ref<Engine::Image> m_naviCharacter;
    Engine::Ref<Engine::OpacityGroup> m_naviCharacterCG;
    Engine::Ref<Engine::SceneObject> m_scrollNormalItemRC, m_scrollBossItemRC;
    AssetPlace<Engine::Picture> m_navigator{*this};

    Core::QuestCategory m_questCategory{};
    int32_t m_eventAreaGroupId = 0;
    QuestLists::QuestManager::UserQuests m_userSpQuests;
    Quest m_selectedQuest;
};

} // namespace Gui::Quest
