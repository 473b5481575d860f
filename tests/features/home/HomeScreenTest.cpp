#include "engine/draw/Label.h"
#include "engine/input/InputDispatcher.h"
#include "engine/time/Clock.h"
#include "features/campaign/CampaignManager.h"
#include "features/home/screens/BoostView.h"
#include "features/home/screens/HomeContext.h"
#include "features/home/screens/HomeUiView.h"
#include "features/home/screens/HomeView.h"
#include "features/home/widgets/MoveSceneHelper.h"
#include "features/mission/MissionManager.h"
#include "features/shop/records/ShopExchangeItemModel.h"
#include "features/tips/TipsManager.h"
#include "features/town/records/TownResults.h"
#include "features/town/records/UserFacilityModel.h"
#include "features/town/records/UserTownModel.h"
#include "features/town/widgets/map/MapItemCollectView.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/EasySaveKeyConst.h"
#include "framework/EasySaveUtils.h"
#include "framework/LibraryManager.h"
#include "framework/ServerTimer.h"
#include "player/UserBoostModel.h"
#include "player/UserManager.h"
#include "scenes/LoadSceneHelper.h"
#include "scenes/LoadingViewManager.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

#include <set>

namespace Play {

class HomeScreenTest : public testing::Test {
protected:
    void Begin() {
        Player.ComeHome();
        Player.Wait(2);
    }
    static CoreManager::User::UserInfoModel& User() { return *CoreManager::User::Player().UserInfo; }
    static size_t Presents() { return CoreManager::User::Player().UserPresents.size(); }
    static bool CanPlay() {
        return Engine::InputDispatcher::Instance().IsOn() &&
               !Gui::LoadingViewManager::Instance()->IsLoadingActived();
    }

    // The day of the last login bonus, a month before the tests take place.
    inline static const Engine::DateTime OtherDay = Engine::DateTime::Of(2026, 12, 13);

    LocalServer Server;
    Tourist Player{Server, Engine::Window::Formats[0]};
};

TEST_F(HomeScreenTest, SilverCanBeCollectedAfterADroppedRequest) {
    Begin();
    const auto hours = Engine::TimeSpan::OfSeconds(2 * 3600 + 1);
    User().LastTownCollectGoldDate =
        (Core::ServerTimer::Instance()->GetServerTimeNow() - hours).ToString("yyyyMMddHHmmss");
    Player.Wait(1.1f);
    EXPECT_TRUE(Player.Sees("受取可能"));
    Player.Tap("Home/Gold");
    Player.WaitFor("受け取る");
    Player.Wait(0.5f);
    Server::Fault refusal = Server::Fault::Status(18901);
    refusal.Delay = 60;
    Server.Faults().Next("mission/getUserData", refusal);
    Core::Library<CoreManager::Mission::MissionManager>()->GetUserMissionData({});
    Player.Tap("受け取る");  // queued behind that request, and dropped with it
    Server.Faults().Clear(); // now the refusal arrives
    Player.WaitFor("現在、この機能は利用できません");
    Player.Wait(0.5f);
    Player.Tap("Alert/Canvas/Window/Buttons/No");
    Player.Wait(0.5f);
    Server.Faults().Next("town/collectGold",
                         {.Answer = Server::HttpReply{.Body = R"({"status": 1000, "addGold": 120})"}});
    Player.Tap("受け取る");
    Player.WaitFor("獲得合計 120枚\n成果達成およびボーナス分の\n銀貨受け取りが完了しました");
    Player.Tap("Alert/Canvas/Window/Buttons/No");
    Player.Tap("Gold/Close");
    Player.WaitUntilGone("受け取る");
    EXPECT_TRUE(CanPlay());
}

TEST_F(HomeScreenTest, RefusedLoginBonusIsRequestedAgain) {
    using Core::DataManager;
    using Core::DataTransferKeys;
    Begin();
    DataManager::Instance().SetData(DataTransferKeys::RegistKeyForLoginBonus, OtherDay);
    const auto comeBack = [&] {
        Player.Tap("Home/Player");
        Player.WaitFor("ChangeLeader");
        Player.Wait(0.5f);
        Player.Tap("Header/Return");
        Player.WaitFor("Home/Player");
    };
    Server.Faults().Next("loginBonus/getLoginBonus", Server::Fault::Status(10003), 1);
    comeBack();
    Player.WaitFor("Alert/Canvas/Window");
    Player.Wait(1);
    Player.Tap("Alert/Canvas/Window/Buttons/No");
    Player.Wait(1);
    EXPECT_TRUE(CanPlay());
    comeBack();
    Player.WaitUntil("the login bonus is received", [] {
        return DataManager::Instance().GetData(DataTransferKeys::RegistKeyForLoginBonus) != OtherDay;
    });
    Player.WaitUntil("home can be used", CanPlay);
}

TEST_F(HomeScreenTest, KeepsTheTownWhenItsDataIsRefused) {
    Begin();
    Gui::LoadSceneHelper::ReturnToTitle();
    Player.WaitForScene("ReturnTitle");
    Server.Faults().Next("town/getUserData", Server::Fault::Late(0)); // the request during login succeeds
    Server.Faults().Next("town/getUserData", Server::Fault::Status(10003));
    Player.Tap("Ui/Start");
    Player.WaitFor("Alert/Canvas/Window", 60);
    Player.Wait(0.5f);
    Player.Tap("Alert/Canvas/Window/Buttons/No");
    Player.WaitFor("住民 12人");
    Player.TakeLoginBonuses();
    Player.WaitUntil("home can be used", CanPlay);
}

// A battle unloads the home screen, so it has to be loaded again.
TEST_F(HomeScreenTest, HomeAppearsAfterTheTownHasLoaded) {
    Begin();
    Gui::LoadSceneHelper::Instance()->LoadScene("Quest", Gui::SceneLoadType::Load,
                                                Gui::SceneLoadModel::Single);
    Player.WaitFor("Header/Return");
    Player.Wait(1);
    Server.Faults().Next("town/getUserData", Server::Fault::Late(2));
    Player.Tap("Header/Return");
    Player.WaitForScene("Home");
    Player.WaitUntil("home can be used", CanPlay);
    EXPECT_TRUE(Player.Sees("住民 12人"));
}

TEST_F(HomeScreenTest, NewDayIsNoticedOnReturningHome) {
    using Core::DataManager;
    using Core::DataTransferKeys;
    Begin();
    DataManager::Instance().SetData(DataTransferKeys::RegistKeyForLoginBonus, OtherDay);
    const auto comeBackAt = [&](const char* time) {
        Player.Tap("Home/Player");
        Player.WaitFor("ChangeLeader");
        Player.Wait(0.5f);
        Core::ServerTimer::Instance()->SetServerTime("20270113" + std::string(time));
        DataManager::Instance().SetData(DataTransferKeys::RegistKeyForAcrossDaysRandSec, 600);
        Player.SkipNews();
        Player.Tap("Header/Return");
        Player.WaitFor("Home/Player");
        Player.Wait(2);
        EXPECT_TRUE(CanPlay());
        return *DataManager::Instance().GetData(DataTransferKeys::RegistKeyForLoginBonus);
    };
    EXPECT_EQ(comeBackAt("000500"), OtherDay); // a random delay spreads the players' requests after midnight
    EXPECT_NE(comeBackAt("002000"), OtherDay);
}

TEST_F(HomeScreenTest, TitleLeftOpenOverTheEndOfAMonthLeadsToTheNewOne) {
    Player.WaitFor("Ui/Start", 60);
    Engine::Clock::Pass(19 * 24 * 3600); // until February
    Begin();
    Player.Tap("Extras/Event");
    Player.WaitFor("風見の港まつり"); // its dates change every month
}

// The refusal also drops the requests that wait behind it, among them those for the new month's tables.
TEST_F(HomeScreenTest, NewMonthIsLoadedAfterDroppedRequests) {
    Begin();
    const auto comeBack = [&] {
        Player.Tap("Home/Player");
        Player.WaitFor("ChangeLeader");
        Player.Wait(0.5f);
        Player.SkipNews();
        Player.Tap("Header/Return");
    };
    Engine::Clock::Pass(19 * 24 * 3600); // until February
    Server.Faults().Next("town/getUserData", Server::Fault::Status(18901));
    comeBack();
    Player.WaitFor("現在、この機能は利用できません");
    Player.Wait(1);
    Player.Tap("Alert/Canvas/Window/Buttons/No");
    Player.Wait(1);
    comeBack();
    Player.TakeLoginBonuses();
    Player.Tap("Extras/Event");
    Player.WaitFor("風見の港まつり");
}

// The greeting of a special day comes first, and only once a year. The season's hints wait for the next
// visit.
TEST_F(HomeScreenTest, GreetingsAndHintsAreShownInTurn) {
    using Core::EasySaveKeyConst;
    using Core::EasySaveUtils;
    Begin();
    const auto master = Engine::MakePtr<CoreManager::Tips::TipsMasterModel>();
    master->TipsMainMasters = {
        {.TipsId = 99, .Tips = "tips_home,tips_friend", .FromDate = "20190101000000", .ToDate = ""}};
    Core::Library<CoreManager::Tips::TipsManager>()->TipsMaster = master;
    Gui::HomeContext::Service()->SaveHomeTipsWatched("");
    const auto comeBack = [&] {
        Player.Tap("Home/Player");
        Player.WaitFor("ChangeLeader");
        Player.Wait(0.5f);
        Core::ServerTimer::Instance()->SetServerTime("20190105120000");
        Core::DataManager::Instance().SetData(Core::DataTransferKeys::RegistKeyForLoginBonus,
                                              Engine::DateTime::Of(2019, 1, 5));
        EasySaveUtils::SaveData("20190105000000", EasySaveKeyConst::ES_FirstInformationViewByDay);
        Player.Tap("Header/Return");
        Player.WaitFor("Home/Player");
        Player.Wait(1);
    };
    comeBack();
    EXPECT_EQ(EasySaveUtils::LoadList<std::string>(EasySaveKeyConst::ES_LandingPlayed),
              std::vector<std::string>{"NewYear2019"});
    Player.WaitUntil("the greeting is over", CanPlay, 30);
    EXPECT_FALSE(Player.Sees("Viewer/Window"));

    comeBack();
    Player.WaitFor("Viewer/Window");
    Player.Wait(0.5f);
    Player.Tap("Viewer/Window/Right"); // all pages must be seen
    Player.Wait(0.5f);
    Player.Tap("Viewer/Window/Close");
    Player.WaitUntil("the hints are closed", CanPlay, 5);

    comeBack();
    Player.Wait(1);
    EXPECT_FALSE(Player.Sees("Viewer/Window"));
    EXPECT_TRUE(CanPlay());
}

TEST_F(HomeScreenTest, ABannerLeadsToItsScreen) {
    Begin();
    Player.WaitUntil("the quest banner is shown",
                     [&] { return Player.Find("Banners/Points")->Child(0).Child(1).IsActiveSelf(); });
    Player.Tap("Home/Banners");
    Player.WaitFor("1/Touch");
}

TEST_F(HomeScreenTest, AnEventIsChosenBeforeItsQuestsOpen) {
    Begin();
    Gui::MoveSceneHelper::Instance()->OpenEventAreaSelect();
    Player.Tap("EventAreaSelect/Window/Close");
    Player.WaitUntilGone("QuestSelector"); // closes as well, instead of offering other quests
    Gui::MoveSceneHelper::Instance()->OpenEventAreaSelect();
    Player.Tap("EventAreaSelect/Window/Move");
    Player.WaitForScene("Quest");
}

TEST_F(HomeScreenTest, ShowsNoExperienceLeftAtTheTopLevel) {
    Begin();
    User().RankMaster = nullptr;
    Gui::HomeContext::UiView()->UpdateHeaderUserParams();
    EXPECT_TRUE(Player.Sees("あと0"));
}

TEST_F(HomeScreenTest, CancelledVideoGivesNoReward) {
    Begin();
    const size_t presents = Presents();
    Player.Tap("Corner/Video");
    Player.Tap("AdReward/Window/Watch");
    Player.Tap("Video/Screen/Close");
    Player.WaitFor("視聴が中断されたため、\n処理を中止します");
    Player.Tap("Alert/Canvas/Window/Close");
    Player.Wait(1);
    EXPECT_TRUE(CanPlay());
    EXPECT_EQ(Presents(), presents);
}

TEST_F(HomeScreenTest, WatchedVideoGivesOneRewardThenACooldown) {
    Begin();
    const size_t presents = Presents();
    Player.Tap("Corner/Video");
    Player.Tap("AdReward/Window/Watch");
    Player.Tap("AdRewardResult/Window/Close");
    EXPECT_EQ(Presents(), presents + 1);
    Player.Tap("Corner/Video");
    Player.WaitFor("視聴可能まで\nあと3時間");
}

TEST_F(HomeScreenTest, OpensDetailsOfValidCharactersOnly) {
    Begin();
    Gui::HomeContext::Command()->OpenCharacterInfoView(0);
    EXPECT_EQ(Player.TakeErrors(), std::vector<std::string>{"Invalid CharacterData. 0"});
    EXPECT_TRUE(CanPlay());
    Gui::HomeContext::Command()->OpenCharacterInfoView(103);
    Player.WaitFor("キャラ詳細");
}

TEST_F(HomeScreenTest, SelectedExchangeIsPassedToItsScreen) {
    Begin();
    Player.Tap("Row/Exchange");
    Player.Tap("島めぐりの交換所");
    const auto shop = Core::DataManager::Instance().GetData(Core::DataTransferKeys::KeyExchangeShopDataStore);
    ASSERT_TRUE(shop);
    EXPECT_EQ(shop->ShopId(), 2001);
}

// Two population levels, a new building, an enlarged one and a larger town.
TEST_F(HomeScreenTest, CollectionGainsAreCelebratedInOrder) {
    Begin();
    Gui::HomeView& home = *Gui::HomeContext::View();
    const auto& facilities = CoreManager::User::Player().UserFacilities;
    home.SetBefreFacility();
    CoreManager::User::Player().UserTown->PopulationLevel = 3; // the levels 2 and 3 are new
    CoreManager::Town::TownCollectResultModel result;
    result.AddTownLevel = 1;
    result.AddPopulationLevel = 2;
    result.AddFacilities = {facilities.at(1)};
    result.UpdateFacilities = {facilities.at(2)};
    home.AddPeople(result, {});
    std::string seen;
    std::set<std::string> populations;
    for (int quiet = 0; quiet < 50; ++quiet) { // 5 s: longer than any animation
        Player.Wait(0.1f);
        if (const auto amount = Player.Find("Window/Plate/Amount"))
            populations.insert(amount->GetComponent<Engine::Label>()->Text());
        if (!CanPlay()) quiet = 0;
        if (!CanPlay() || !Player.Sees("Popups/Result")) continue;
        seen += Player.Sees("<color=yellow>パン屋</color>を建設しました") ? "built " : "grown ";
        Player.Tap("Result/Left");
        Player.WaitUntilGone("Popups/Result");
    }
    EXPECT_EQ(seen, "built grown ");
    EXPECT_EQ(populations, (std::set<std::string>{"20", "60"}));
    EXPECT_TRUE(CanPlay());

    Gui::HomeContext::UiView()->UpdateHeaderUserParams();
    Player.Wait(2);
    EXPECT_TRUE(CanPlay());
}

TEST_F(HomeScreenTest, BoostsAreShownWhileTheyLast) {
    using namespace CoreManager;
    Begin();
    const auto now = Core::ServerTimer::Instance()->GetServerTimeNow();
    const auto in = [&](int seconds) {
        return (now + Engine::TimeSpan::OfSeconds(seconds)).ToString("yyyyMMddHHmmss");
    };
    const auto boost = Engine::MakePtr<User::UserBoostModel>();
    boost->BoostType = User::BoostType::USER_EXP;
    boost->StartDate = in(-10);
    boost->EndDate = in(7200);
    User::Player().UserBoosts = {boost};
    const auto master = Engine::MakePtr<Campaign::CampaignMasterModel>();
    master->CampaignMainMasters = {{.CampaignId = 1, .WeekType = 9, .FromDate = in(-10), .ToDate = in(12)}};
    master->CampaignConstantMasters = {
        {.CampaignId = 1, .CampaignType = Core::CampaignType::QUEST_STAMINA, .CampaignValue = 500}};
    Core::Library<Campaign::CampaignManager>()->CampaignMaster = master;
    Player.Tap("Home/Player");
    Player.WaitFor("ChangeLeader");
    Player.Wait(0.5f);
    Player.Tap("Header/Return");
    Player.WaitFor("Home/Player");
    const auto shown = [&] {
        size_t count = 0;
        for (const auto& icon : Player.Find("Home/Boosts")->GetComponentsBelow<Gui::BoostIconHandler>())
            count += icon->Host().IsActive() ? 1 : 0;
        return count;
    };
    EXPECT_EQ(shown(), 2u);
    Player.WaitUntil(
        "the campaign is over", [&] { return shown() == 1; }, 15);
}

TEST_F(HomeScreenTest, SideMenuExplainsLockedEntries) {
    Begin();
    Player.Tap("SideMenu/Panel/Toggle");
    Player.Wait(0.5f);
    Player.TapAt({1334 - 254, 530});
    Player.WaitFor("町の住民が増えると\n鍛冶屋が建ちます");
}

TEST_F(HomeScreenTest, SwipingSwitchesBanners) {
    Begin();
    const auto current = [&] {
        const auto points = Player.Find("Banners/Points");
        for (size_t index = 0; index < points->ChildCount(); ++index)
            if (points->Child(index).Child(1).IsActiveSelf()) return static_cast<int>(index);
        return -1;
    };
    const int count = static_cast<int>(Player.Find("Banners/Points")->ChildCount());
    const int first = current();
    Player.WaitUntil("the banners have switched by themselves",
                     [&] { return current() >= 0 && current() != first; });
    Player.Wait(0.5f);
    const int before = current();
    Player.Drag({280, 250}, {60, 250}, 0.1f);
    Player.Wait(0.3f);
    EXPECT_EQ(current(), (before + 1) % count);
    Player.Drag({60, 250}, {280, 250}, 0.1f);
    Player.Wait(0.3f);
    EXPECT_EQ(current(), before);
    // The strip doesn't drift away, however long home is left open and the banners keep turning.
    EXPECT_EQ(Player.Find("Banners/Window/Strip")->LocalPosition().X, 0);
}

} // namespace Play
