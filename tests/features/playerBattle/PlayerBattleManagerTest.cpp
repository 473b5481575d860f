#include "features/playerBattle/PlayerBattleManager.h"

#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/records/UserProficiencyModel.h"
#include "features/deck/DeckManager.h"
#include "features/deck/DeckModel.h"
#include "features/playerBattle/records/PlayerBattleUserModel.h"
#include "features/playerBattle/records/PlayerBattleUserModelUtils.h"
#include "features/town/TownManager.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"
#include "tests/features/playerBattle/ContestTime.h"
#include "tests/network/OnlineWorld.h"

#include <gtest/gtest.h>

namespace CoreManager::PlayerBattle {
namespace {

using Engine::MakePtr;

TEST(PlayerBattleRanksTest, PointRangesDetermineTheRank) {
    PlayerBattleManager arena;
    const auto contest = MakePtr<PlayerBattleDataModel>();
    contest->PlayerBattleAreaId = 7;
    contest->RuleType = PlayerBattleRuleType::RANK_BATTLE;
    for (const auto& [rank, from, to] : {std::array{1, 0, 999}, {2, 1000, 1999}}) {
        const auto row = MakePtr<PlayerBattleRankRewardModel>();
        row->RankType = rank;
        row->StartRank = from;
        row->EndRank = to;
        contest->PlayerBattleRankRewards.push_back(row);
    }
    arena.playerBattleList = {contest};
    PlayerBattleUserModel user;
    for (const auto& [points, atStart, inList] :
         {std::array{0, 1, 1}, {1999, 2, 2}, {2500, 1, 0}, {-1, 1, 0}}) {
        user.TotalPoint = points;
        EXPECT_EQ(arena.GetRankBattleRankTypeBy(7, points), atStart) << points;
        EXPECT_EQ(arena.GetRankBattleByRankType(7, &user), inList) << points;
    }
    EXPECT_EQ(arena.GetRankBattleRankTypeBy(8, 0), 0);
    EXPECT_THROW(arena.GetRankBattleByRankType(8), std::invalid_argument);

    const auto before = MakePtr<PlayerRankBattlePreviousPointModel>();
    before->TotalPoint = 500;
    before->PreviousRankPoint = 1000;
    before->HighestAchieveRank = 3; // a rank that no longer exists
    contest->PlayerRankBattlePreviousPoints = {before};
    EXPECT_EQ(arena.GetRankBattleByRankType(7), 1);
    EXPECT_EQ(arena.GetRankBattleByPreviousRank(7), 2);
    EXPECT_EQ(arena.GetPlayerRankBattlePreviousHighestRank(7), 1);
}

TEST(PlayerBattleRanksTest, BoostAppliesToCharactersInItsLists) {
    Character::CharacterMainMasterModel character;
    character.CharacterId = 101;
    character.Attribute = 2;
    character.BattleUnitType = 3;
    struct Case {
        int32_t Type;
        const char *Ids, *Attributes, *UnitTypes;
        bool IsTrue;
    };
    for (const Case& c : {Case{2, "101,102", "", "", true},
                          {3, "", "2,4", "", true},
                          {2, "101", "1", "", false},
                          {2, "", "", "", true},
                          {1, "101", "", "", false},
                          {3, "x,101", "", "3", true},
                          {2, "1010", "", "", false}}) {
        PlayerBattlePointBoostConditionModel condition;
        condition.BoostType = static_cast<PlayerBattlePointBoostConditionType>(c.Type);
        condition.BoostCharacterCondition = c.Ids;
        condition.BoostCharacterAttributeCondition = c.Attributes;
        condition.BoostCharacterUnitTypeCondition = c.UnitTypes;
        EXPECT_EQ(condition.Matches(character), c.IsTrue) << c.Ids << " " << c.Attributes;
    }
}

class PlayerBattleManagerTest : public testing::Test {
protected:
    PlayerBattleManagerTest() {
        World.Server.Clock().SetNow(Play::GoToContest(PlayerBattleRuleType::NORMAL_BATTLE));
        World.StartGame();
        bool isThere = false;
        Arena().GetOpenList([&](int32_t) { isThere = true; });
        World.WaitUntil([&] { return isThere; });
    }
    PlayerBattleManager& Arena() { return *Core::Library<PlayerBattleManager>(); }
    ::CoreManager::User::PlayerModel& Player() {
        return Core::Library<::CoreManager::User::UserManager>()->GetPlayer();
    }
    PlayerBattleManager::User Enter() {
        PlayerBattleManager::User entry;
        Arena().UpdateDeck(Arena().playerBattleList.at(0)->PlayerBattleAreaId,
                           Core::Library<Deck::DeckManager>()->GetMainDeck()->CharacterCds(),
                           [&](int32_t, const auto& user) { entry = user; });
        World.WaitUntil([&] { return entry || !World.Failures->Shown.empty(); });
        return entry;
    }

    NetworkTests::OnlineWorld World;
};

TEST_F(PlayerBattleManagerTest, AStoredDeckIsStaleOnceItsMembersHaveChanged) {
    const auto entry = Enter();
    ASSERT_TRUE(entry);
    EXPECT_FALSE(PlayerBattleUserModelUtils::IsDeckUpdated(entry));
    EXPECT_FALSE(PlayerBattleUserModelUtils::IsDeckUpdated(nullptr));

    const auto art = MakePtr<Character::UserProficiencyModel>();
    art->CharacterCd = entry->Characters[0]->ObjectCd;
    Player().UserProficiencies.push_back(art);
    EXPECT_FALSE(PlayerBattleUserModelUtils::IsDeckUpdated(entry)) << "only mastered arts count";
    art->IsMastered = 1;
    EXPECT_TRUE(PlayerBattleUserModelUtils::IsDeckUpdated(entry));
    Player().UserProficiencies.pop_back();

    for (const auto& character : Player().UserCharacters)
        if (character->ObjectCd == art->CharacterCd) ++character->Level;
    EXPECT_TRUE(PlayerBattleUserModelUtils::IsDeckUpdated(entry));
}

TEST_F(PlayerBattleManagerTest, OpponentsFacilitiesDoNotAffectThePlayer) {
    const auto facilities = Player().UserFacilities.size();
    const auto bonus = [] {
        return Core::Library<Town::TownManager>()->GetTownCharacterHpBonusRate(1, 1, 1);
    };
    const auto before = bonus();
    PlayerBattleManager::Users users;
    Arena().GetUserProfile(Arena().playerBattleList.at(0)->PlayerBattleAreaId, "90000136", true,
                           [&](int32_t, const auto& user) { users.push_back(user); });
    World.WaitUntil([&] { return !users.empty(); });
    ASSERT_TRUE(users[0]);
    EXPECT_FALSE(users[0]->Facilities.empty());
    EXPECT_GT(users[0]->Characters.at(0)->Total(), 0);
    EXPECT_EQ(Player().UserFacilities.size(), facilities);
    EXPECT_EQ(bonus(), before);
}

} // namespace
} // namespace CoreManager::PlayerBattle
