#pragma once

#include "scenes/ScreenContext.h"

namespace CoreManager::Quest {
struct QuestDataModel;
struct UserQuestModel;
} // namespace CoreManager::Quest

namespace Gui::Quest {

class QuestView;
class StageRewardItemHandler;

// The scene in which the player chooses and starts quests.
//
//     Core::DataManager::Instance().SetData(Core::DataTransferKeys::HomeToQuestViewKey,
//                                           Core::QuestCategory::Normal);
//     Gui::Quest::QuestContext::Open(MoveScenePoint::Home);
//
// The values left in the DataManager decide which window opens first: see QuestSceneOpener.
class QuestContext : public ScreenContext<QuestContext> {
    COMPONENT(QuestContext)
public:
    static constexpr auto Point = MoveScenePoint::Quest;
    static constexpr auto SceneName = LoadSceneConst::QUEST;
    static constexpr int32_t BOSS_EVENT_CHARACTERS_COUNT = 10; // the player has to own at least this many
    static constexpr int32_t BOSS_EVENT_DECK_COUNT = 2;

    // Opens the scene with this quest. Its back button leads straight to the previous screen.
    static void OpenQuest(const ScreenName& from,
                          const Engine::Ptr<CoreManager::Quest::UserQuestModel>& quest);

    static QuestView& View(); // gives the scene's windows access to each other
    static void ShowRewards(const std::vector<Engine::Ref<StageRewardItemHandler>>& slots,
                            const CoreManager::Quest::QuestDataModel& quest);

    // During the tutorial, only the tutorial itself may open this scene. Tells the player so and returns
    // true, or returns false once the tutorial is finished.
    static bool RefuseDuringTutorial();

    // For the tutorial, which takes place in this scene.
    static bool IsReady();                    // the first window is open, or a story is playing
    static void RunAfterStory(Callback then); // leaves the loading window open

    void StartCommand() override;

private:
    Engine::Ref<QuestView> m_view;
};

} // namespace Gui::Quest
