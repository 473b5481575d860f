#include "engine/time/Clock.h"
#include "network/errors/FailureWindows.h"
#include "scenes/LoadingViewManager.h"
#include "startup/ErrorCanvasmanager.h"
#include "tests/scenes/SceneWorld.h"
#include "ui/AlertPopupManager.h"

namespace Play {

using namespace Gui;
using Core::Network::FailureWindows;

TEST(ErrorCanvasTest, FatalErrorReturnsToTheTitleEvenWhilePaused) {
    SceneWorld world;
    std::string told;
    AlertPopupManager::Instance()->OpenAlertPopup(PopupType::TwoButton, "どうする？", "", "はい",
                                                  [&] { told += "yes"; });
    world.Wait(0.5f);
    Engine::Clock::SetTimeScale(0);
    FailureWindows::Current().ShowFatal("最初の失敗", "1004");
    world.Wait(0.1f);
    FailureWindows::Current().ShowFatal("次の失敗", "");
    world.WaitFor("最初の失敗\n<color=red>1004</color>");
    EXPECT_FALSE(AlertPopupManager::Instance()->IsActivedAlertPopup());
    world.Tap("タイトルに戻る");
    world.WaitForScene("ReturnTitle");
    world.WaitUntil("the window is closed",
                    [] { return !ErrorCanvasmanager::Instance()->IsActivedErrorPopup(); });
    EXPECT_EQ(told, "");
    FailureWindows::Current().ShowFatal("新しい失敗", "");
    world.WaitFor("新しい失敗");
    EXPECT_EQ(world.TakeErrors(), std::vector<std::string>{});
}

TEST(ErrorCanvasTest, FailedRequestCanBeRetriedOrAbandoned) {
    SceneWorld world;
    LoadingViewManager& loading = *LoadingViewManager::Instance();
    loading.ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading); // until the request succeeds
    int tries = 0;
    const auto fail = [&] { FailureWindows::Current().ShowRetry("リトライしますか？", [&] { ++tries; }); };
    fail();
    world.WaitFor("リトライ");
    world.Wait(0.5f);
    world.TapAt({20, 20}); // outside the window: neither of the two
    world.Tap("リトライ");
    EXPECT_EQ(tries, 1);
    EXPECT_TRUE(loading.IsLoadingActived());
    fail();
    world.Tap("タイトルに戻る");
    world.WaitForScene("ReturnTitle");
    EXPECT_EQ(tries, 1);
    world.WaitUntil("the loading window is closed", [&] { return !loading.IsLoadingActived(); });
    EXPECT_EQ(world.TakeErrors(), std::vector<std::string>{});
}

} // namespace Play
