#include "battle/records/BossBattleRecords.h"
#include "battle/session/BattleManager.h"
#include "battle/session/BossBattleManager.h"
#include "features/deck/DeckManager.h"
#include "features/dungeon/DungeonManager.h"
#include "features/dungeon/records/DungeonRecords.h"
#include "features/friend/FriendManager.h"
#include "features/playerBattle/PlayerBattleManager.h"
#include "features/playerBattle/records/PlayerBattleStartModel.h"
#include "features/quest/QuestManager.h"
#include "features/raid/RaidManager.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "player/UserManager.h"
#include "tests/battle/session/Sessions.h"
#include "tests/features/playerBattle/ContestTime.h"
#include "tests/network/OnlineWorld.h"
#include "tests/play/NewPlayerChange.h"

#include <gtest/gtest.h>

namespace CoreManager {
namespace {

using Core::BattleResultStatus;

constexpr int32_t Quest = 100101;

// Failures between the game and its server when a battle of any kind begins or ends.
class BattleEndsTest : public testing::Test {
protected:
    using Codes = std::vector<std::string>;
    // Sends a request and calls back with the server's status, which is success or the reason for a refusal.
    using Call = std::function<void(std::function<void(int32_t status)> answered)>;
    struct Battle {
        const char* Start;
        Call DoStart;
        const char* End; // null for practice battles
        Call DoEnd;      // reports a victory, or the end of a raid battle
    };

    BattleEndsTest() {
        World.StartGame();
        GetReady();
    }

    static Codes FirstCharacters(size_t count) {
        Codes codes;
        for (size_t i = 0; i < count; ++i)
            codes.push_back(Get<User::UserManager>().GetPlayer().UserCharacters.at(i)->ObjectCd);
        return codes;
    }
    static Codes DeckCodes() { return Get<Deck::DeckManager>().GetMainDeck()->CharacterCds(); }
    static constexpr auto Won = BattleResultStatus::WIN;

    static void StartQuest(int32_t questId, const std::function<void(int32_t)>& answered) {
        Get<CoreManager::Battle::BattleManager>().StartBattle(questId, 1, {},
                                                              [=](const auto&) { answered(1000); });
    }
    static void EndQuest(const std::function<void(int32_t)>& answered) {
        Get<CoreManager::Battle::BattleManager>().BattleEnd(
            Won, false, DeckCodes(), {}, [=](int32_t status, const auto&) { answered(status); });
    }

    // Returns the server's status, or 0 if the player was shown an error.
    int32_t CallAndWait(const Call& call) {
        const auto answer = std::make_shared<int32_t>(0);
        World.Failures->Shown.clear();
        call([answer](int32_t status) { *answer = status; });
        World.WaitUntil([&] { return *answer != 0 || !World.Failures->Shown.empty(); });
        return *answer;
    }

    // Prepares the decks and opens every kind of battle.
    void GetReady() {
        World.Server.Clock().SetNow(Play::GoToContest(PlayerBattle::PlayerBattleRuleType::NORMAL_BATTLE));
        World.Server.Raids().Hold(Server::RaidType::Alone, Server::RaidMoment::Battle,
                                  World.Server.Clock().Now());
        CallAndWait([](auto answered) {
            Get<Deck::DeckManager>().Update(Core::DeckType::BOSS_EVENT, BossArea, FirstCharacters(10),
                                            [=] { answered(1000); });
        });
        CallAndWait([](auto answered) { Get<PlayerBattle::PlayerBattleManager>().GetOpenList(answered); });
        Arena = Get<PlayerBattle::PlayerBattleManager>().playerBattleList.at(0)->PlayerBattleAreaId;
        CallAndWait([this](auto answered) {
            Get<PlayerBattle::PlayerBattleManager>().UpdateDeck(
                Arena, DeckCodes(), [=](int32_t status, const auto&) { answered(status); });
        });
        CallAndWait([this](auto answered) {
            Get<Raid::RaidManager>().GetRaidStatus([=, this](const auto& status) {
                Boss = *status->BossStatusList.front();
                answered(1000);
            });
        });
        auto& labyrinth = Get<BattleContents::DungeonManager>();
        CallAndWait([&](auto answered) { labyrinth.GetOpenData([=] { answered(1000); }); });
        CallAndWait([&](auto answered) { labyrinth.Enter(1, 1, answered); });
        CallAndWait([&](auto answered) {
            const auto& square = *labyrinth.GetDungeonData()->UserDungeon->SelectableSquares.front();
            labyrinth.SelectSquare(1, square.SquareNum, square.Position, answered);
        });
    }

    std::vector<Battle> AllKinds() {
        return {
            {"battle/start", [](auto answered) { StartQuest(Quest, answered); }, "battle/end", EndQuest},
            {"bossBattle/start",
             [](auto answered) {
                 Get<BossBattle::BossBattleManager>().Start(
                     BossQuest, BossArea, [=](int32_t status, const auto&) { answered(status); });
             },
             "bossBattle/end",
             [](auto answered) {
                 Get<BossBattle::BossBattleManager>().End(
                     Won, FirstCharacters(5), 1000, {"1:1:0"},
                     [=](int32_t status, const auto&) { answered(status); });
             }},
            {"playerBattle/start",
             [this](auto answered) {
                 Get<PlayerBattle::PlayerBattleManager>().PlayerBattleStart(
                     Arena, [=](int32_t status, const auto&) { answered(status); });
             },
             "playerBattle/end",
             [this](auto answered) {
                 Get<PlayerBattle::PlayerBattleManager>().PlayerBattleEnd(
                     Arena, Won, DeckCodes(), [=](int32_t status, const auto&) { answered(status); });
             }},
            {"raid/startBattle",
             [this](auto answered) {
                 Get<Raid::RaidManager>().StartRaidBossBattle(
                     Boss, Get<Deck::DeckManager>().GetMainDeck(), [=] { answered(1000); }, answered);
             },
             "raid/endBattle",
             [this](auto answered) {
                 Get<Raid::RaidManager>().EndRaidBossBattle(
                     20'000, Boss, {101}, BattleResultStatus::LOSE, [=](const auto&) { answered(1000); },
                     answered);
             }},
            {"dungeon/startBattle",
             [](auto answered) {
                 Get<BattleContents::DungeonManager>().StartBattle(
                     1, 1, Get<Deck::DeckManager>().GetMainDeck(), answered);
             },
             "dungeon/endBattle",
             [](auto answered) {
                 Get<BattleContents::DungeonManager>().EndBattle(
                     1, 1, Won, DeckCodes(), {1, 1, 1, 1, 1}, {"1:1:0"},
                     [=](int32_t status, const auto&) { answered(status); });
             }},
            {"friend/getFriendUserDeck",
             [](auto answered) {
                 Get<Friend::FriendManager>().GetFriendUserModel(
                     Get<Friend::FriendManager>().ApprovedFriends.at(0)->UserCd, 1,
                     [=](const auto&) { answered(1000); }, answered);
             },
             nullptr,
             {}},
        };
    }

    NetworkTests::OnlineWorld World{Play::ContentWith(
        {{"items.json", "[", R"([{"masterId": 7000001, "count": 100},)"}})}; // the boss costs medals
    int32_t Arena = 0;
    Raid::RaidBossStage Boss;
};

// The first retry is automatic; after that the player decides.
TEST_F(BattleEndsTest, IncompleteRepliesAreRequestedAgain) {
    const auto ask = [&](const char* route, const Call& call) {
        SCOPED_TRACE(route);
        for (const char* broken :
             {"", R"({"status":1000})",
              R"({"status":1000,"enemies":[],"enemyDecks":[],"battleTime":9,"dungeonUser":null})"})
            World.Server.Faults().Next(route, {.Answer = Server::HttpReply{.Body = broken}});
        const auto answer = std::make_shared<int32_t>(0);
        World.Failures->Shown.clear();
        call([answer](int32_t status) { *answer = status; });
        for (int retries = 0; retries < 2; ++retries) {
            World.WaitUntil([&] { return *answer != 0 || !World.Failures->Shown.empty(); });
            ASSERT_EQ(World.Failures->Shown, std::vector<std::string>{"retry"});
            World.Failures->Shown.clear();
            World.Failures->Retry();
        }
        World.WaitUntil([&] { return *answer != 0 || !World.Failures->Shown.empty(); });
        EXPECT_EQ(*answer, 1000);
    };
    for (const Battle& battle : AllKinds()) {
        ask(battle.Start, battle.DoStart);
        if (battle.End) ask(battle.End, battle.DoEnd);
    }
    EXPECT_EQ(Get<CoreManager::Quest::QuestManager>().GetUserQuestData(Quest)->ClearCount, 1);
}

// Unless the error leads to the title, the battle must learn of it in order to continue.
TEST_F(BattleEndsTest, NonFatalRefusalsAreReportedToTheBattle) {
    for (const Battle& battle : AllKinds()) {
        if (!battle.End) continue;
        SCOPED_TRACE(battle.End);
        ASSERT_EQ(CallAndWait(battle.DoStart), 1000);
        World.Server.Faults().Next(battle.End, Server::Fault::Status(10043));
        EXPECT_EQ(CallAndWait(battle.DoEnd), 10043);
        EXPECT_EQ(CallAndWait(battle.DoEnd), 1000);
    }
}

TEST_F(BattleEndsTest, NextLoginReportsAnUnsentResultOnce) {
    const auto takeLateBattleFlag = [] {
        return Core::DataManager::Instance()
            .GetDataOnce(Core::DataTransferKeys::RegistKeyForLateBattle)
            .value_or(false);
    };
    for (const Battle& battle : AllKinds()) {
        if (!battle.End) continue;
        SCOPED_TRACE(battle.End);
        ASSERT_EQ(CallAndWait(battle.DoStart), 1000);
        World.Server.Faults().Next(battle.End, Server::Fault::HttpStatus(503)); // maintenance
        EXPECT_EQ(CallAndWait(battle.DoEnd), 0);
        World.Restart();
        World.StartGame();
        EXPECT_TRUE(takeLateBattleFlag());
        EXPECT_NE(CallAndWait(battle.DoEnd), 1000); // the battle has already ended
        World.Restart();
        World.StartGame();
        EXPECT_FALSE(takeLateBattleFlag());
    }
    EXPECT_EQ(Get<CoreManager::Quest::QuestManager>().GetUserQuestData(Quest)->ClearCount, 1);
}

// The server had counted the win, but its reply was lost and the game was closed.
TEST_F(BattleEndsTest, WinWithALostReplyCountsOnce) {
    ASSERT_EQ(CallAndWait([](auto answered) { StartQuest(Quest, answered); }), 1000);
    World.Server.Faults().Next("battle/end", Server::Fault::Drop(), Server::FaultPlan::Always);
    EXPECT_EQ(CallAndWait(EndQuest), 0);
    World.Server.Faults().Clear();
    World.Restart();
    World.StartGame();
    EXPECT_EQ(Get<CoreManager::Quest::QuestManager>().GetUserQuestData(Quest)->ClearCount, 1);
}

// An unreadable reply to a late report doesn't keep the player from playing.
TEST_F(BattleEndsTest, LateReportIsResentAfterAnUnreadableReply) {
    ASSERT_EQ(CallAndWait([](auto answered) { StartQuest(Quest, answered); }), 1000);
    World.Server.Faults().Next("battle/end", Server::Fault::HttpStatus(503));
    EXPECT_EQ(CallAndWait(EndQuest), 0);
    World.Restart();
    World.Server.Faults().Next("battle/end", {.Answer = Server::HttpReply{.Body = "{}"}});
    World.StartGame();
    EXPECT_EQ(Get<CoreManager::Quest::QuestManager>().GetUserQuestData(Quest)->ClearCount, 0);
    World.Restart();
    World.StartGame();
    EXPECT_EQ(Get<CoreManager::Quest::QuestManager>().GetUserQuestData(Quest)->ClearCount, 1);
}

} // namespace
} // namespace CoreManager
