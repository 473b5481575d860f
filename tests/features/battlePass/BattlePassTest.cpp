#include "engine/time/Clock.h"
#include "features/battlePass/BattlePassManager.h"
#include "features/gacha/GachaManager.h"
#include "framework/LibraryManager.h"
#include "tests/play/Tour.h"
#include "texts/ErrorMessages.h"

#include <gtest/gtest.h>

namespace Play {

using CoreManager::BattlePass::BattlePassManager;
using namespace CoreManager::BattlePass;

namespace {

const TourStop pass(TourStop::OnTheFirstDay(), [](Tourist& tourist) {
    tourist.Tap("Content/BattlePass");
    tourist.WaitFor("Tips/Canvas/Viewer/Window/Close"); // on the first visit
    tourist.Wait(0.5f);
    tourist.Tap("Tips/Canvas/Viewer/Window/Close");
    tourist.WaitUntilGone("Tips/Canvas/Viewer/Window/Close");
    tourist.Wait(1);
    tourist.Look("BattlePass");
    tourist.Tap("Tabs/Missions");
    tourist.Wait(1);
    tourist.Look("BattlePassMissions");
    tourist.Tap("Left/Upgrade");
    tourist.WaitFor("UpgradeWindow/Window/Buy");
    tourist.Wait(0.5f);
    tourist.Look("BattlePassUpgrade");
    tourist.Tap("UpgradeWindow/Window/Buy");
    tourist.WaitFor("ショップへ"); // too few crystals
    tourist.Tap("キャンセル");
    tourist.WaitUntilGone("UpgradeWindow/Window/Buy");
    tourist.Tap("Header/Return");
    tourist.WaitFor("Home/Player");
    tourist.Wait(1);
});

} // namespace

TEST(BattlePassTest, PointsDetermineTheRank) {
    BattlePassManager manager;
    manager.UserBattlePass = Engine::MakePtr<UserBattlePassModel>();
    manager.UserBattlePass->BattlePassData = Engine::MakePtr<BattlePassDataModel>();
    for (const auto& [rank, points] : {std::pair(1, 100), {2, 250}, {3, 450}}) {
        const auto row = Engine::MakePtr<BattlePassRewardGroupMasterModel>();
        row->Index = rank;
        row->ArchivePoint = points;
        manager.UserBattlePass->FreeBattlePassRewardGroupMasters.push_back(row);
    }
    struct {
        int32_t Points, Rank, Min, Max;
    } const cases[] = {{0, 0, 0, 100},     {100, 1, 100, 250}, {249, 1, 100, 250}, {250, 2, 250, 450},
                       {449, 2, 250, 450}, {450, 3, 250, 450}, {500, 3, 250, 450}};
    for (const auto& expected : cases) {
        manager.UserBattlePass->BattlePassData->TotalPoint = expected.Points;
        EXPECT_EQ(manager.GetBattlePassIndex(), expected.Rank) << expected.Points;
        EXPECT_EQ(manager.GetAchevePointMinMax().Min, expected.Min) << expected.Points;
        EXPECT_EQ(manager.GetAchevePointMinMax().Max, expected.Max) << expected.Points;
    }
}

// The refusals are simulated: the server has a pass for every month, so there is always a current one.
TEST(BattlePassTest, RefusedRequestsLeadBackHome) {
    LocalServer server;
    Tourist player(server, Engine::Window::Formats[0]);
    player.ComeHome();
    server.Faults().Next("battlePass/getBattlePassData", Server::Fault::Status(10003));
    player.Tap("Content/BattlePass");
    player.WaitFor("現在バトルパスは開催されていません\n次回開催の情報は\nお知らせにてご案内いたします\n"
                   "お知らせよりご確認ください");
    player.Wait(0.5f);
    player.Tap("閉じる");
    player.WaitFor("Home/Player");
    player.Wait(1);
    server.Faults().Next("battlePass/getBattlePassData", Server::Fault::Status(10011));
    player.Tap("Content/BattlePass");
    player.WaitFor("通信エラーが発生しました\nしばらくお待ちの上\nもう一度お試しください");
    player.Wait(0.5f);
    player.Tap("閉じる");
    player.WaitFor("Home/Player");
    player.Wait(1);
    server.Faults().Next("battlePass/getBattlePassData", Server::Fault::Status(10024));
    player.Tap("Content/BattlePass");
    player.WaitFor(Gui::MessageConstants::ErrMsg_NotEnoughGem); // any other refusal shows its reason
    player.Wait(0.5f);
    player.TapAt({20, 20}); // outside the message
    player.Tap("Header/Return");
    player.WaitFor("Home/Player");
    player.Wait(1);
    player.Tap("Content/BattlePass");
    player.WaitFor("Tips/Canvas/Viewer/Window/Close");
}

// Here the new master data can't be read, so the old data stays in use. The pass must still be requested only
// once: a second reply would contain no rewards and close the window.
TEST(BattlePassTest, ReceivedRewardsCanBeInspected) {
    LocalServer server;
    Tourist player(server, Engine::Window::Formats[0]);
    player.ComeHome();
    const auto scouting = Core::Library<CoreManager::Gacha::GachaManager>();
    bool areThere = false;
    scouting->Play(107, 1, 1, [&](auto&&...) { areThere = true; }); // ten characters earn the first rank
    player.WaitUntil("the characters are drawn", [&] { return areThere; });
    server.Faults().Next("battlePass/getMasterData", {.Answer = Server::HttpReply{.Body = "\xc1"}});
    player.Tap("Content/BattlePass");
    player.Tap("Tips/Canvas/Viewer/Window/Close");
    player.Tap("Items/View/Content/0/1");
    player.Tap("ItemDetail/Window/Close");
    player.WaitUntilGone("ItemDetail/Window/Close");
    player.Tap("Received/Window/Close");
    player.WaitUntilGone("Received/Window/Close");
}

TEST(BattlePassTest, OpensAtHomeInTheFirstMinutesOfAMonth) {
    LocalServer server;
    Tourist player(server, Engine::Window::Formats[0]);
    player.ComeHome();
    constexpr double day = 24 * 3600;
    Engine::Clock::Pass(18 * day + 14 * 3600 + 60); // January's tables don't contain the next pass
    player.Tap("Content/BattlePass");
    player.WaitFor("Tips/Canvas/Viewer/Window/Close");
}

} // namespace Play
