#include "battle/session/BattleManager.h"
#include "engine/draw/Label.h"
#include "engine/time/Clock.h"
#include "features/deck/DeckManager.h"
#include "features/expedition/ExpeditionManager.h"
#include "features/expedition/records/UserExpeditionModel.h"
#include "features/playerBattle/PlayerBattleManager.h"
#include "framework/LibraryManager.h"
#include "network/services/ApiCategory.h"
#include "network/services/BaseDataService.h"
#include "player/UserManager.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

namespace Play {
namespace {

// A player who has won the first quest and opened the beach's panel, with five characters ready to go.
class ExpeditionScreenTest : public testing::Test {
protected:
    ExpeditionScreenTest() {
        Player.ComeHome();
        auto& battles = *Core::Library<CoreManager::Battle::BattleManager>();
        const auto fighters = Core::Library<CoreManager::Deck::DeckManager>()->GetMainDeck()->CharacterCds();
        bool isWon = false;
        battles.StartBattle(100101, 1, {}, [&](const auto&) {
            battles.BattleEnd(Core::BattleResultStatus::WIN, false, fighters, {},
                              [&](int32_t, const auto&) { isWon = true; });
        });
        Player.WaitUntil("the first quest is won", [&] { return isWon; });
        Player.Tap("Content/Quest");
        Player.Tap("Window/Expedition");
        Player.Tap("Viewer/Window/Close");
        Player.Tap("Points/SearchPoint/Touch");
        Player.Tap("おすすめ編成");
    }

    void WaitForMembers() {
        Player.WaitFor("Back/Result", static_cast<float>(Beach().MainMaster->NeedTime) + 10);
    }
    void CollectRewards() {
        Player.Tap("Back/Result");
        Player.WaitFor("仲間の成長");
        Player.Wait(2);
        Player.Tap("Growth/Touch");
        Player.WaitFor("見つけたもの");
        Player.Wait(2);
        Player.Tap("Rewards/Touch");
        Player.WaitFor("もう一度探索");
    }
    static const CoreManager::Expedition::UserExpeditionModel& Beach() {
        return *Core::Library<CoreManager::Expedition::ExpeditionManager>()->GetUserExpedition(1);
    }

    LocalServer Server;
    Tourist Player{Server, Engine::Window::Formats[0]};
};

// The panel offers to cancel until the last second, but no longer: then there are rewards to collect.
TEST_F(ExpeditionScreenTest, ScreenUpdatesWhenMembersReturn) {
    Player.Tap("Go/Start");
    Player.WaitFor("探索を中止");
    WaitForMembers();
    EXPECT_FALSE(Player.Sees("探索を中止"));
    Player.Tap("Header/Return");
    Player.WaitFor("<color=#10E2FF>探索終了</color>");
    Player.Tap("Points/SearchPoint/Touch");
    CollectRewards();
    EXPECT_TRUE(Beach().DeckCharacterCds.empty());
    Player.TapAt(Player.PlaceOf("もう一度探索")); // the rest of a double tap on the rewards
    Player.Wait(1);
    EXPECT_TRUE(Beach().DeckCharacterCds.empty());
}

TEST_F(ExpeditionScreenTest, ExpeditionCanStartAfterARefusal) {
    Server.Faults().Next("expedition/start", ::Server::Fault::Status(14002));
    Player.Tap("Go/Start");
    Player.WaitFor("メンバー内に探索中のキャラが含まれています");
    Player.Tap("閉じる");
    Player.Tap("Go/Start");
    Player.WaitFor("探索を中止");
    Player.Tap("探索を中止");
    Player.Tap("はい");
    Player.WaitFor("Go/Start");
    EXPECT_TRUE(Beach().EndDate.empty());
}

// Explorations cost less on Wednesdays. Midnight passes before this one is started.
TEST_F(ExpeditionScreenTest, ChargesTheDisplayedPrice) {
    const auto price = [this] { return Player.Find("Start/Cost")->GetComponent<Engine::Label>()->Text(); };
    const auto purse = [] { return CoreManager::User::Player().UserInfo->Gold; };
    const int32_t usual = Beach().MainMaster->CostGold;
    EXPECT_NE(price(), "消費銀貨：" + std::to_string(usual));
    Engine::Clock::Pass(14 * 3600);
    Player.Wait(1.1f);
    EXPECT_EQ(price(), "消費銀貨：" + std::to_string(usual));
    const int32_t before = purse();
    Player.Tap("Go/Start");
    Player.WaitFor("探索を中止");
    EXPECT_EQ(before - purse(), usual);
}

// The arena recommends strong characters even while they are out exploring.
TEST_F(ExpeditionScreenTest, ArenaDeckMembersCannotBeSentAgain) {
    Player.Tap("Go/Start");
    Player.WaitFor("探索を中止");
    bool isInDeck = false;
    auto& arena = *Core::Library<CoreManager::PlayerBattle::PlayerBattleManager>();
    arena.GetOpenList([&](int32_t) {
        arena.UpdateDeck(arena.playerBattleList.at(0)->PlayerBattleAreaId, {Beach().DeckCharacterCds.front()},
                         [&](int32_t, const auto&) { isInDeck = true; });
    });
    Player.WaitUntil("a member is in the arena deck", [&] { return isInDeck; });
    WaitForMembers();
    CollectRewards();
    Player.Tap("もう一度探索");
    Player.WaitFor("探索メンバーが不足しています");
}

TEST_F(ExpeditionScreenTest, ExpeditionEndedOnAnotherDeviceFreesItsMembers) {
    Player.Tap("Go/Start");
    WaitForMembers();
    bool isWelcomed = false;
    Core::Network::BaseDataService(Core::Network::ApiCategory::Expedition)
        .ConnectServer("end", {{"expeditionId", 1}}, [&](int32_t, const auto&) { isWelcomed = true; });
    Player.WaitUntil("the other device has ended the expedition", [&] { return isWelcomed; });
    Player.Tap("Back/Result");
    Player.Tap("閉じる");
    Player.Tap("もう一度探索");
    Player.WaitFor("探索を中止");
}

} // namespace
} // namespace Play
