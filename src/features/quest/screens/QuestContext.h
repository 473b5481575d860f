#pragma once

#include "scenes/ScreenContext.h"

namespace CoreManager::Quest {
struct QuestDataModel;
struct UserQuestModel;
} // namespace CoreManager::Quest

namespace Gui::Quest {

class QuestView;
class StageRewardItemHandler;

// The scene in which every quest is chosen and started.
//
//     Core::DataManager::Instance().SetData(Core::DataTransferKeys::HomeToQuestViewKey,
//     Core::QuestCategory::Normal); Gui::Quest::QuestContext::Open(MoveScenePoint::Home);
//
// What lies on the blackboard decides which window opens first: see QuestEntry.
class QuestContext : public ScreenContext<QuestContext> {
    COMPONENT(QuestContext)
public:
    static constexpr auto Point = MoveScenePoint::Quest;
    static constexpr auto SceneName = LoadSceneConst::QUEST;
    static constexpr int32_t BOSS_EVENT_CHARACTERS_COUNT = 10; // whoever has fewer stays at home
    static constexpr int32_t BOSS_EVENT_DECK_COUNT = 2;

    // At once with that quest. Its way back leads past all others.
    static void OpenQuest(const ScreenName& from,
                          const Engine::Ptr<CoreManager::Quest::UserQuestModel>& quest);

    static QuestView& View(); // every window of the scene asks it for the others
    static void ShowRewards(const std::vector<Engine::Ref<StageRewardItemHandler>>& slots,
                            const CoreManager::Quest::QuestDataModel& quest);

    // During the first steps their guide alone leads here. Who comes by another way is told so, and stays.
    static bool TellOfFirstSteps();

    // For the tutorial, which leads through this scene.
    static bool IsReady();                     // the first window stands
    static void GoOnAfterStory(Callback then); // in place of closing the loading window

    void StartCommand() override;

private:
    Engine::Ref<QuestView> m_view;
};

} // namespace Gui::Quest
