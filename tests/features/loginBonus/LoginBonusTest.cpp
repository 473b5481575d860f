#include "engine/time/Clock.h"
#include "features/home/screens/HomeContext.h"
#include "features/loginBonus/LoginBonusManager.h"
#include "features/loginBonus/widgets/LoginBonusListViewController.h"
#include "features/shop/ShopManager.h"
#include "features/shop/screens/shop/ShopContext.h"
#include "features/tips/TipsManager.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"
#include "scenes/LoadSceneConst.h"
#include "scenes/LoadSceneHelper.h"
#include "scenes/LoadingViewManager.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

namespace Play {
namespace {

constexpr int64_t Day = 24 * 3600;

} // namespace

TEST(LoginBonusTest, SheetScrollsToToday) {
    using Gui::Loginbonus::LoginBonusListViewController;
    struct {
        int32_t Day, Days;
        float Position;
    } const cases[] = {{3, 7, 1},        {15, 15, 1}, {10, 31, 1}, {13, 31, 0.714f},
                       {20, 31, 0.429f}, {28, 31, 0}, {31, 31, 0}};
    for (const auto& expected : cases)
        EXPECT_NEAR(LoginBonusListViewController::ScrollPositionOf(expected.Day - 1, expected.Days),
                    expected.Position, 0.001f)
            << expected.Day;
}

// The login bonus comes once a day, even when its reply is late.
TEST(LoginBonusTest, BonusIsGivenOncePerDay) {
    LocalServer server;
    Tourist player(server, Engine::Window::Formats[0]);
    player.ComeHome();
    const auto bonuses = Core::Library<CoreManager::LoginBonus::LoginBonusManager>();
    EXPECT_EQ(bonuses->GetMonthlyLoginBonusModel().front()->LoginCount, 1);
    player.ReturnToTitle();
    player.WaitFor("Ui/Start", 60);
    player.Wait(1);
    player.Tap("Ui/Start");
    player.WaitFor("Home/Player", 60);
    player.Wait(2);
    EXPECT_FALSE(Engine::Stage::Current().GetScenes().IsLoaded("LoginBonus"));
    player.Tap("Home/Player");
    player.WaitFor("ChangeLeader");
    player.Tap("Header/Return");
    player.WaitFor("Home/Player");
    player.Wait(1);

    // Midnight passes while the player is on another screen.
    player.Tap("Side/Mission");
    player.WaitFor("まとめて受取");
    Engine::Clock::SetDeviceMilliseconds(Engine::Clock::DeviceMilliseconds() + Day * 1000);
    player.Tap("まとめて受取"); // its reply brings the new date
    player.WaitFor("Alert/Canvas/Window/Buttons/Yes");
    player.Tap("Alert/Canvas/Window/Buttons/Yes");
    player.Wait(0.5f);
    player.SkipNews();
    server.Faults().Next("loginBonus/getLoginBonus", Server::Fault::Late(2));
    player.Tap("Header/Return");
    player.WaitFor("Home/Player");
    player.WaitUntil("home can be used",
                     [] { return !Gui::LoadingViewManager::Instance()->IsLoadingActived(); });
    EXPECT_TRUE(Engine::Stage::Current().GetScenes().IsLoaded("LoginBonus"));
    player.WaitFor("LoginBonus/Description");
    player.TakeLoginBonuses();
    EXPECT_EQ(bonuses->GetMonthlyLoginBonusModel().front()->LoginCount, 2);
    player.Tap("Home/Player");
    player.WaitFor("ChangeLeader");
}

TEST(LoginBonusTest, PurchasedSheetIsShownAfterTheShop) {
    LocalServer server;
    Tourist player(server, Engine::Window::Formats[0]);
    player.ComeHome();
    bool isTold = false;
    Core::Library<CoreManager::Shop::ShopManager>()->UpdateAgeLimitForm("1990", "1",
                                                                        [&](int32_t) { isTold = true; });
    player.WaitUntil("the server knows the age", [&] { return isTold; });
    Gui::Shop::ShopContext::Open(Gui::MoveScenePoint::Home, CoreManager::Shop::ShopCategory::PurchaseGem);
    player.Tap("限定/パック");
    player.WaitFor("七日の蒼輝便");
    player.Tap("List/View/Content/1/Card/Buy");
    player.Tap("PurchaseConfirm/Window/Yes");
    player.Tap("支払う");
    player.Tap("確認");
    player.Wait(0.5f);
    player.Tap("Header/Return");
    player.WaitFor("Top/Window/Buy");
    player.Wait(0.5f);
    player.Tap("Header/Return");
    player.WaitFor("LoginBonus/Description");
    player.TakeLoginBonuses();
    Gui::HomeCommand& home = *Gui::HomeContext::Command();
    home.LoadLoginBonusView(home.GetSpecialLoginBonuses());
    player.WaitFor("LoginBonusBoard/Window/Sheet/Next");
    player.Wait(1);
    player.Look("LoginBonusBoardAtHome");
    player.WaitFor("七日の蒼輝便");
    player.Tap("LoginBonusBoard/Window/Sheet/Next");
    player.WaitUntilGone("LoginBonusBoard/Window");
}

// After a battle, home is loaded again. In the meantime a new month may have begun, with a new pass, a new
// vote, new hints, and cherry blossom in the town.
TEST(LoginBonusTest, ANewMonthIsNoticedAfterABattle) {
    using namespace CoreManager::Tips;
    LocalServer server;
    Tourist player(server, Engine::Window::Formats[0]);
    player.ComeHome();
    player.Tap("Side/Mission");
    player.WaitFor("まとめて受取");
    Engine::Clock::SetDeviceMilliseconds(Engine::Clock::DeviceMilliseconds() + 67 * Day * 1000);
    player.Tap("まとめて受取");
    player.Tap("Alert/Canvas/Window/Buttons/Yes");
    player.WaitUntilGone("Alert/Canvas/Window");
    player.SkipNews();
    Gui::LoadSceneHelper::Instance()->LoadScene(Gui::LoadSceneConst::HOME, Gui::SceneLoadType::LoadAsync,
                                                Gui::SceneLoadModel::Single);
    player.WaitFor("LoginBonus/Description");
    player.TakeLoginBonuses();
    player.WaitFor("Content/BattlePass");
    player.WaitFor("Corner/Vote");
    const auto hints = Core::Library<TipsManager>()->GetMainMasterModel(TipsType::HOME);
    EXPECT_EQ(hints->FromDate, "20270301000000");
    const auto& settings = Core::Library<CoreManager::User::UserManager>()->UserMaster->UserConfigMasters;
    const auto theme = std::ranges::find(settings, Core::UserConfigType::HOME_THEME_TYPE,
                                         &CoreManager::User::UserConfigMasterModel::ConfigId);
    EXPECT_EQ(theme->ConfigValue, 4);
}

} // namespace Play
