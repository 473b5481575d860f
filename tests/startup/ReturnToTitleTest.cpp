#include "features/barrack/screens/BarrackContext.h"
#include "scenes/LoadSceneHelper.h"
#include "scenes/LoadingViewManager.h"
#include "tests/play/Tour.h"
#include "ui/AlertPopupManager.h"

#include <gtest/gtest.h>

namespace Play {

using namespace Gui;

// Animations, loading and pending requests end with their screen, and the title can be used. Each moment is
// interrupted twice: right after it has begun, and a little later.
TEST(ReturnToTitleTest, GameStaysPlayableWhateverWasInProgress) {
    struct Moment {
        const char* Name;
        void (*Begin)(Tourist& player);
    };
    const Moment moments[] = {
        {"a screen opens", [](Tourist& player) { player.TapInSideMenu("盟友"); }},
        {"a screen closes",
         [](Tourist& player) {
             player.Tap("Home/Player");
             player.WaitFor("ChangeLeader");
             player.Tap("Header/Return");
         }},
        {"a window opens",
         [](Tourist& player) {
             player.Tap("Home/Player");
             player.Tap("ChangeName");
         }},
        {"the menu bar leads home",
         [](Tourist& player) {
             player.Tap("Home/Player");
             player.WaitFor("ChangeLeader");
             player.Tap("Header/Home");
             player.Tap("ToHome");
         }},
        {"a message opens", [](Tourist&) { AlertPopupManager::Show("もうすぐ帰ります"); }},
        {"a request is in progress",
         [](Tourist&) {
             LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
         }},
    };
    LocalServer server;
    Tourist player(server, Engine::Window::Formats[0]);
    for (const float later : {0.02f, 0.15f})
        for (const Moment& moment : moments) {
            SCOPED_TRACE(moment.Name);
            player.ComeHome();
            player.Wait(15); // more than five logins a minute are taken for an attack
            moment.Begin(player);
            player.Wait(later);
            LoadSceneHelper::ReturnToTitle();
            player.WaitForScene("Title");
            player.WaitFor("Ui/Start", 60);
            player.Wait(1); // until its buttons have appeared
            player.Tap("サポート");
            player.WaitFor("よくある質問");
            player.Tap("閉じる");
            player.WaitUntilGone("よくある質問");
            EXPECT_EQ(Engine::Stage::Current().GetScenes().LoadedNames(), std::vector<std::string>{"Title"});
        }
    EXPECT_EQ(player.TakeErrors(), std::vector<std::string>{});
}

TEST(ReturnToTitleTest, PendingPageIsForgotten) {
    LocalServer server;
    Tourist player(server, Engine::Window::Formats[0]);
    player.ComeHome();
    Barrack::BarrackContext::OpenLevelupList(MoveScenePoint::Home);
    LoadSceneHelper::ReturnToTitle();
    player.WaitForScene("Title");
    player.ComeHome();
    player.Tap("Row/Character");
    player.WaitFor("キャラ一覧");
}

TEST(ReturnToTitleTest, LeavingTheTitleWhileClearingTheCacheIsSafe) {
    LocalServer server;
    Tourist player(server, Engine::Window::Formats[0]);
    player.WaitFor("Ui/Start", 60);
    player.Wait(1);
    player.Tap("サポート");
    player.Tap("キャッシュクリア");
    player.Tap("はい");
    LoadSceneHelper::ReturnToTitle();
    player.WaitForScene("ReturnTitle");
    player.ComeHome();
    EXPECT_EQ(player.TakeErrors(), std::vector<std::string>{});
}

} // namespace Play
