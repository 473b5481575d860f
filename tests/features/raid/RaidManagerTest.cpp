#include "features/raid/RaidManager.h"

#include "battle/records/BattleResultModel.h"
#include "battle/records/BattleSessionModel.h"
#include "features/deck/DeckManager.h"
#include "features/enemy/records/EnemyCharacterModel.h"
#include "features/item/ItemManager.h"
#include "features/notification/LocalNotificationHelper.h"
#include "features/raid/records/RaidUserModels.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/EasySaveKeyConst.h"
#include "framework/EasySaveUtils.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"
#include "tests/network/OnlineWorld.h"
#include "tests/play/NewPlayerChange.h"

#include <gtest/gtest.h>

namespace CoreManager::Raid {
namespace {

using Core::BattleResultStatus;
using Core::DataTransferKeys;
using Engine::Ptr;
using Server::RaidMoment;
using Server::RaidType;

class RaidManagerTest : public testing::Test {
protected:
    RaidManagerTest() {
        World.StartGame();
        Hold(RaidType::Alone, RaidMoment::Battle);
    }

    void Hold(RaidType type, RaidMoment moment) {
        World.Server.Raids().Hold(type, moment, World.Server.Clock().Now());
    }
    // Returns the argument of a request's callback, or nothing if the player was shown a failure instead.
    template <class Answer, class Ask> std::optional<Answer> Await(Ask ask) {
        const auto told = std::make_shared<std::optional<Answer>>();
        World.Failures->Shown.clear();
        ask([told](const Answer& answer) { *told = answer; });
        World.WaitUntil([&] { return told->has_value() || !World.Failures->Shown.empty(); });
        return *told;
    }
    Ptr<RaidStatusResponseModel> Status() {
        return Await<Ptr<RaidStatusResponseModel>>([this](auto told) { Raids.GetRaidStatus(told); })
            .value_or(nullptr);
    }
    int32_t Start(const RaidBossStage& boss) {
        return Await<int32_t>([&](auto told) {
                   Raids.StartRaidBossBattle(
                       boss, Core::Library<Deck::DeckManager>()->GetMainDeck(), [told] { told(1000); }, told);
               })
            .value_or(0);
    }
    Ptr<RaidBattleResultModel> End(const RaidBossStage& boss, uint64_t damage) {
        return Await<Ptr<RaidBattleResultModel>>([&](auto told) {
                   Raids.EndRaidBossBattle(damage, boss, {101}, BattleResultStatus::LOSE, told,
                                           [told](int32_t) { told(nullptr); });
               })
            .value_or(nullptr);
    }

    NetworkTests::OnlineWorld World{
        Play::ContentWith({{"items.json", "[", R"([{"masterId": 3030000, "count": 3},)"}})};
    RaidManager& Raids = *Core::Library<RaidManager>();
};

TEST_F(RaidManagerTest, DefeatedBossIsFollowedByTheNext) {
    const auto before = Status();
    ASSERT_TRUE(before);
    const RaidBossStatusModel boss = *before->BossStatusList.front();
    EXPECT_TRUE(before->Rewards.empty());
    ASSERT_EQ(Start(boss), 1000);
    const auto& enemy = *Raids.BattleSessionData->EnemyDecks[0]->Enemies[0];
    EXPECT_EQ(enemy.EnemyHp(), Raids.GetRaidBossEnemy(boss.RaidId, boss.Stage)->FullHp(boss.Level));
    EXPECT_FLOAT_EQ(static_cast<float>(enemy.BattleContentEnemyHpGauge),
                    static_cast<float>(boss.BossHp) / static_cast<float>(enemy.EnemyHp()));

    const auto result = End(boss, 10'000'000'000); // more than fits in 32 bits
    ASSERT_TRUE(result);
    EXPECT_GT(result->DamagePoint, 0);
    EXPECT_GT(result->BoostPoint, 0);
    auto& blackboard = Core::DataManager::Instance();
    EXPECT_EQ(blackboard.GetDataOnce(DataTransferKeys::KeyRaidDamagePoint),
              result->DamagePoint + result->BoostPoint);
    EXPECT_FALSE(blackboard.GetDataOnce(DataTransferKeys::KeyRaidBattleRewards)->empty());
    EXPECT_EQ(Start(boss), 11001);

    const auto after = Status();
    ASSERT_EQ(after->BossStatusList.size(), 2u);
    EXPECT_GT(after->BossStatusList[0]->Level + after->BossStatusList[0]->Loop, boss.Level + boss.Loop);
    EXPECT_EQ(static_cast<RaidBossStage>(*after->BossStatusList[1]), static_cast<RaidBossStage>(boss));
    EXPECT_FALSE(after->Rewards.empty());   // for the place in the boss's ranking
    EXPECT_TRUE(Status()->Rewards.empty()); // rewards are only given once
}

TEST_F(RaidManagerTest, RankingsIncludeThePlayer) {
    const RaidBossStage boss = *Status()->BossStatusList.front();
    const auto ranking = [&](const auto& range) {
        return *Await<Ptr<RaidRankingModel>>([&](auto told) { Raids.GetRaidRanking(range, told); });
    };
    EXPECT_FALSE(ranking(boss)->MyRanking);
    ASSERT_EQ(Start(boss), 1000);
    ASSERT_TRUE(End(boss, 100));
    const auto mine = ranking(boss)->MyRanking;
    ASSERT_TRUE(mine);
    GetRaidRankingRequestModel around{boss};
    around.StartFrom = mine->Rank;
    around.Count = 10;
    const auto neighbours = ranking(around)->Ranking;
    EXPECT_EQ(neighbours.at(static_cast<size_t>(mine->Rank - around.FirstRank()))->UserName, mine->UserName);

    const auto total = Await<RaidManager::TotalRanking>([&](auto told) { Raids.GetTotalRanking(told); });
    ASSERT_TRUE(total);
    EXPECT_EQ(std::ranges::count(*total, User::Player().UserInfo->UserCd, &RaidTotalRankingViewModel::UserCd),
              1);
    const auto& first = total->front();
    EXPECT_TRUE(first->Characters.at(0)->MainMaster);
    const auto profile =
        Await<Ptr<RaidUserDetailModel>>([&](auto told) { Raids.GetUserProfile(first->UserCd, told); });
    ASSERT_TRUE(profile);
    EXPECT_EQ((*profile)->Deck->DeckCharacters.size(), 5u);
    EXPECT_GT((*profile)->Deck->TotalStatus(), 0);
}

TEST_F(RaidManagerTest, CrystalsRefillPoints) {
    const RaidBossStage boss = *Status()->BossStatusList.front();
    ASSERT_EQ(Start(boss), 1000);
    const auto user = []() -> const auto& {
        return *User::Player().UserInfo;
    };
    const int32_t points = user().RaidPoint(), gems = user().TotalGem(),
                  price = user().RaidPointRecoveryGemCost();
    const auto buy = [&](int32_t spent) {
        return Await<int32_t>(
            [&](auto told) { Raids.RecoveryRaidPointByGem(spent, [told](auto&) { told(1); }); });
    };
    EXPECT_FALSE(buy(price + 1));
    EXPECT_TRUE(buy(price));
    EXPECT_EQ(user().RaidPoint(), points + 1);
    EXPECT_EQ(user().TotalGem(), gems - price);
    EXPECT_FALSE(buy(price)); // the points are full again
}

TEST_F(RaidManagerTest, PotionsRefillPointsWithoutWaste) {
    constexpr int32_t Potion = 3030000; // restores one point
    const auto left = [] { return Core::Library<Item::ItemManager>()->GetUserItemPossession(Potion); };
    const auto drink = [&](int32_t count) {
        return Await<int32_t>(
            [&](auto told) { Raids.RecoveryRaidPoint(Potion, count, [told](auto&) { told(1); }); });
    };
    ASSERT_EQ(Start(*Status()->BossStatusList.front()), 1000);
    const int32_t points = User::Player().UserInfo->RaidPoint();
    EXPECT_FALSE(drink(2)); // only one point is missing
    EXPECT_EQ(left(), 3);
    EXPECT_TRUE(drink(1));
    EXPECT_EQ(User::Player().UserInfo->RaidPoint(), points + 1);
    EXPECT_EQ(left(), 2);
}

TEST_F(RaidManagerTest, NotifiesOfFullPointsOnlyIfWanted) {
    using namespace LocalNotification;
    const auto isTold = [] {
        const auto notices = LocalNotificationHelper::GetReservations();
        const auto notice =
            std::ranges::find(notices, LocalNotificationType::CPMax, &LocalNotificationModel::Type);
        return notice != notices.end() && LocalNotificationHelper::IsWanted(*notice);
    };
    // At noon, because points that are only full after midnight aren't announced.
    Server::ServerClock& clock = World.Server.Clock();
    clock.SetNow(Server::ServerClock::ReadDate(clock.DateText().substr(0, 8) + "120000"));
    const RaidBossStage boss = *Status()->BossStatusList.front();
    EXPECT_FALSE(isTold()); // the points are full already
    ASSERT_EQ(Start(boss), 1000);
    const auto choose = [&](int32_t isWanted) {
        RaidPushConfigModel config;
        config.CPRecovered = isWanted;
        Await<int32_t>([&](auto told) { Raids.UpdatePushConfig(config, [told] { told(1); }); });
    };
    choose(1);
    EXPECT_TRUE(isTold());
    choose(0);
    EXPECT_FALSE(isTold());
}

TEST_F(RaidManagerTest, EachRaidLoadsItsOwnTables) {
    const int32_t first = Status()->BossStatusList.front()->RaidId;
    const auto tables = Raids.raidMasterModel;
    Status();
    EXPECT_EQ(Raids.raidMasterModel.Get(), tables.Get());
    Hold(RaidType::InTeams, RaidMoment::Battle);
    Await<Ptr<RaidTeamDataResponseModel>>(
        [&](auto told) { Raids.RequestGetRaidTeamData(told); }); // loads tables of its own, too
    const auto second = Status()->BossStatusList.front();
    EXPECT_NE(first, second->RaidId);
    EXPECT_TRUE(Raids.GetRaidBossEnemy(second->RaidId, second->Stage));
}

TEST_F(RaidManagerTest, TeamsCanBeJoinedAndAreRewarded) {
    using Data = Ptr<RaidTeamDataResponseModel>;
    const auto data = [&] { return *Await<Data>([&](auto told) { Raids.RequestGetRaidTeamData(told); }); };
    const auto enter = [&](int32_t raidId, int32_t team) {
        return Await<Ptr<RaidTeamProfileResponse>>(
            [&](auto told) { Raids.RequestEntryToRaidTeam(raidId, team, told); });
    };
    Hold(RaidType::InTeams, RaidMoment::Entry);
    const Data entry = data();
    EXPECT_EQ(entry->Teams.size(), 4u);
    EXPECT_EQ(entry->TeamId, 0);
    EXPECT_FALSE(entry->IsForcedSetTeamId);
    ASSERT_TRUE(enter(entry->RaidId, 3));
    EXPECT_EQ(Raids.teamId, 3);
    EXPECT_EQ(data()->TeamId, 3);
    EXPECT_FALSE(enter(entry->RaidId, 9));
    EXPECT_EQ(Raids.teamId, 3);

    Hold(RaidType::InTeams, RaidMoment::Battle);
    EXPECT_TRUE(data()->IsForcedSetTeamId); // the new raid has begun without a choice of team
    EXPECT_FALSE(data()->IsForcedSetTeamId);
    EXPECT_FALSE(enter(data()->RaidId, 3));

    World.Server.Clock().Advance(4 * 24 * 3600); // the raid is over, and the ranking is final
    const Data over = data();
    EXPECT_TRUE(over->IsTeamRankRewardReceivable);
    EXPECT_EQ(over->TeamRankRewardViewedDate, "");
    using Won = Ptr<const RaidTeamRankRewardGroupMasterModel>;
    const auto won = Await<Won>([&](auto told) { Raids.RequestGetRaidTeamLastRank(over->RaidId, told); });
    ASSERT_TRUE(won && *won);
    EXPECT_EQ(Core::EasySaveUtils::LoadData<int32_t>(Core::EasySaveKeyConst::Raid_Team_Ranking),
              over->RaidId);
    EXPECT_NE(data()->TeamRankRewardViewedDate, "");
}

} // namespace
} // namespace CoreManager::Raid
