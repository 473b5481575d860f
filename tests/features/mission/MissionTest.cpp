#include "features/mission/MissionManager.h"
#include "framework/LibraryManager.h"
#include "framework/ServerTimer.h"
#include "player/UserManager.h"
#include "records/ItemType.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

namespace Play {

using CoreManager::Mission::MissionManager;
using CoreManager::Mission::UserMissionModel;

namespace {

const TourStop missions(TourStop::OnTheFirstDay(), [](Tourist& tourist) {
    tourist.Tap("Side/Mission");
    tourist.WaitFor("まとめて受取");
    tourist.Wait(1);
    tourist.Look("Mission");
    tourist.Tap("Content/0/Reward");
    tourist.WaitFor("Info/Window/Close");
    tourist.Wait(0.5f);
    tourist.Look("MissionReward");
    tourist.Tap("Info/Window/Close");
    tourist.WaitUntilGone("Info/Window/Close");
    tourist.Tap("Content/0/Receive"); // for the login
    tourist.WaitFor("Result/Window/Close");
    tourist.Wait(0.5f);
    tourist.Look("MissionReceived");
    tourist.Tap("Result/Window/Close");
    tourist.WaitUntilGone("Result/Window/Close");
    tourist.Tap("Tabs/Normal");
    tourist.Wait(1);
    tourist.Look("MissionNormal");
    tourist.Tap("Tabs/Event");
    tourist.Wait(1);
    tourist.Look("MissionEvent");
    tourist.Tap("Side/Events");
    tourist.WaitFor("全ミッション");
    tourist.Wait(0.5f);
    tourist.Look("MissionEventChoice");
    tourist.Tap("全ミッション");
    tourist.Wait(1);
    tourist.Tap("Header/Return");
    tourist.WaitFor("Home/Player");
    tourist.Wait(1);
});

} // namespace

class MissionTest : public testing::Test {
protected:
    MissionTest() { Player.ComeHome(); }

    static MissionManager& Missions() { return *Core::Library<MissionManager>(); }
    static auto& Owner() { return CoreManager::User::Player(); }

    // Makes a mission that needs 5 of an achievement, of which `count` are done.
    static Engine::Ptr<UserMissionModel> Mission(Core::MissionKind kind, int32_t group, int32_t achieve,
                                                 int32_t count, int32_t day = 9) {
        const auto main = Engine::MakePtr<CoreManager::Mission::MissionMainMasterModel>();
        main->MissionBaseId = group;
        main->WeekDisplay = day;
        const auto step = Engine::MakePtr<CoreManager::Mission::MissionDetailMasterModel>();
        step->MissionAchieve = achieve;
        step->MissionCount = 5;
        const auto mission = Engine::MakePtr<UserMissionModel>();
        mission->MissionKind = kind;
        mission->MissionBaseId = group;
        mission->ClearCount = count;
        mission->MainMaster = main;
        mission->DetailMaster = step;
        return mission;
    }

    static std::string Groups(const MissionManager::Missions& missions) {
        std::string text;
        for (const auto& mission : missions)
            text += std::to_string(mission->MissionBaseId) + (mission->IsCompleteMission() ? "all " : " ");
        return text;
    }

    LocalServer Server;
    Tourist Player{Server, Engine::Window::Formats[0]};
};

TEST_F(MissionTest, ReceivableMissionsComeFirst) {
    using enum Core::MissionKind;
    constexpr int32_t quests = 301, all = 900;
    auto& own = Owner().UserMissions;
    own = {Mission(EVENT, 5, quests, 5), Mission(EVENT, 9, quests, 1), Mission(EVENT, 7, quests, 6),
           Mission(EVENT, 7, all, 5), Mission(EVENT, 9, all, 0)};
    EXPECT_EQ(Groups(Missions().GetEventMissions()), "7all 7 5 9all 9 ");
    own = {Mission(NORMAL, 1, quests, 0), Mission(NORMAL, 2, all, 0), Mission(NORMAL, 3, quests, 5)};
    EXPECT_EQ(Groups(Missions().GetNormalMissions()), "3 1 2all ");
    own = {Mission(DAILY, 1, quests, 5, 0), Mission(DAILY, 2, quests, 0, 1), Mission(DAILY, 3, quests, 0)};
    EXPECT_EQ(Groups(Missions().GetDailyMissions(1)), "2 3 ");
    EXPECT_EQ(Groups(Missions().GetReceivableMissions()), "1 "); // whatever the day
    own.push_back(Engine::MakePtr<UserMissionModel>());          // not in any table
    own.back()->MissionKind = DAILY;
    EXPECT_EQ(Groups(Missions().GetDailyMissions(1)), "2 3 ");
}

TEST_F(MissionTest, ReceivingAllRemovesTheBadge) {
    EXPECT_TRUE(Player.Sees("Side/Mission/Badge"));
    int32_t gems = Owner().UserInfo->TotalGem();
    for (const auto& mission : Missions().GetReceivableMissions())
        if (mission->DetailMaster->MissionItemKind == static_cast<int32_t>(Core::ItemType::Gem))
            gems += mission->DetailMaster->MissionItemAmount;
    Player.Tap("Side/Mission");
    Player.WaitFor("まとめて受取");
    Player.Wait(0.5f);
    Player.Tap("まとめて受取");
    Player.WaitFor("2件受け取りました");
    Player.Tap("Alert/Canvas/Window/Buttons/Yes");
    EXPECT_EQ(Owner().UserInfo->TotalGem(), gems);
    EXPECT_FALSE(Player.Sees("Tabs/Daily/Mark"));
    Player.Tap("Header/Return");
    Player.WaitFor("Home/Player");
    Player.Wait(1.5f);
    EXPECT_FALSE(Player.Sees("Side/Mission/Badge"));
}

// The selected event may have no missions left.
TEST_F(MissionTest, ReceivingARewardResetsTheEventFilter) {
    Player.Tap("Side/Mission");
    Player.WaitFor("まとめて受取");
    Player.Tap("Tabs/Event");
    Player.WaitFor("地下迷宮のミッションを2回達成");
    Player.Tap("Side/Events");
    Player.Tap("Events/1");
    Player.WaitUntilGone("地下迷宮のミッションを2回達成");
    Player.Tap("まとめて受取");
    Player.WaitFor("地下迷宮のミッションを2回達成");
}

TEST_F(MissionTest, MissionLeadsToItsScreenAndBackHome) {
    Player.Tap("Side/Mission");
    Player.WaitFor("まとめて受取");
    Player.Wait(0.5f);
    Player.Tap("Content/2/Move"); // quests
    Player.WaitForScene("Quest");
    Player.WaitFor("Header/Return");
    Player.Wait(1);
    Player.Tap("Header/Return");
    Player.WaitFor("Home/Player");
    EXPECT_EQ(Engine::Stage::Current().GetScenes().IsLoaded("Mission"), false);
}

TEST_F(MissionTest, ShowsKnownMissionsWhenTheRequestFails) {
    Server.Faults().Next("mission/getUserData", Server::Fault::Status(10003));
    Player.Tap("Side/Mission");
    Player.WaitFor("利用期限が過ぎているため正常に処理できません");
    Player.Tap("Alert/Canvas/Window/Buttons/No");
    Player.WaitFor("ログインする");
    Player.Tap("Tabs/Normal");
    Player.WaitFor("盟友を1名つくる");
    Player.Tap("Header/Return");
    Player.WaitFor("Home/Player");
}

TEST_F(MissionTest, RefusalKeepsTheScrollPosition) {
    Player.Tap("Side/Mission");
    Player.WaitFor("まとめて受取");
    Player.Wait(0.5f);
    const Engine::SceneObject& rows = *Player.Find("List/View/Content");
    Player.Drag({800, 250}, {800, 450});
    Player.Wait(2);
    const float place = rows.AnchoredPosition().Y;
    EXPECT_GT(place, 100);
    Server.Faults().Next("mission/receive", Server::Fault::Status(10003));
    Player.Tap("まとめて受取");
    Player.WaitFor("Alert/Canvas/Window");
    Player.Wait(0.5f);
    Player.Tap(Player.Sees("Buttons/Yes") ? "Buttons/Yes" : "Buttons/No");
    Player.Wait(1);
    EXPECT_NEAR(rows.AnchoredPosition().Y, place, 20);
    Player.Tap("まとめて受取");
    Player.WaitFor("2件受け取りました");
}

} // namespace Play
