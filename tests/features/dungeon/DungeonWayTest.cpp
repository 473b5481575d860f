#include "features/dungeon/screens/DungeonContext.h"
#include "features/home/widgets/MoveSceneHelper.h"
#include "framework/LibraryManager.h"
#include "network/player/UserManager.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

namespace Play {

// The labyrinth's missions lead where they are done, which is where they were opened.
TEST(DungeonWayTest, ItsMissionsLeadBackToIt) {
    LocalServer server;
    Tourist player(server, Engine::Window::Formats[0]);
    player.ComeHome();
    Gui::Dungeon::DungeonContext::Open(Gui::MoveScenePoint::Home);
    player.WaitFor("Dungeon/Top");
    player.Wait(1.5f);
    if (player.Sees("Viewer/Window/Close")) player.Tap("Tips/Window/Close");
    player.Wait(1);
    player.Tap("Top/Mission");
    player.WaitFor("地下迷宮の戦いに3回勝つ");
    player.Wait(0.5f);
    auto& menu = *Gui::MoveSceneHelper::Instance();
    menu.OpenArenaTop(); // as the button does for who has an arena
    player.WaitFor("ArenaSelector/Window");
    Core::Library<CoreManager::User::UserManager>()->GetPlayer().UserInfo->Level = 20;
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

} // namespace Play
