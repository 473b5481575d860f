#include "battle/records/BattleReinforcementUserModel.h"
#include "battle/records/BattleResultModel.h"
#include "battle/session/BattleManager.h"
#include "battle/session/BattleMasterLinks.h"
#include "battle/session/BossBattleManager.h"
#include "battle/session/PlayManageSingleton.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/records/UserProficiencyModel.h"
#include "features/deck/DeckManager.h"
#include "features/dungeon/DungeonManager.h"
#include "features/dungeon/records/DungeonRecords.h"
#include "features/enemy/records/EnemyCharacterModel.h"
#include "features/playerBattle/PlayerBattleManager.h"
#include "features/playerBattle/records/PlayerBattleStartModel.h"
#include "features/playerBattle/records/PlayerBattleUserModel.h"
#include "features/quest/QuestManager.h"
#include "features/raid/RaidManager.h"
#include "network/requests/ApiClient.h"
#include "player/UserManager.h"
#include "tests/battle/session/Sessions.h"
#include "tests/features/playerBattle/ContestTime.h"
#include "tests/network/OnlineWorld.h"

#include <gtest/gtest.h>

namespace CoreManager {
namespace {

using Battle::BattleManager;
using Core::BattleResultStatus;
using Engine::Ptr;
using Gui::Battle::PlayManageSingleton;

constexpr int32_t FirstQuest = 100101, SecondQuest = 100102;
constexpr int32_t Success = 1000;

// Starts battles on the local server and reports their outcome without playing them.
class BattleSessionsTest : public testing::Test {
protected:
    using Codes = std::vector<std::string>;

    BattleSessionsTest() { World.StartGame(); }

    User::PlayerModel& Player() { return Get<User::UserManager>().GetPlayer(); }

    // Returns null if the player was shown an error. The reply can still arrive later, after a retry.
    BattleManager::Session Start(int32_t questId, int32_t deckId = 1) {
        const auto started = std::make_shared<BattleManager::Session>();
        Get<BattleManager>().StartBattle(questId, deckId, {},
                                         [started](const auto& session) { *started = session; });
        World.WaitUntil([&] { return *started || !World.Failures->Shown.empty(); });
        return *started;
    }
    BattleManager::Result End(BattleResultStatus outcome, const Codes& alive) {
        const auto ended = std::make_shared<BattleManager::Result>();
        Answer = 0;
        Get<BattleManager>().BattleEnd(outcome, false, alive, {},
                                       [this, ended](int32_t status, const auto& result) {
                                           Answer = status;
                                           *ended = result;
                                       });
        World.WaitUntil([&] { return Answer != 0 || !World.Failures->Shown.empty(); });
        return *ended;
    }
    Codes DeckCodes() { return Get<Deck::DeckManager>().GetMainDeck()->CharacterCds(); }
    BattleManager::Result Win(int32_t questId) {
        return Start(questId) ? End(BattleResultStatus::WIN, DeckCodes()) : nullptr;
    }

    NetworkTests::OnlineWorld World;
    int32_t Answer = 0;
};

TEST_F(BattleSessionsTest, QuestRunsFromStartToResult) {
    const int32_t stamina = Player().UserInfo->Stamina();
    const auto session = Start(FirstQuest);
    ASSERT_TRUE(session);
    EXPECT_EQ(session->QuestTitle(), "港の朝さわぎ");
    EXPECT_EQ(Player().UserInfo->Stamina(), stamina - session->QuestMaster->Stamina);
    EXPECT_EQ(session->BattleTime, 180);

    const PlayManageSingleton& handed = PlayManageSingleton::Instance();
    ASSERT_EQ(handed.BattleDataModelInfo->EnemyDecks.size(), 2U);
    const auto& last = handed.BattleDataModelInfo->EnemyDecks[1]->Enemies;
    ASSERT_EQ(last.size(), 3U);
    for (int32_t place = 0; place < 3; ++place) {
        EXPECT_EQ(last[place]->Position, place + 1);
        EXPECT_GT(last[place]->EnemyHp(), 0);
        EXPECT_FALSE(last[place]->SkillAbilityMasters.empty());
    }
    EXPECT_EQ(handed.BattleDataModelInfo->battleMainDeck->deckMembers().size(), 5U);
    EXPECT_EQ(handed.BattleDataModelInfo->BattleType, Core::BattleTypeState::Normal);
    ASSERT_EQ(session->ReinforcementUsers.size(), 1U); // the neighbours help
    EXPECT_GT(session->ReinforcementUsers[0]->Character->TotalAttack(), 0);

    const auto result = End(BattleResultStatus::WIN, DeckCodes());
    ASSERT_TRUE(result);
    EXPECT_EQ(result->GetClearRank(), 3);
    EXPECT_EQ(result->ClearRewards.size(), 3U);
    EXPECT_EQ(result->AddUserExp, session->QuestMaster->Exp);
    ASSERT_EQ(result->AfterCharacters.size(), 5U);
    EXPECT_EQ(result->BeforeCharacters[0]->Exp, 0); // a copy, which the reply doesn't change
    EXPECT_GT(result->AfterCharacters[0]->Exp, 0);
    EXPECT_TRUE(Get<Quest::QuestManager>().GetUserQuestData(FirstQuest)->IsPerfectClear());
    EXPECT_TRUE(Get<Quest::QuestManager>().GetUserQuestData(SecondQuest)); // now unlocked
}

TEST_F(BattleSessionsTest, HelpersFightWithTheArtsTheyHaveMastered) {
    Battle::BattleReinforcementUserModel helper;
    helper.Character = Engine::MakePtr<Character::ReinforcementUserCharacterModel>();
    helper.Character->ObjectCd = "lent";
    helper.Character->MasterId = Player().UserCharacters[0]->MasterId;
    Battle::BattleMasterLinks::Link(helper);
    const int32_t attack = helper.Character->TotalAttack();

    constexpr int32_t Club = 301; // its art increases attack
    helper.Proficiencies = {Engine::MakePtr<Character::UserProficiencyModel>(
        /*CharacterCd=*/"lent", Club, /*Proficiency=*/0, /*IsMastered=*/1)};
    Battle::BattleMasterLinks::Link(helper);
    EXPECT_GT(helper.Character->TotalAttack(), attack);
}

TEST_F(BattleSessionsTest, RetriesAfterLostRepliesHaveNoDoubleEffect) {
    const auto askAgain = [&](const auto& isAnswered) {
        while (!isAnswered()) {
            ASSERT_EQ(World.Failures->Shown, std::vector<std::string>{"retry"});
            World.Failures->Shown.clear();
            World.Failures->Retry();
            World.WaitUntil([&] { return isAnswered() || !World.Failures->Shown.empty(); });
        }
    };
    const int32_t stamina = Player().UserInfo->Stamina(), gold = Player().UserInfo->Gold;
    BattleManager& battles = Get<BattleManager>();
    World.Server.Faults().Next("battle/start", Server::Fault::Drop(), 3);
    Start(FirstQuest);
    askAgain([&] { return static_cast<bool>(battles.BattleSessionData); });
    EXPECT_EQ(Player().UserInfo->Stamina(), stamina - battles.BattleSessionData->QuestMaster->Stamina);

    World.Server.Faults().Next("battle/end", Server::Fault::Drop(), 3);
    BattleManager::Result result;
    battles.BattleEnd(BattleResultStatus::WIN, false, DeckCodes(), {},
                      [&](int32_t, const auto& ended) { result = ended; });
    World.WaitUntil([&] { return result || !World.Failures->Shown.empty(); });
    askAgain([&] { return static_cast<bool>(result); });
    EXPECT_EQ(result->ClearRewards.size(), 3U);
    EXPECT_EQ(Get<Quest::QuestManager>().GetUserQuestData(FirstQuest)->ClearCount, 1);

    const int32_t after = Player().UserInfo->Gold;
    EXPECT_GT(after, gold);
    EXPECT_FALSE(End(BattleResultStatus::WIN, DeckCodes())); // a battle can only end once
    EXPECT_EQ(Player().UserInfo->Gold, after);
}

TEST_F(BattleSessionsTest, StarsDependOnSurvivorsAndAreRewardedOnce) {
    ASSERT_TRUE(Start(FirstQuest));
    Codes standing = DeckCodes();
    standing.resize(3);
    auto result = End(BattleResultStatus::WIN, standing);
    ASSERT_TRUE(result);
    EXPECT_EQ(result->GetClearRank(), 1);
    EXPECT_EQ(result->ClearRewards.size(), 1U);

    result = Win(FirstQuest);
    ASSERT_TRUE(result);
    EXPECT_EQ(result->GetClearRank(), 3);
    EXPECT_EQ(result->ClearRewards.size(), 2U);

    ASSERT_TRUE(Start(FirstQuest));
    result = End(BattleResultStatus::LOSE, {});
    ASSERT_TRUE(result);
    EXPECT_TRUE(result->DropRewards.empty());
    EXPECT_EQ(result->AddUserExp, 0);
    EXPECT_EQ(result->GetClearRank(), 3); // earned stars are kept
}

TEST_F(BattleSessionsTest, ServerRefusesInvalidStartsAndEnds) {
    EXPECT_FALSE(Start(SecondQuest)); // still locked
    EXPECT_EQ(World.Failures->Shown, std::vector<std::string>{"fatal 10004"});
    World.Failures->Shown.clear();

    EXPECT_FALSE(Start(FirstQuest, 5)); // that deck is empty
    World.Failures->Shown.clear();

    EXPECT_FALSE(End(BattleResultStatus::WIN, DeckCodes())); // no battle has been started
    World.Failures->Shown.clear();

    while (Start(FirstQuest)) {
    }
    EXPECT_EQ(World.Failures->Shown, std::vector<std::string>{"alert スタミナが足りません"});
}

TEST_F(BattleSessionsTest, UnreadableReplyKeepsTheOldSession) {
    ASSERT_TRUE(Start(FirstQuest));
    const auto before = Get<BattleManager>().BattleSessionData;
    for (const char* broken : {R"({"status":1000,"enemies":[{"masterId":9}]})", R"({"status":1000})"}) {
        World.Failures->Shown.clear();
        World.Server.Faults().Next("battle/start", {.Answer = Server::HttpReply{.Body = broken}}, 2);
        EXPECT_FALSE(Start(FirstQuest));
        EXPECT_EQ(World.Failures->Shown, std::vector<std::string>{"retry"});
        EXPECT_EQ(Get<BattleManager>().BattleSessionData, before);
        Core::Network::ApiClient::Instance().Initialize(); // the player goes to the title
    }
}

TEST_F(BattleSessionsTest, SkipTicketsClearPerfectlyWonQuests) {
    ASSERT_TRUE(Win(FirstQuest));
    const int32_t level = Player().UserCharacters[0]->Level;
    BattleManager::Result result;
    Get<BattleManager>().BattleSkip(BattleResultStatus::SKIP, FirstQuest, 1, 3, {},
                                    [&](const auto& skipped) { result = skipped; });
    World.WaitUntil([&] { return result || !World.Failures->Shown.empty(); });
    ASSERT_TRUE(result);
    EXPECT_EQ(result->AddUserExp, 3 * Get<Quest::QuestManager>().GetQuestMasterData(FirstQuest)->Exp);
    EXPECT_TRUE(result->ClearRewards.empty());
    for (const auto& drop : result->DropRewards) EXPECT_GE(drop->PlayCount, 1);
    EXPECT_EQ(Get<Quest::QuestManager>().GetUserQuestData(FirstQuest)->ClearCount, 4);
    EXPECT_LE(result->BeforeCharacters[0]->Level, result->AfterCharacters[0]->Level);
    EXPECT_LE(level, result->BeforeCharacters[0]->Level);
}

TEST_F(BattleSessionsTest, EventBossHpCarriesOverBetweenBattles) {
    BossBattle::BossBattleManager& bosses = Get<BossBattle::BossBattleManager>();
    for (int i = 0; i < 5; ++i) ASSERT_TRUE(Win(500101)); // the boss costs medals
    World.Server.Clock().Advance(1800);                   // stamina comes back
    bool isSaved = false;
    std::vector<std::string> two; // two decks of five characters each
    for (size_t i = 0; i < 10; ++i) two.push_back(Player().UserCharacters.at(i)->ObjectCd);
    Get<Deck::DeckManager>().Update(Core::DeckType::BOSS_EVENT, BossArea, two, [&] { isSaved = true; });
    World.WaitUntil([&] { return isSaved; });

    const auto start = [&] {
        BossBattle::BossBattleManager::Session session;
        bosses.Start(BossQuest, BossArea, [&](int32_t, const auto& started) { session = started; });
        World.WaitUntil([&] { return session || !World.Failures->Shown.empty(); });
        return session;
    };
    const auto session = start();
    ASSERT_TRUE(session);
    const auto boss = session->EnemyDecks[0]->Enemies[0];
    EXPECT_GT(boss->EnemyBossType, Core::EnemyBossType::ARMY_BOSS);
    EXPECT_EQ(PlayManageSingleton::Instance().GetStartBattleEnemyRemainHpRate(*boss), 1);

    Ptr<BossBattle::BossBattleResultModel> result;
    bosses.End(BattleResultStatus::LOSE, {}, 5'000'000'123, {"1:1:0.4"},
               [&](int32_t, const auto& ended) { result = ended; });
    World.WaitUntil([&] { return result || !World.Failures->Shown.empty(); });
    ASSERT_TRUE(result);
    EXPECT_EQ(result->GivenDamage, "5000000123");
    EXPECT_GT(result->DamagePoint, 0);
    EXPECT_EQ(result->TotalPoint, result->DamagePoint);

    int32_t answer = 0;
    bosses.GetBossBattleData({std::to_string(BossArea)}, [&](int32_t status) { answer = status; });
    World.WaitUntil([&] { return answer != 0; });
    const auto area = bosses.GetBossBattleData(BossArea);
    ASSERT_TRUE(area);
    EXPECT_EQ(area->GetHpGaugeToString(BossQuest, 1, boss->MasterId), "40.00%");
    EXPECT_EQ(area->GetHpGaugeToString(BossQuest, 2, boss->MasterId), "100.00%");
    EXPECT_EQ(area->GetBossMaxHp(BossQuest, 2, boss->MasterId), -1);

    // The ranking shows the number of victories, not one worked out from the points, and the player's current
    // level.
    const auto ownRow = [&] {
        std::optional<BossBattle::BossBattleManager::RankingUsers> rows;
        bosses.GetRanking(BossArea, BossBattle::BossBattleRankingType::MYSELF, 0,
                          [&](int32_t, const auto& users) { rows = users; });
        World.WaitUntil([&] { return rows || !World.Failures->Shown.empty(); });
        return *std::ranges::find(*rows, Player().UserInfo->UserCd,
                                  [](const auto& row) { return row->UserCd; });
    };
    EXPECT_EQ(ownRow()->TotalClearCount, 0);
    for (int i = 0; i < 5; ++i) {
        World.Server.Clock().Advance(1500); // restores stamina
        ASSERT_TRUE(Win(500101));
    }
    EXPECT_EQ(ownRow()->Level, Player().UserInfo->Level);
    ASSERT_TRUE(start());
    result = nullptr;
    bosses.End(BattleResultStatus::WIN, two, 60'000, {"1:1:0"},
               [&](int32_t, const auto& ended) { result = ended; });
    World.WaitUntil([&] { return result || !World.Failures->Shown.empty(); });
    EXPECT_EQ(ownRow()->TotalClearCount, 1);
    EXPECT_EQ(ownRow()->Level, Player().UserInfo->Level);

    // The profile shows the same characters as the ranking's row.
    Ptr<BossBattle::BossBattleUserDetailModel> profile;
    bosses.GetUserProfile(BossArea, Player().UserInfo->UserCd,
                          [&](int32_t, const auto& told) { profile = told; });
    World.WaitUntil([&] { return profile || !World.Failures->Shown.empty(); });
    std::vector<int32_t> inRow, inDeck;
    const auto row = ownRow();
    for (const auto& fighter : row->LastSortieCharacters) inRow.push_back(fighter->MasterId);
    for (const auto& member : profile->Deck->DeckCharacters) inDeck.push_back(member->Character->MasterId);
    EXPECT_EQ(inRow.size(), 10u);
    EXPECT_EQ(inDeck, inRow);
}

TEST_F(BattleSessionsTest, PlayerBattlesUseStoredDecks) {
    World.Server.Clock().SetNow(Play::GoToContest(PlayerBattle::PlayerBattleRuleType::NORMAL_BATTLE));
    PlayerBattle::PlayerBattleManager& arena = Get<PlayerBattle::PlayerBattleManager>();
    int32_t answer = 0;
    const auto wait = [&] {
        World.WaitUntil([&] { return answer != 0 || !World.Failures->Shown.empty(); });
        return std::exchange(answer, 0);
    };
    arena.GetOpenList([&](int32_t status) { answer = status; });
    ASSERT_EQ(wait(), Success);
    const int32_t area = arena.playerBattleList.at(0)->PlayerBattleAreaId;
    arena.PlayerBattleStart(area, [&](int32_t status, const auto&) { answer = status; });
    EXPECT_EQ(wait(), 13001) << "fighting requires a deck";
    arena.UpdateDeck(area, DeckCodes(), [&](int32_t status, const auto&) { answer = status; });
    ASSERT_EQ(wait(), Success);
    arena.PlayerBattleStart(area, [&](int32_t status, const auto&) { answer = status; });
    ASSERT_EQ(wait(), Success);
    const auto& battle = *PlayManageSingleton::Instance().BattleDataModelInfo;
    EXPECT_EQ(battle.battleMainDeck->deckMembers().size(), 5U);
    const auto opponents = battle.battlePVPEnemyDeck->deckMembers();
    ASSERT_EQ(opponents.size(), 5U);
    EXPECT_EQ(opponents[0].playerName, opponents[0].character->MainMaster->CharacterName);
    EXPECT_FALSE(PlayManageSingleton::Instance().IsMockBattle());

    Ptr<PlayerBattle::PlayerBattleEndModel> result;
    arena.PlayerBattleEnd(area, BattleResultStatus::WIN, DeckCodes(),
                          [&](int32_t, const auto& ended) { result = ended; });
    World.WaitUntil([&] { return result || !World.Failures->Shown.empty(); });
    ASSERT_TRUE(result);
    EXPECT_EQ(result->TotalPoint, result->GetPoint + result->GetAddPoint + result->GetBoostAddPoint);
    EXPECT_FALSE(result->IsStageComplete);
}

TEST_F(BattleSessionsTest, RaidBossHpCarriesOverBetweenBattles) {
    const auto deck = Get<Deck::DeckManager>().GetMainDeck();
    World.Server.Raids().Hold(Server::RaidType::Alone, Server::RaidMoment::Battle,
                              World.Server.Clock().Now());
    Raid::RaidManager& raids = Get<Raid::RaidManager>();
    Raid::RaidBossStage stage;
    raids.GetRaidStatus([&](const auto& status) { stage = *status->BossStatusList.front(); });
    World.WaitUntil([&] { return stage.RaidId != 0 || !World.Failures->Shown.empty(); });
    const auto fight = [&](uint64_t damage) {
        int32_t answer = 0;
        raids.StartRaidBossBattle(
            stage, deck, [&] { answer = Success; }, [&](int32_t error) { answer = error; });
        World.WaitUntil([&] { return answer != 0 || !World.Failures->Shown.empty(); });
        if (answer != Success) return answer;
        Ptr<Raid::RaidBattleResultModel> result;
        raids.EndRaidBossBattle(
            damage, stage, {101}, BattleResultStatus::LOSE, [&](const auto& ended) { result = ended; },
            [](int32_t) {});
        World.WaitUntil([&] { return result || !World.Failures->Shown.empty(); });
        return answer;
    };
    EXPECT_EQ(fight(20'000), Success);
    EXPECT_EQ(fight(10'000'000'000), Success);
    const auto& boss = *raids.BattleSessionData->EnemyDecks[0]->Enemies[0];
    EXPECT_LT(boss.BattleContentEnemyHpGauge, 1);
    EXPECT_EQ(fight(1), 11001); // the boss is dead
}

TEST_F(BattleSessionsTest, HpCarriesOverInTheLabyrinth) {
    const auto deck = Get<Deck::DeckManager>().GetMainDeck();
    const auto& leader = *deck->DeckCharacters[0]->Character;
    BattleContents::DungeonManager& labyrinth = Get<BattleContents::DungeonManager>();
    const auto run = [&] { return labyrinth.GetDungeonData()->UserDungeon; };
    int32_t answer = 0;
    const auto ask = [&](const auto& request) {
        answer = 0;
        request([&](int32_t status) { answer = status; });
        World.WaitUntil([&] { return answer != 0 || !World.Failures->Shown.empty(); });
        return answer;
    };
    const auto enter = [&](auto answered) { labyrinth.Enter(1, 1, answered); };
    const auto step = [&](auto answered) {
        const auto& square = *run()->SelectableSquares.front();
        labyrinth.SelectSquare(1, square.SquareNum, square.Position, answered);
    };
    const auto start = [&](auto answered) { labyrinth.StartBattle(1, 1, deck, answered); };
    Ptr<BattleContents::DungeonBattleResultModel> result;
    const auto end = [&](BattleResultStatus status, std::vector<float> gauges, const char* enemy) {
        result = nullptr;
        Codes codes = deck->CharacterCds();
        codes.resize(gauges.size());
        labyrinth.EndBattle(1, 1, status, codes, gauges, {enemy},
                            [&](int32_t, const auto& ended) { result = ended; });
        World.WaitUntil([&] { return result || !World.Failures->Shown.empty(); });
    };
    ASSERT_EQ(ask([&](auto answered) { labyrinth.GetOpenData([=] { answered(Success); }); }), Success);
    EXPECT_FALSE(run());
    EXPECT_EQ(ask(start), 15001);
    ASSERT_EQ(ask(enter), Success);
    EXPECT_EQ(ask(enter), 15002);
    ASSERT_EQ(ask(step), Success);
    EXPECT_EQ(run()->GetProgressRate(), 25); // counts the step, not the victory
    EXPECT_TRUE(run()->SelectableSquares.empty());

    ASSERT_EQ(ask(start), Success);
    EXPECT_EQ(PlayManageSingleton::Instance().GetStartBattleCharacterRemainHpRate(leader), 1);
    end(BattleResultStatus::LOSE, {0.25f, 0}, "1:1:0.5");
    ASSERT_TRUE(result);
    EXPECT_EQ(labyrinth.GetLastStartDeckCharacters().size(), deck->DeckCharacters.size() - 1);
    EXPECT_EQ(labyrinth.GetHpGauge(leader), 0.25f);

    const auto standing = Engine::MakePtr<Deck::DeckModel>(1, labyrinth.GetLastStartDeckCharacters());
    ASSERT_EQ(ask([&](auto answered) { labyrinth.StartBattle(1, 1, standing, answered); }), Success);
    EXPECT_EQ(PlayManageSingleton::Instance().GetStartBattleCharacterRemainHpRate(leader), 0.25f);
    EXPECT_EQ(labyrinth.BattleSessionData->EnemyDecks[0]->Enemies[0]->BattleContentEnemyHpGauge, 0.5f);
    end(BattleResultStatus::WIN, {0.25f}, "1:1:0");
    ASSERT_TRUE(result);
    EXPECT_FALSE(result->DropRewards.empty());
    EXPECT_GE(run()->SelectableSquares.size(), 2u);
    EXPECT_EQ(ask([&](auto answered) { labyrinth.Retire(1, answered); }), Success);
    EXPECT_EQ(run()->Floor, 0);
    EXPECT_EQ(run()->DeepestFloor, 1);
    EXPECT_EQ(labyrinth.GetHpGauge(leader), 1);
}

} // namespace
} // namespace CoreManager
