#include "engine/input/Pointers.h"
#include "features/home/screens/HomeContext.h"
#include "features/home/screens/HomeUiView.h"
#include "features/shop/records/ShopExchangeItemModel.h"
#include "features/tips/TipsManager.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/EasySaveKeyConst.h"
#include "framework/EasySaveUtils.h"
#include "framework/LibraryManager.h"
#include "framework/ServerTimer.h"
#include "network/player/UserManager.h"
#include "scenes/LoadingViewManager.h"
#include "scenes/MoveSceneHelper.h"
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
    static size_t Presents() {
        return Core::Library<CoreManager::User::UserManager>()->GetPlayer().UserPresents.size();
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

// A special day's greeting comes first, once; the season's hints wait for the next time.
TEST_F(HomeScreenTest, GreetingsComeOneAfterTheOther) {
    using Core::EasySaveKeyConst;
    using Core::EasySaveUtils;
    Begin();
    const auto master = Engine::MakePtr<CoreManager::Tips::TipsMasterModel>();
    master->TipsMainMasters = {
        {.TipsId = 99, .Tips = "tips_home,tips_friend", .FromDate = "20190101000000", .ToDate = ""}};
    Core::Library<CoreManager::Tips::TipsManager>()->TipsMaster = master;
    const auto comeBack = [&] {
        Player.Tap("Home/Player");
        Player.WaitFor("ChangeLeader");
        Player.Wait(0.5f);
        Core::ServerTimer::Instance()->SetServerTime("20190105120000");
        Core::DataManager::Instance().SetData(Core::DataTransferKeys::RegistKeyForLoginBonus, 5);
        Player.Tap("Header/Return");
        Player.WaitFor("Home/Player");
        Player.Wait(1);
    };
    comeBack();
    EXPECT_EQ(EasySaveUtils::LoadList<std::string>(EasySaveKeyConst::ES_LandingPlayed),
              std::vector<std::string>{"NewYear"});
    Player.WaitUntil("the greeting is over", CanPlay, 30);
    EXPECT_FALSE(Player.Sees("Viewer/Window"));

    comeBack();
    Player.WaitFor("Viewer/Window");
    Player.Wait(0.5f);
    Player.Tap("Viewer/Window/Right"); // all must be seen
    Player.Wait(0.5f);
    Player.Tap("Viewer/Window/Close");
    Player.WaitUntil("the hints are read", CanPlay, 5);

    comeBack();
    Player.Wait(1);
    EXPECT_FALSE(Player.Sees("Viewer/Window"));
    EXPECT_TRUE(CanPlay());
}

TEST_F(HomeScreenTest, ABannerLeadsToItsScreen) {
    Begin();
    Player.Tap("Home/Banners");
    Player.WaitFor("1/Touch");
}

TEST_F(HomeScreenTest, AnEventIsChosenBeforeItsQuestsOpen) {
    Begin();
    Gui::MoveSceneHelper::Instance()->OpenEventAreaSelect();
    Player.Tap("EventAreaSelect/Window/Move");
    Player.WaitForScene("Quest");
}

TEST_F(HomeScreenTest, AtTheTopLevelThereIsNothingToCome) {
    Begin();
    User().RankMaster = nullptr;
    Gui::HomeContext::UiView()->UpdateHeaderUserParams();
    EXPECT_TRUE(Player.Sees("あと0"));
}

TEST_F(HomeScreenTest, AVideoThatIsLeftGivesNothing) {
    Begin();
    const size_t presents = Presents();
    Player.Tap("Extras/Video");
    Player.Tap("AdReward/Window/Watch");
    Player.Tap("Video/Screen/Close");
    Player.WaitFor("視聴が中断されたため、\n処理を中止します");
    Player.Tap("Alert/Canvas/Window/Close");
    Player.Wait(1);
    EXPECT_TRUE(CanPlay());
    EXPECT_EQ(Presents(), presents);
}

TEST_F(HomeScreenTest, AWatchedVideoGivesOneThingAndThenAPause) {
    Begin();
    const size_t presents = Presents();
    Player.Tap("Extras/Video");
    Player.Tap("AdReward/Window/Watch");
    Player.Tap("AdRewardResult/Window/Close");
    EXPECT_EQ(Presents(), presents + 1);
    Player.Tap("Extras/Video");
    Player.WaitFor("視聴可能まで\nあと3時間");
}

TEST_F(HomeScreenTest, WhoeverIsGivenCanBeLookedAt) {
    Begin();
    Gui::HomeContext::Command()->OpenCharacterInfoView(0);
    EXPECT_EQ(Player.TakeErrors(), std::vector<std::string>{"Invalid CharacterData. 0"});
    EXPECT_TRUE(CanPlay());
    Gui::HomeContext::Command()->OpenCharacterInfoView(103);
    Player.WaitFor("キャラ詳細");
}

TEST_F(HomeScreenTest, TheChosenExchangeWaitsForItsScreen) {
    using Shop = CoreManager::Shop::ShopExchangeItemModel;
    Begin();
    Player.Tap("Row/Exchange");
    Player.Tap("島めぐりの交換所");
    const auto shop = Core::DataManager::Instance().GetData<Engine::Ptr<Shop>>(
        Core::DataTransferKeys::KeyExchangeShopDataStore);
    ASSERT_TRUE(shop);
    EXPECT_EQ(shop->ShopId(), 2001);
}

} // namespace Play
