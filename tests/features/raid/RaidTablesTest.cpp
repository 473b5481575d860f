#include "engine/data/DataError.h"
#include "features/raid/RaidManager.h"
#include "features/raid/records/RaidMasterModel.h"
#include "framework/JsonUtils.h"
#include "framework/ServerTimer.h"

#include <gtest/gtest.h>

namespace CoreManager::Raid {
namespace {

class RaidTablesTest : public testing::Test {
protected:
    ~RaidTablesTest() override { Engine::EndProgram(); }

    void Read(const char* tables) {
        Raids.raidMasterModel =
            Core::JsonUtils::ParseJsonObject<RaidMasterModel>(Engine::Json::Parse(tables));
    }

    Core::ServerTimer& Clock = Engine::SceneObject::Make("clock").AddComponent<Core::ServerTimer>();
    RaidManager Raids;
};

TEST_F(RaidTablesTest, BossAppearsAtItsTimesOfDay) {
    EXPECT_FALSE(Raids.GetNextRaid(7));
    Read(R"({"RaidMain": [{"raid_id": 7, "start_time_at": "220000", "end_time_at": "230000"},
                          {"raid_id": 7, "start_time_at": "120000", "end_time_at": "130000"},
                          {"raid_id": 8, "start_time_at": "000000", "end_time_at": "235959"},
                          {"raid_id": 7, "start_time_at": "190000", "end_time_at": "200000"}]})");
    const std::pair<const char*, const char*> cases[] = {{"090000", "120000"}, {"123000", "120000"},
                                                         {"150000", "190000"}, {"200000", "190000"},
                                                         {"200001", "220000"}, {"233000", "120000"}};
    for (const auto& [now, start] : cases) {
        Clock.SetServerTime(std::string("20261223") + now);
        EXPECT_EQ(Raids.GetNextRaid(7)->StartTimeAt, start) << now;
    }
    const auto at = [](const char* time) { return Core::ServerTimer::Parse(std::string("20261223") + time); };
    Clock.SetServerTime("20261223150000");
    EXPECT_FALSE(Raids.IsRaidBossAppearing(at("190000"))); // the current raid isn't known yet
    Raids.currentRaidId = 7;
    EXPECT_TRUE(Raids.IsRaidBossAppearing(at("190000")));
    EXPECT_TRUE(Raids.IsRaidBossAppearing(at("200000")));
    EXPECT_FALSE(Raids.IsRaidBossAppearing(at("200001")));

    Read(R"({"RaidMain": [{"raid_id": 7, "start_time_at": "130000", "end_time_at": "235959",
                           "to_date": "20261226210000"}]})");
    for (const auto& [now, end] : {std::pair("20261225200000", "235959"), {"20261226200000", "210000"}}) {
        Clock.SetServerTime(now);
        EXPECT_EQ(Raids.GetNextRaid(7)->EndTimeAt, end) << "the boss leaves when the raid ends";
    }
}

TEST_F(RaidTablesTest, CharactersBoostDamagePoints) {
    Clock.SetServerTime("20261223150000");
    EXPECT_EQ(Raids.GetBoostValue(1, {101}), 1);
    Read(R"({"RaidMain": [],
        "RaidBattlePointBoost": [
            {"raid_id": 1, "end_at": "20261201000000", "boost_condition_group_id": 9},
            {"raid_id": 1, "start_time_at": "180000", "boost_condition_group_id": 9},
            {"raid_id": 2, "boost_condition_group_id": 9},
            {"raid_id": 1, "boost_condition_group_id": 1},
            {"raid_id": 1, "boost_condition_group_id": 2}],
        "RaidBattlePointBoostCondition": [
            {"boost_condition_group_id": 1, "boost_type": 1, "boost_value": 50},
            {"boost_condition_group_id": 1, "boost_type": 2, "boost_value": 100,
             "boost_character_condition": ",101,,102,x,102"},
            {"boost_condition_group_id": 2, "boost_type": 2, "boost_value": 900,
             "boost_character_condition": "101"},
            {"boost_condition_group_id": 9, "boost_type": 1, "boost_value": 5000}]})");
    EXPECT_FLOAT_EQ(Raids.GetBoostValue(1, {}), 1.05f);
    EXPECT_FLOAT_EQ(Raids.GetBoostValue(1, {101, 330}), 1.15f);
    EXPECT_FLOAT_EQ(Raids.GetBoostValue(1, {101, 102}), 1.35f); // 102 is listed twice and counts twice
    EXPECT_EQ(Raids.GetValidBoostConditions(1).size(), 2u);
    EXPECT_EQ(Raids.GetCharacterBoostCondition(1).size(), 2u); // from both boosts in force
}

TEST_F(RaidTablesTest, TeamRewardsAreSortedBestFirst) {
    Raids.raidMasterForTeam = Core::JsonUtils::ParseJsonObject<RaidMasterModel>(Engine::Json::Parse(
        R"({"RaidMain": [{"raid_id": 5, "raid_team_group_id": 1, "raid_team_rank_reward_group_id": 2}],
            "RaidTeamGroup": [{"raid_team_group_id": 1, "team_id": 4}, {"raid_team_group_id": 3, "team_id": 1}],
            "RaidTeamRankRewardGroup": [{"raid_team_rank_reward_group_id": 2, "reward_rank_type": 1},
                                        {"raid_team_rank_reward_group_id": 2, "reward_rank_type": 3}]})"));
    ASSERT_EQ(Raids.GetTeamGroup(5).size(), 1u);
    EXPECT_EQ(Raids.GetTeamGroup(5)[0]->TeamId, 4);
    EXPECT_EQ(Raids.GetTeamRankRewards(5)[0]->RewardRankType, 3);
    EXPECT_TRUE(Raids.GetTeamGroup(6).empty());
    EXPECT_EQ(Raids.GetNextRaid(5)->RaidId, 5); // even before GetRaidStatus() has loaded its tables
}

TEST_F(RaidTablesTest, ParsesLandmarkPositions) {
    const auto at = [](const char* text) {
        return RaidTeamGroupMasterModel{.LocalPosition = text}.LandmarkPosition();
    };
    EXPECT_EQ(at(""), Engine::Vector2());
    EXPECT_EQ(at("120:-45"), Engine::Vector2(120, -45));
    EXPECT_EQ(at("10:20:30"), Engine::Vector2(10, 20));
    for (const char* broken : {"10", "a:1", "1.5:2"}) EXPECT_THROW(at(broken), Engine::DataError) << broken;
}

} // namespace
} // namespace CoreManager::Raid
