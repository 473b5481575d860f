#include "engine/time/Clock.h"
#include "features/dungeon/screens/DungeonContext.h"
#include "features/home/widgets/MoveSceneHelper.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "network/services/ApiCategory.h"
#include "network/services/BaseDataService.h"
#include "player/UserManager.h"
#include "scenes/LoadSceneConst.h"
#include "scenes/LoadSceneHelper.h"
#include "scenes/LoadingViewManager.h"
#include "tests/battle/flow/Battles.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

namespace Play {

static void Open(Tourist& player) {
    player.ComeHome();
    Gui::Dungeon::DungeonContext::Open(Gui::MoveScenePoint::Home);
    player.WaitFor("Dungeon/Top");
    player.Wait(1.5f);
    if (player.Sees("Viewer/Window/Close")) player.Tap("Viewer/Window/Close");
    player.Wait(1);
}

TEST(DungeonFlowTest, MissionsLeadBackToTheLabyrinth) {
    LocalServer server;
    Tourist player(server, Engine::Window::Formats[0]);
    Open(player);
    player.Tap("Top/Mission");
    player.WaitFor("地下迷宮の戦いに3回勝つ");
    player.Wait(0.5f);
    auto& menu = *Gui::MoveSceneHelper::Instance();
    menu.OpenArenaTop(); // as the menu's button does for players with an arena
    player.WaitFor("ArenaSelector/Window");
    CoreManager::User::Player().UserInfo->Level = 20;
    menu.OpenArenaTopBackFromArena();
    player.Wait(0.5f);
    player.Tap("ArenaSelector/Window/Dungeon");
    player.WaitFor("Dungeon/Top");
    player.Wait(2);
    EXPECT_FALSE(Engine::Stage::Current().GetScenes().IsLoaded("Mission"));
    player.Tap("Dungeon/Header/Return");
    player.WaitFor("Home/Player");
    player.Wait(1);
    player.Tap("Home/Player");
    player.WaitFor("ChangeLeader");
}

TEST(DungeonFlowTest, EntranceCountdownUpdatesWhileOpen) {
    LocalServer server;
    Tourist player(server, Engine::Window::Formats[0]);
    Open(player); // on a Wednesday
    player.WaitFor("開催期間\nあと4日");
    Engine::Clock::Pass(4 * 24 * 3600);
    player.WaitFor("開催期間\nあと13時間");
}

TEST(DungeonFlowTest, RunStartedOnAnotherDeviceContinues) {
    LocalServer server;
    Tourist player(server, Engine::Window::Formats[0]);
    Open(player);
    bool isInside = false;
    Core::Network::BaseDataService(Core::Network::ApiCategory::Dungeon)
        .ConnectServer("enter", {{"dungeonId", 1}, {"floor", 1}},
                       [&](int32_t, const auto&) { isInside = true; });
    player.WaitUntil("the other device has entered the labyrinth", [&] { return isInside; });
    player.Tap("入場する");
    player.Tap("決定");
    player.Tap("はい");
    player.WaitFor("再度入場するには\n一度リタイアをしてください");
    player.Tap("閉じる");
    player.Tap("探検を続ける");
    player.Tap("はい");
    player.WaitFor("帰還する");
}

// After a battle the loading window stays open for its hint. A cleared floor is celebrated after that, not
// behind the window.
TEST(DungeonFlowTest, ClearedFloorIsCelebratedAfterLoading) {
    LocalServer server;
    Tourist player(server, Engine::Window::Formats[0]);
    player.ComeHome();
    Battles(player).StepIntoLabyrinth();
    auto& blackboard = Core::DataManager::Instance();
    blackboard.SetData(Core::DataTransferKeys::RegistDungeonSortieKey, true);
    blackboard.SetData(Core::DataTransferKeys::RegistDungeonFloorClearKey, true);
    auto& loading = *Gui::LoadingViewManager::Instance();
    loading.ActiveLoadingWindowWithParams(
        Gui::LoadingWindowType::SceneLoading, Gui::LoadingViewManager::TipsParam::Win, [] {
            Gui::LoadSceneHelper::Instance()->LoadScene(
                Gui::LoadSceneConst::DUNGEON, Gui::SceneLoadType::LoadAsync, Gui::SceneLoadModel::Single);
        });
    player.WaitFor("Dungeon/March");
    EXPECT_FALSE(loading.IsLoadingActived());
}

} // namespace Play
