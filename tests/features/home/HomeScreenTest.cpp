#include "engine/input/Pointers.h"
#include "features/home/screens/HomeContext.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/LibraryManager.h"
#include "framework/ServerTimer.h"
#include "network/player/UserManager.h"
#include "scenes/LoadingViewManager.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

namespace Play {

class HomeScreenTest : public testing::Test {
protected:
    void Begin() {
        Player.ComeHome();
        Player.Wait(2);
    }
    static CoreManager::User::UserInfoModel& User() {
        return *Core::Library<CoreManager::User::UserManager>()->GetPlayer().UserInfo;
    }
    static bool CanPlay() {
        return Engine::Pointers::Instance().IsOn() &&
               !Gui::LoadingViewManager::Instance()->IsLoadingActived();
    }

    LocalServer Server;
    Tourist Player{Server, Engine::Window::Formats[0]};
};

TEST_F(HomeScreenTest, SilverOfTwoHoursIsCollected) {
    Begin();
    const auto hours = Engine::TimeSpan::OfSeconds(2 * 3600 + 1);
    User().LastTownCollectGoldDate =
        (Core::ServerTimer::Instance()->GetServerTimeNow() - hours).ToString("yyyyMMddHHmmss");
    Player.Wait(1.1f);
    EXPECT_TRUE(Player.Sees("受取可能"));
    Server.Faults().Next("town/collectGold",
                         {.Answer = Server::HttpReply{.Body = R"({"status": 1000, "addGold": 120})"}});
    Player.Tap("Home/Gold");
    Player.Tap("受け取る");
    Player.WaitFor("獲得合計 120枚\n成果達成およびボーナス分の\n銀貨受け取りが完了しました");
    Player.Tap("Alert/Canvas/Window/Buttons/No");
    Player.Tap("Gold/Close");
    Player.WaitUntilGone("受け取る");
    EXPECT_TRUE(CanPlay());
}

TEST_F(HomeScreenTest, AGreetingThatFailsKeepsNobodyFromPlaying) {
    Server.Faults().Next("loginBonus/getLoginBonus", Server::Fault::Status(10003), 1);
    Player.ComeHome();
    Player.WaitFor("Alert/Canvas/Window");
    Player.Wait(1);
    Player.Tap("Alert/Canvas/Window/Buttons/No");
    Player.Wait(1);
    EXPECT_TRUE(CanPlay());
    Player.Tap("Home/Player");
    Player.WaitFor("ChangeLeader");
}

TEST_F(HomeScreenTest, ANewDayIsNoticedOnTheWayBackHome) {
    using Core::DataManager;
    using Core::DataTransferKeys;
    Begin();
    DataManager::Instance().SetData(DataTransferKeys::RegistKeyForLoginBonus, -1); // some other day
    const auto comeBackAt = [&](const char* time) {
        Player.Tap("Home/Player");
        Player.WaitFor("ChangeLeader");
        Player.Wait(0.5f);
        Core::ServerTimer::Instance()->SetServerTime("20261224" + std::string(time));
        DataManager::Instance().SetData(DataTransferKeys::RegistKeyForAcrossDaysRandSec, 600);
        Player.Tap("Header/Return");
        Player.WaitFor("Home/Player");
        Player.Wait(2);
        EXPECT_TRUE(CanPlay());
        return *DataManager::Instance().GetData<int32_t>(DataTransferKeys::RegistKeyForLoginBonus);
    };
    EXPECT_EQ(comeBackAt("000500"), -1); // not all players ask at midnight
    EXPECT_NE(comeBackAt("002000"), -1);
}

TEST_F(HomeScreenTest, ABannerLeadsToItsScreen) {
    Begin();
    Player.Tap("Home/Banners");
    Player.WaitFor("1/Touch");
}

} // namespace Play
