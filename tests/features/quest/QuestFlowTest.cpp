#include "engine/stage/Stage.h"
#include "features/quest/QuestManager.h"
#include "features/quest/screens/map/StageNaviCharaController.h"
#include "framework/LibraryManager.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

namespace Play {
namespace {

// Goes from the map into a quest, through the battle and its result, and back.
void Fight(Tourist& tourist, int stage) {
    tourist.Tap(std::to_string(stage) + "/Touch");
    tourist.Tap("部隊を選ぶ");
    tourist.Tap("出撃");
    tourist.WaitForScene("BattlePlay");
    tourist.WaitForScene("BattleResult", 300);
    const auto isBack = [] { return Engine::Stage::Current().GetScenes().IsLoaded("Quest"); };
    while (!isBack()) {
        tourist.WaitUntil("the next result or the quest screen appears",
                          [&] { return isBack() || tourist.Sees("Frame/Confirm"); });
        if (!isBack()) tourist.Tap("Frame/Confirm");
        tourist.Wait(2);
    }
    tourist.WaitFor("1/Touch");
    tourist.Wait(2);
}

int GetNavigatorPosition() {
    return Engine::Stage::Current().FindComponent<Gui::Quest::StageNaviCharaController>()->GetQuestIndex();
}

} // namespace

TEST(QuestFlowTest, PlaysQuestsFromHomeAndReturns) {
    LocalServer server;
    Tourist tourist(server, Engine::Window::Formats[0]);
    tourist.ComeHome();
    tourist.RemoveStories();
    tourist.Tap("Content/Quest");
    tourist.Tap("Window/Main");
    const auto& quests = *Core::LibraryManager::Instance().GetLibrary<CoreManager::Quest::QuestManager>();
    for (const int stage : {1, 2, 1}) {
        Fight(tourist, stage);
        EXPECT_EQ(GetNavigatorPosition(), stage);
        EXPECT_TRUE(quests.GetUserQuestData(100100 + stage)->IsClear());
        EXPECT_TRUE(quests.GetUserQuestData(100100 + stage + 1)) << "the next quest is unlocked";
    }
    tourist.Tap("Header/Return");
    tourist.WaitFor("Window/Main");
    tourist.Tap("Header/Return");
    tourist.ArriveHome();
    tourist.Tap("Content/Quest"); // home is as it was
    tourist.WaitFor("Window/Main");
    EXPECT_EQ(tourist.TakeErrors(), std::vector<std::string>{});
}

} // namespace Play
