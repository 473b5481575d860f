#include "features/character/records/CharacterConstants.h"
#include "server/calls/Call.h"
#include "server/calls/Category.h"
#include "server/calls/Refusal.h"
#include "server/players/Belongings.h"
#include "server/players/Campaigns.h"
#include "server/players/Contests.h"
#include "server/players/Crowd.h"
#include "server/players/Growth.h"
#include "server/players/Missions.h"
#include "server/players/Points.h"
#include "server/players/Presents.h"
#include "server/players/Quests.h"
#include "server/players/RaidTeams.h"
#include "server/players/Smithy.h"
#include "server/players/Stages.h"
#include "server/players/Town.h"
#include "server/storage/Schema.h"

#include <gtest/gtest.h>
#include <json/json.h>

#include <filesystem>
#include <fstream>

namespace {

using namespace Server;

// Calls endpoints and rules directly, with the test's own master tables.
class PlayerRulesTest : public testing::Test {
protected:
    PlayerRulesTest() {
        Write("user/UserConfig", "config_id\tvalue\n5\t180\n10\t5\n19\t3600\n");
        Write("user/UserRank",
              "user_rank\ttotal_rank_exp\tstamina_max\n1\t0\t100\n2\t50\t101\n3\t120\t102\n");
        Write("item/ItemSet", "set_item_id\titem_id\titem_kind\titem_value\n9\t7\t1\t2\n9\t101\t500\t1\n");
        Write("character/CharacterMain",
              "character_id\trarity\tspecial_skill_id\texceed_limit_type\n101\t30\t31\t1\n");
        Write("character/CharacterExceedLimitType", "exceed_limit_type\texceed_limit_type_count\n1\t5\n");
        Write("town/Facility",
              "facility_id\ttype\tmax_level\tlevel_effect_type\n1\t101\t10\t4\n2\t100\t10\t4\n");
        Write("town/FacilityLevelStatus",
              "level_effect_type\ttype:text\tvalue_min:text\tvalue_max:text\n4\t1003,1011\t5,1\t20,9\n");
        user = Json::Value();
        user["level"] = 1;
    }
    ~PlayerRulesTest() override { std::filesystem::remove_all(folder); }

    void Write(const std::string& table, const std::string& text) const {
        const std::filesystem::path path = folder / (table + ".tsv");
        std::filesystem::create_directories(path.parent_path());
        std::ofstream(path) << text;
    }

    Status Ask(const std::string& category, const std::string& function, const Fields& wish) {
        Call asked{.Parameters = wish,
                   .SignedWith = token,
                   .Player = player,
                   .Accounts = accounts,
                   .Database = database,
                   .Master = master,
                   .Clock = clock};
        try {
            Category::Find(category, function)->Answer(asked);
        } catch (const Refusal& refused) {
            return refused.Reason;
        }
        return Status::Success;
    }

    std::filesystem::path folder = std::filesystem::path(testing::TempDir()) / "velmora-rules";
    Database database{""};
    ServerClock clock;
    Accounts accounts{database, clock, 3600};
    MasterData master{folder};
    Player player{database, 1};
    const Fields parameters;
    const Token token;
    Call call{.Parameters = parameters,
              .SignedWith = token,
              .Player = player,
              .Accounts = accounts,
              .Database = database,
              .Master = master,
              .Clock = clock};
    Json::Value& user = [this]() -> Json::Value& {
        PrepareTables(database);
        return player.Change("user");
    }();
};

TEST_F(PlayerRulesTest, PointsRecoverUpToTheirCap) {
    struct Case {
        int Value, Run, Ago, Reached, Left;
    };
    for (const Case& c : {Case{10, 30, 100, 10, 130}, Case{10, 30, 150, 11, 0}, Case{99, 0, 1000, 100, 0},
                          Case{120, 50, 1000, 120, 0}}) {
        user["stamina"] = c.Value;
        user["remainSec"] = c.Run;
        user["recoveryDate"] = ServerClock::DateText(clock.Now() - c.Ago);
        UpdatePoints(call, Stamina);
        EXPECT_EQ(user["stamina"], c.Reached);
        EXPECT_NEAR(user["remainSec"].asInt(), c.Left, 1);
    }
    user["raidPoint"] = 2;
    user["raidRemainSec"] = 100;
    user["raidRecoveryDate"] = "";
    UpdatePoints(call, RaidPoint);
    EXPECT_EQ(user["raidPoint"], 2);
    EXPECT_EQ(user["raidRemainSec"], 100);
}

TEST_F(PlayerRulesTest, FacilitiesRaiseTheStamina) {
    for (const int id : {1, 2}) {
        Json::Value facility;
        facility["facilityId"] = id;
        facility["level"] = 2;
        player.Change("facilities").append(facility);
    }
    EXPECT_EQ(FacilityEffect(call, 1003), 7); // at level 2; the first level gives 5, the tenth 20
    user["stamina"] = 0;
    user["recoveryDate"] = ServerClock::DateText(clock.Now() - 1'000'000);
    UpdatePoints(call, Stamina);
    EXPECT_EQ(user["stamina"], 107);
}

TEST_F(PlayerRulesTest, FacilitiesImproveCrafting) {
    Write("equipment/EquipmentMain", "equipment_id\tbattle_unit_type\n7\t1\n8\t2\n");
    Json::Value& facility = player.Change("facilities").append(Json::objectValue);
    facility["facilityId"] = 1;
    facility["level"] = 10;
    Json::Value recipe;
    for (const auto& [equipment, chance] : {std::pair{7, 59}, {8, 50}}) {
        recipe["equipment_id"] = equipment;
        EXPECT_EQ(GreatSuccessChance(call, recipe), chance) << equipment;
    }
}

TEST_F(PlayerRulesTest, AllResidentsTakeTurnsOfferingHeartsAndIdeas) {
    Write("character/CharacterMain", "character_id\trarity\tproposal_facility_id\tproposal_recipe_id\n"
                                     "101\t30\t1\t0\n");
    Write("character/CharacterProposal",
          "rarity\trequire_loyalty_exp\trequire_exceed_limit_count\tproposal_type\n"
          "30\t50\t1\t1\n30\t50\t0\t2\n30\t50\t1\t3\n");
    const auto moveIn = [&](int number) {
        Json::Value& character = player.Change("characters").append(Json::objectValue);
        character["objectCd"] = std::to_string(number);
        character["masterId"] = 101;
        character["skillLevel"] = 10;
    };
    // Collects from all characters until none of them has anything left, as a player does in one visit.
    std::map<std::string, int> hearts;
    const auto visit = [&](int hours) {
        clock.Advance(hours * 3600);
        int taps = 0;
        for (bool isAnybody = true; isAnybody;) {
            isAnybody = false;
            RefreshTownUnits(call);
            EXPECT_LE(player.Read("townUnits").size(), 30u);
            for (Json::Value& unit : player.Change("townUnits"))
                if (std::exchange(unit["action"], 0) == 1) {
                    ++hearts[unit["characterCd"].asString()];
                    ++taps;
                    isAnybody = true;
                }
        }
        return taps;
    };
    for (int number = 0; number < 40; ++number) moveIn(number);
    EXPECT_EQ(visit(0), 40); // all are new
    EXPECT_EQ(visit(1), 0);
    for (int round = 0; round < 5; ++round) EXPECT_EQ(visit(6), 8);
    EXPECT_EQ(std::ranges::count(hearts, 2, [](const auto& one) { return one.second; }), 40);

    // A character far down the list also gets a turn to propose a building, until that building is finished.
    player.Change("characters")[39]["loyalty"] = 50;
    const auto ideas = [&] {
        RefreshTownUnits(call);
        return std::ranges::count(player.Read("townUnits"), 3,
                                  [](const auto& unit) { return unit["action"].asInt(); });
    };
    int rounds = 0;
    for (; ideas() == 0 && rounds < 12; ++rounds) {
        visit(0);
        clock.Advance(6 * 3600);
    }
    EXPECT_LT(rounds, 12);
    Json::Value& facility = player.Change("facilities").append(Json::objectValue);
    facility["facilityId"] = 1;
    facility["level"] = 10;
    EXPECT_EQ(ideas(), 0);
}

TEST_F(PlayerRulesTest, SkillIdeasStopAtTheMaximumLevel) {
    Write("character/CharacterMain", "character_id\trarity\tskill_id\n101\t30\t7\n");
    Write("character/CharacterProposal",
          "rarity\trequire_loyalty_exp\trequire_exceed_limit_count\tproposal_type\n30\t50\t0\t3\n");
    Write("skill/CharacterSkillMain", "skill_id\tskill_lv\n7\t5\n");
    Json::Value& hero = player.Change("characters").append(Json::objectValue);
    hero["objectCd"] = "1";
    hero["masterId"] = 101;
    hero["loyalty"] = 50;
    hero["exceedLimitCount"] = 0;
    hero["skillLevel"] = 1;
    for (int round = 0; round < 40; ++round, clock.Advance(6 * 3600)) {
        RefreshTownUnits(call);
        for (Json::Value& unit : player.Change("townUnits"))
            if (static_cast<TownOffer>(std::exchange(unit["action"], 0).asInt()) == TownOffer::Skill)
                player.Change("characters")[0]["skillLevel"] =
                    player.Read("characters")[0]["skillLevel"].asInt() + 1;
    }
    EXPECT_EQ(player.Read("characters")[0]["skillLevel"], 5);
}

TEST_F(PlayerRulesTest, SpendsFreeGemsFirstAndNeverBelowZero) {
    user["freeGem"] = 30;
    user["paidGem"] = 50;
    SpendGems(call, 40);
    EXPECT_EQ(user["freeGem"], 0);
    EXPECT_EQ(user["paidGem"], 40);
    EXPECT_THROW(SpendGems(call, 41), Refusal);
    Spend(call, /*itemKind=*/101, /*id=*/0, 40); // exactly the paid gems that are left
    EXPECT_EQ(user["paidGem"], 0);
    EXPECT_THROW(SpendGold(call, 1), Refusal);
    EXPECT_THROW(SpendItem(call, 7, 1), Refusal);
}

TEST_F(PlayerRulesTest, VideosOfMissionsCountForTheBattlePass) {
    Write("mission/MissionMain", "mission_base_id\tmission_kind\tweek_display\n7\t1\t9\n");
    Write("mission/MissionNormal",
          "mission_base_id\tmission_id\tmission_index\tmission_achieve\tis_enable\n7\t1\t1\t702\t1\n");
    Write("battlePass/BattlePassMain", "battle_pass_id\tbattle_pass_mission_group_id\n1\t1\n");
    Write("battlePass/BattlePassMissionGroup",
          "battle_pass_mission_group_id\tmission_id\tmission_achieve\n1\t1\t702\n");
    WatchForMission(call, 7, 1);
    EXPECT_EQ(player.Read("battlePassMissions")[0]["clearCount"], 1);
}

TEST_F(PlayerRulesTest, CampaignsRoundUpInSinglePrecision) {
    Write("campaign/CampaignMain", "campaign_id\tweek_type\tfrom_date:text\tto_date:text\n"
                                   "1\t9\t20200101000000\t20991231235959\n"
                                   "2\t9\t20200101000000\t20200102000000\n");
    Write("campaign/CampaignConstant",
          "campaign_id\tcampaign_type\tcampaign_value\n1\t11\t800\n1\t13\t1100\n2\t13\t500\n");
    EXPECT_EQ(ApplyCampaigns(call, Server::CampaignType::EquipmentCreateGold, 5), 4);
    EXPECT_EQ(ApplyCampaigns(call, Server::CampaignType::EquipmentFortifyGold, 10), 11);
    EXPECT_EQ(ApplyCampaigns(call, Server::CampaignType::EquipmentCreateTime, 90), 90);
}

TEST_F(PlayerRulesTest, CampaignsMultiplyTheGainsOfQuestsAndHearts) {
    Write("campaign/CampaignMain", "campaign_id\tweek_type\n1\t9\n");
    // Each type multiplies by its own number. The last row is for another category of quests.
    Write("campaign/CampaignConstant", "campaign_id\tcampaign_type\tcampaign_value\tquest_category\n"
                                       "1\t2\t2000\t101\n1\t3\t3000\t0\n1\t4\t4000\t0\n1\t5\t5000\t0\n"
                                       "1\t6\t6000\t0\n1\t7\t7000\t0\n1\t4\t9000\t201\n");
    Write("quest/QuestArea", "area_id\tquest_category\n1\t101\n");
    Write("quest/QuestMain", "quest_id\tarea_id\texp\tcharacter_exp\tmastery_point\n8\t1\t10\t10\t10\n");
    Write("stage/StageDrop",
          "quest_id\titem_id\titem_kind\trate\tcount_min\tcount_max\n8\t1\t511\t34\t1\t1\n");
    Write("character/CharacterMain", "character_id\texp_type_group_id\tawakening_limit_type\n101\t1\t1\n");
    Write("character/CharacterExpTypeGroup", "exp_type_group_id\tlevel\ttotal_exp\n1\t1\t0\n1\t2\t100\n");
    Write("character/CharacterAwakeningLimitType",
          "awakening_limit_type\tmax_level_0\tmax_loyalty_0\n1\t2\t100\n");
    Write("town/TownPopulation", "population_rank\tincrease_exp_base\n1\t10\n");
    player.Change("quests").append(Json::objectValue)["questId"] = 8;
    player.Change("equipments").append(Json::objectValue)["characterCd"] = "hero";
    Json::Value& hero = player.Change("characters").append(Json::objectValue);
    hero["objectCd"] = "hero";
    hero["masterId"] = 101;
    hero["level"] = 1;
    Json::Value& walker = player.Change("townUnits").append(Json::objectValue);
    walker["characterCd"] = "hero";
    walker["action"] = static_cast<int>(TownOffer::Heart);
    (player.Change("town") = Json::objectValue)["populationLevel"] = 1;

    Json::Value fighters;
    fighters.append("hero");
    int drops = 0;
    for (int battle = 0; battle < 20; ++battle)
        drops += static_cast<int>(DrawDrops(call, 8, fighters).size());
    WinQuest(call, 8, fighters, /*fallen=*/0, /*drops=*/Json::arrayValue);
    EXPECT_EQ(Ask("town", "collect", {{"townUnitCds", "hero"}}), Status::Success);

    const struct {
        const char* Gain;
        Json::Value Received;
        int Expected;
    } cases[] = {{"character experience", player.Read("characters")[0]["exp"], 10 * 2},
                 {"drops", drops, 20}, // their chance is 34 % * 3
                 {"player experience", user["exp"], 10 * 4},
                 {"player experience, as shown", call.Reply["addUserExp"], 10 * 4},
                 {"mastery", player.Read("proficiencies")[0]["proficiency"], 10 * 5},
                 {"loyalty", player.Read("characters")[0]["loyalty"], 15 * 6},
                 {"residents", player.Read("town")["population"], 10 * 7}};
    for (const auto& one : cases) EXPECT_EQ(one.Received, one.Expected) << one.Gain;
}

TEST_F(PlayerRulesTest, DeliversRewardsByKind) {
    Receive(call, 200, 1001, 50);
    EXPECT_EQ(user["gold"], 50);
    Receive(call, 201, 0, 60);
    EXPECT_EQ(user["level"], 2);
    const std::vector<std::string> pair = Receive(call, 510, 301, 2);
    EXPECT_NE(pair.at(0), pair.at(1));
    EXPECT_EQ((*player.Find("equipments", "objectCd", pair[1]))["masterId"], 301);

    Receive(call, 301, 3010001, 3); // food can only be used in the present box
    EXPECT_EQ(player.Find("items", "masterId", 3010001), nullptr);
    EXPECT_EQ((*player.Find("presents", "masterId", 3010001))["count"], 3);

    Write("item/ItemMain", "item_id\titem_value\n2020000\t3600\n2050000\t10\n");
    Receive(call, 205, 2050000, 2); // each is a shelf for ten pieces
    EXPECT_EQ(user["equipmentMaxCount"], 20);
    SendPresent(call, 202, 2020000, 1, Reason::Mission); // takes effect at once
    EXPECT_EQ(player.Read("boosts").size(), 1U);

    const std::vector<std::string> fromSets = Receive(call, 600, 9, 3);
    // The first one is a new character with a special skill. The others give it limit breaks, and further
    // copies of the skill.
    ASSERT_EQ(fromSets.size(), 1U);
    EXPECT_EQ((*player.Find("characters", "objectCd", fromSets[0]))["exceedLimitCount"], 2);
    EXPECT_EQ((*player.Find("equipSkills", "characterCd", fromSets[0]))["masterId"], 31);
    EXPECT_EQ((*player.Find("equipSkillItems", "masterId", 31))["count"], 2);
    EXPECT_EQ((*player.Find("items", "masterId", 7))["count"], 6);
    SpendItem(call, 7, 6);
    EXPECT_EQ((*player.Find("items", "masterId", 7))["count"], 0);
}

TEST_F(PlayerRulesTest, OnlyPresentsWithoutRoomStayInTheBox) {
    Write("user/UserConfig", "config_id\tvalue\n1\t100\n2\t50\n");
    Write("item/ItemSet", "set_item_id\titem_id\titem_kind\titem_value\n9\t1001\t200\t30\n");
    const auto put = [&](const char* code, int kind, int id, int count) {
        Json::Value present;
        present["objectCd"] = code;
        present["itemKind"] = kind;
        present["masterId"] = id;
        present["count"] = count;
        present["receivableDate"] = "20991231235959";
        player.Change("presents").append(present);
    };
    put("gold", 200, 1001, 50);
    put("less", 200, 1001, 40);
    put("set", 600, 9, 1);
    put("points", 207, 1, 51);
    put("item", 401, 7, 1);
    const auto receive = [&](const char* codes) {
        return Ask("present", "receive", {{"presentCds", codes}});
    };
    user["gold"] = 60;
    EXPECT_EQ(receive("gold,less,set,points,item"), Status::Success);
    EXPECT_EQ(user["gold"], 100);
    std::string left;
    for (const Json::Value& present : player.Read("presents"))
        if (present["isReceived"].asInt() == 0) left += present["objectCd"].asString() + ' ';
    EXPECT_EQ(left, "gold set points ");
    EXPECT_EQ(receive("points,set"), Status::OverMaxReceiveGold);
    EXPECT_EQ(receive("points"), Status::OverMaxReceivePoint);
}

TEST_F(PlayerRulesTest, SomePresentsNeverExpire) {
    for (const Reason reason : {Reason::Mission, Reason::UntilWanted, Reason::Pass})
        SendPresent(call, 460, 4600000, 1, reason);
    SendPresent(call, 301, 3010001, 1, Reason::LoginBonus);            // bread, which does expire
    player.Change("presents")[1]["receivableDate"] = clock.DateText(); // as older servers stored it
    clock.Advance(61LL * 24 * 3600);
    TidyPresents(call);
    ASSERT_EQ(player.Read("presents").size(), 3u);
    for (const Json::Value& present : player.Read("presents"))
        EXPECT_GT(present["receivableDate"].asString(), clock.DateText());
}

TEST_F(PlayerRulesTest, QuestsUnlockInOrderAndRespectTheirLimits) {
    Write("quest/QuestArea",
          "area_id\tday_of_week\tstart_at:text\tend_at:text\tstart_time_at:text\tend_time_at:text\n"
          "1\t9\t\t\t\t\n2\t3\t\t\t\t\n3\t9\t\t20261223235959\t120000\t140000\n");
    Write("quest/QuestMain", "quest_id\tarea_id\topen_quest_id\tmax_play_in_day\tis_skip\tgold\n"
                             "101\t1\t0\t2\t1\t60\n102\t1\t101\t0\t0\n201\t2\t0\t0\t0\n301\t3\t0\t0\t0\n");
    Write("user/UserConfig", "config_id\tvalue\n1\t100\n"); // at most 100 gold
    const auto set = [&](const char* now) { clock.SetNow(ServerClock::ReadDate(now)); };
    const auto refusal = [&](int quest) {
        try {
            QuestToPlay(call, quest);
        } catch (const Refusal& refused) {
            return refused.Reason;
        }
        return Status::Success;
    };
    set("20261223120000"); // a Wednesday
    EXPECT_EQ(OpenQuests(call).size(), 3U);
    EXPECT_EQ(OpenQuests(call).size(), 0U);
    EXPECT_EQ(refusal(102), Status::NotMatchCondition);
    EXPECT_EQ(refusal(201), Status::Success);
    EXPECT_EQ(refusal(301), Status::Success);

    Json::Value& first = QuestToPlay(call, 101);
    first["clearCount"] = first["todayClearCount"] = first["firstClearFlg"] = first["downClearFlg"] = 1;
    EXPECT_EQ(OpenQuests(call)[0]["questId"], 102);
    EXPECT_THROW(QuestToSkip(call, 101, 1), Refusal); // a character was defeated
    QuestToPlay(call, 101)["noDownClearFlg"] = 1;
    QuestToSkip(call, 101, 1);
    EXPECT_THROW(QuestToSkip(call, 101, 2), Refusal);
    QuestToPlay(call, 101)["todayClearCount"] = 2;
    EXPECT_EQ(refusal(101), Status::OverLimitCount);
    const auto win = [&] { WinQuest(call, 101, Json::arrayValue, 0, Json::arrayValue); };
    EXPECT_THROW(win(), Refusal) << "skip tickets have used up the day's limit during the fight";

    set("20261223140001");
    EXPECT_EQ(refusal(301), Status::Expired);
    set("20261224130000");
    EXPECT_EQ(refusal(301), Status::Expired);
    EXPECT_EQ(refusal(201), Status::Expired);
    win(); // a new day
    EXPECT_EQ(refusal(101), Status::Success);
    set("20261225000100");
    win(); // begun before midnight
    EXPECT_EQ(QuestToPlay(call, 101)["todayClearCount"], 0);
    EXPECT_EQ(user["gold"], 100) << "each of the two wins brings 60, up to the limit";
}

TEST_F(PlayerRulesTest, ArtMasteryDependsOnCharacterAndRarity) {
    Write("character/CharacterMain", "character_id\tequipment_master_exp_group_id\n101\t2\n");
    Write("equipment/EquipmentMain", "equipment_id\tequipment_rarity\n301\t30\n");
    Write("character/CharacterEquipmentExpGroup",
          "equipment_master_exp_group_id\tmaster_exp_type_id\ttotal_exp\n1\t30\t60\n2\t20\t50\n2\t30\t100\n");
    Receive(call, 500, 101, 1);
    const Json::Value character = player.Read("characters")[0];
    Json::Value sword;
    sword["masterId"] = 301;
    sword["characterCd"] = character["objectCd"];
    player.Change("equipments").append(sword);
    GainMastery(call, character, 99);
    EXPECT_NE(player.Read("proficiencies")[0]["isMastered"], 1);
    GainMastery(call, character, 30);
    EXPECT_EQ(player.Read("proficiencies")[0]["isMastered"], 1);
    EXPECT_EQ(player.Read("proficiencies")[0]["proficiency"], 100); // doesn't exceed the total
}

TEST_F(PlayerRulesTest, LargeCountsDoNotOverflowThePrice) {
    Write("shop/ShopMain", "shop_id\n7\n");
    Write("shop/ShopConvertCharacter", "shop_list_id\texchange_item_id\tcharacter_convert_material_group_id\t"
                                       "shop_item_kind\tshop_item_amount\n1\t101\t1\t100\t1\n");
    Write("character/CharacterConvertMaterial",
          "convert_material_group_id\trarity\titem_kind\tamount\n1\t30\t200\t5000\n");
    Receive(call, 500, 101, 1);
    user["gold"] = 5000;
    const std::string code = player.Read("characters")[0]["objectCd"].asString();
    const auto convert = [&](const char* count) {
        return Ask("character", "convert",
                   {{"baseCharacterCd", code}, {"shopId", "7"}, {"shopListId", "1"}, {"count", count}});
    };
    EXPECT_NE(convert("858993"), Status::Success); // in 32 bits, the price would overflow and be negative
    EXPECT_EQ(user["gold"], 5000);
    EXPECT_EQ(convert("1"), Status::Success);
    EXPECT_EQ(user["gold"], 0);
}

// The game no longer offers these things, but a late request may still ask for them.
TEST_F(PlayerRulesTest, RefusesPurchasesWithoutEffect) {
    Write("item/ItemMain", "item_id\titem_kind\titem_value\n7\t420\t100\n8\t202\t3600\n");
    Write("shop/ShopMain", "shop_id\n7\n");
    Write("shop/ShopExchange",
          "shop_list_id\tshop_item_kind\tshop_item_id\tshop_item_amount\texchange_item_kind\n"
          "1\t202\t8\t1\t200\n2\t500\t101\t1\t200\n");
    Write("shop/ShopConvertCharacter", "shop_list_id\tshop_item_kind\tshop_item_id\tshop_item_"
                                       "amount\texchange_item_id\n3\t500\t101\t1\t101\n");
    Write("skill/CharacterSpSkillMain", "special_skill_id\tspecial_skill_exp_type_group_id\n31\t1\n");
    Write("skill/CharacterSpSkillExpTypeGroup",
          "special_skill_exp_type_group_id\tspecial_skill_lv\ttotal_exp\n1\t1\t0\n1\t2\t100\n");
    const std::string hero = Receive(call, 500, 101, 4).front(); // has room for two more limit breaks
    const std::string skill = player.Read("equipSkills")[0]["objectCd"].asString();
    Receive(call, 420, 7, 2);
    user["level"] = 2;
    user["freeGem"] = 2;
    const RaidCalendar& raids = RaidCalendar::NormalSchedule();
    while (raids.At(clock.Now()).Type != RaidType::InTeams) clock.Advance(7 * 24 * 3600);
    clock.SetNow(raids.At(clock.Now()).To - 60);

    const struct {
        const char *Category, *Function;
        Fields Wish;
        Status Refused;
    } cases[] = {
        {"shop", "exchange", {{"shopId", "7"}, {"shopListId", "1"}, {"count", "1"}}, Status::OverMaxLevel},
        {"shop", "exchange", {{"shopId", "7"}, {"shopListId", "2"}, {"count", "1"}}, Status::OverLimitCount},
        {"character",
         "convert",
         {{"baseCharacterCd", hero}, {"shopId", "7"}, {"shopListId", "3"}, {"count", "1"}},
         Status::OverLimitCount},
        {"character",
         "fortifySkill",
         {{"characterCd", hero}, {"spSkillCd", skill}, {"itemId", "7"}, {"count", "1"}},
         Status::OverMaxLevel},
        {"raid", "recoveryRaidPointByGem", {{"spendGem", "1"}}, Status::Expired}};
    for (const auto& one : cases)
        EXPECT_EQ(Ask(one.Category, one.Function, one.Wish), Status::Success) << one.Function;
    user["level"] = 3;
    clock.Advance(61);
    for (const auto& one : cases)
        EXPECT_EQ(Ask(one.Category, one.Function, one.Wish), one.Refused) << one.Function;
}

// Costs are rounded for each character, and experience that it already has is deducted.
TEST_F(PlayerRulesTest, LevelsAndAwakeningsHaveACostAndALimit) {
    Write("character/CharacterMain", "character_id\trarity\texp_type_group_id\tawakening_limit_type\tawaken"
                                     "ing_group_id\n1\t30\t1\t1\t1\n2\t30\t1\t1\t1\n3\t30\t1\t1\t1\n");
    Write("character/CharacterExpTypeGroup",
          "exp_type_group_id\tlevel\tnext_level_exp\ttotal_exp\tneed_gold\n"
          "1\t1\t10\t0\t101\n1\t2\t20\t10\t200\n1\t3\t0\t30\t0\n");
    Write("character/CharacterAwakeningLimitType",
          "awakening_limit_type\tawakening_limit_count\tmax_level_0\tmax_level_1\n1\t1\t2\t3\n");
    Write("character/CharacterAwakeningGroup",
          "awakening_group_id\tawakening_count\tawakening_item2\tawakening_item_count2\tawakening_gold\n"
          "1\t1\t7\t3\t1001\n");
    Write("campaign/CampaignMain",
          "campaign_id\tweek_type\tfrom_date:text\tto_date:text\n1\t9\t20200101000000\t20991231235959\n");
    Write("campaign/CampaignConstant", "campaign_id\tcampaign_type\tcampaign_value\n1\t8\t500\n1\t9\t500\n");
    for (const int id : {1, 2, 3}) {
        Json::Value character;
        character["objectCd"] = std::to_string(id);
        character["masterId"] = id;
        character["level"] = 1;
        player.Change("characters").append(character);
    }
    const auto ask = [&](const char* function, const Fields& wish) {
        return Ask("character", function, wish);
    };
    user["gold"] = 153; // rounded up to 51 for each; together they would cost 152
    EXPECT_EQ(ask("fortifyAll", {{"characterCds", "1,2,3"}}), Status::Success);
    EXPECT_EQ(user["gold"], 0);
    Json::Value& first = player.Change("characters")[0];
    EXPECT_EQ(first["level"], 2);
    EXPECT_EQ(first["exp"], 10);

    user["gold"] = 1000;
    EXPECT_EQ(ask("fortify", {{"characterCd", "1"}, {"count", "1"}}), Status::OverMaxLevel);
    EXPECT_EQ(ask("awakening", {{"characterCd", "1"}}), Status::NotEnoughItem);
    Receive(call, 460, 7, 3);
    user["gold"] = 500;
    EXPECT_EQ(ask("awakening", {{"characterCd", "1"}}), Status::NotEnoughGold);
    user["gold"] = 501;
    EXPECT_EQ(ask("awakening", {{"characterCd", "1"}}), Status::Success);
    EXPECT_EQ(user["gold"], 0);
    EXPECT_EQ((*player.Find("items", "masterId", 7))["count"], 0);
    EXPECT_EQ(ask("awakening", {{"characterCd", "1"}}), Status::OverMaxAwakeningCount);

    player.Change("characters")[0]["exp"] = 15; // a quarter is done; the campaign halves the remaining 150
    user["gold"] = 75;
    EXPECT_EQ(ask("fortify", {{"characterCd", "1"}, {"count", "1"}}), Status::Success);
    EXPECT_EQ(user["gold"], 0);
}

// Otherwise the game would offer a slot that the server refuses to fill.
TEST_F(PlayerRulesTest, SlotsOpenAtTheSameLevelsAsInTheGame) {
    using CoreManager::Character::CharacterConstants;
    Write("character/CharacterMain", "character_id\trarity\n1\t10\n2\t20\n3\t30\n4\t40\n5\t50\n6\t60\n");
    Json::Value hero;
    for (int stars = 1; stars <= 6; ++stars)
        for (int level = 1; level <= 80; ++level) {
            const Core::Rarity rarity = CharacterConstants::GetRarityByStartCount(stars);
            hero["masterId"] = stars;
            hero["level"] = level;
            hero["awakeningCount"] = CharacterConstants::EquipFrameReleaseAwakeningCount(rarity).back();
            const auto open = [&](CharacterConstants::SlotThresholds levels) {
                return std::ranges::count_if(levels, [&](int32_t needed) { return needed <= level; });
            };
            EXPECT_EQ(SkillSlotsOf(call, hero), open(CharacterConstants::SkillFrameReleaseLevel(rarity)))
                << hero;
            EXPECT_EQ(EquipmentSlotsOf(call, hero), open(CharacterConstants::EquipFrameReleaseLevel(rarity)))
                << hero;
        }
}

TEST_F(PlayerRulesTest, ResidentsRaiseTheTownAndItsBuildings) {
    Write("town/TownMain", "town_rank\ttotal_rank_exp\n1\t0\n2\t30\n");
    Write("town/TownPopulation", "population_rank\ttotal_rank_exp\tgift_facility_id\n"
                                 "1\t0\t0\n2\t20\t1\n3\t60\t1\n4\t120\t3\n");
    Write("town/TownMapSetting", "size_rank\tgrid_x\tgrid_y\tarea_id\n1\t9\t18\t1\n");
    player.Change("town") = Json::objectValue;
    player.Change("town")["townLevel"] = player.Change("town")["populationLevel"] = 1;
    TownGrowth growth = AddResidents(call, 30);
    EXPECT_EQ(growth.PopulationLevels, 1);
    EXPECT_EQ(growth.TownLevels, 1);
    EXPECT_EQ(call.Reply["addFacilities"][0]["level"], 1);
    EXPECT_TRUE(call.Reply["updateFacilities"].empty());
    growth = AddResidents(call, 30);
    EXPECT_EQ(growth.PopulationLevels, 1);
    EXPECT_EQ(growth.TownLevels, 0);
    EXPECT_EQ(call.Reply["addFacilities"].size(), 1u);
    EXPECT_EQ(call.Reply["updateFacilities"][0]["level"], 2);
}

TEST_F(PlayerRulesTest, ClearedQuestsGrantTheirBuildingEvenLater) {
    Write("stage/StageFacility", "quest_id\tfacility_id\n8\t4\n");
    Write("town/Facility", "facility_id\ttype\n4\t4\n");
    Write("town/TownMapSetting", "size_rank\tgrid_x\tgrid_y\tarea_id\n1\t9\t18\t2\n");
    (player.Change("town") = Json::objectValue)["townLevel"] = 1;
    Json::Value quest;
    quest["questId"] = 8;
    player.Change("quests").append(quest);
    EXPECT_EQ(Ask("town", "getUserData", {}), Status::Success);
    EXPECT_FALSE(player.Find("facilities", "facilityId", 4));

    WinQuest(call, 8, Json::arrayValue, 0, Json::arrayValue);
    EXPECT_TRUE(player.Find("facilities", "facilityId", 4));

    player.Change("facilities") = Json::arrayValue;
    EXPECT_EQ(Ask("town", "getUserData", {}), Status::Success);
    EXPECT_TRUE(player.Find("facilities", "facilityId", 4));
}

TEST_F(PlayerRulesTest, TeamsWinTheBestRewardOfTheirRaid) {
    Write("raid/RaidMain", "raid_id\traid_team_rank_reward_group_id\n1\t0\n2\t7\n");
    Write("raid/RaidTeamRankRewardGroup", "raid_team_rank_reward_group_id\treward_rank_type\tstart_count\n"
                                          "7\t1\t0\n7\t2\t3\n7\t3\t6\n8\t4\t1\n");
    EXPECT_EQ(TeamRewardFor(call, /*defeats=*/5)["reward_rank_type"], 2);
}

// Every login asks for the contest.
TEST_F(PlayerRulesTest, ATableWithoutContestsIsAnError) {
    EXPECT_THROW(CurrentContest(call), std::runtime_error);
}

TEST_F(PlayerRulesTest, CharactersBoostDropsInFourWays) {
    Write("quest/QuestMain", "quest_id\tarea_id\n8\t1\n");
    Write("quest/QuestDropBoost", "quest_area_id\tboost_condition_group_id\n1\t1\n");
    // Each item has a boost of its own: type 1 for item 1, and so on.
    Write("quest/QuestDropBoostConditionGroup",
          "boost_condition_group_id\tboost_type\tboost_character_condition:text\tboost_item_id\tboost_rate\n"
          "1\t1\t101\t1\t100\n1\t2\t101\t2\t100\n1\t3\t101\t3\t100\n1\t4\t101\t4\t7\n");
    Write("stage/StageDrop", "quest_id\titem_id\trate\tcount_min\tcount_max\n"
                             "8\t1\t0\t10\t10\n8\t2\t100\t10\t10\n8\t3\t0\t10\t10\n8\t4\t100\t10\t10\n");
    Json::Value& hero = player.Change("characters").append(Json::objectValue);
    hero["objectCd"] = "hero";
    hero["masterId"] = 101;
    Json::Value fighters;
    fighters.append("hero");

    std::map<int, int> extraPieces;
    for (const Json::Value& drop : DrawDrops(call, 8, fighters))
        extraPieces[drop["masterId"].asInt()] = drop["specialDropCount"].asInt();
    EXPECT_EQ(extraPieces, (std::map<int, int>{{1, 0}, {2, 10}, {3, 10}, {4, 7}}));
}

// The server used to crash at the first such drop.
TEST_F(PlayerRulesTest, ADropWithItsMinimumAboveItsMaximumIsAnError) {
    Write("stage/StageDrop",
          "quest_id\titem_id\titem_kind\trate\tcount_min\tcount_max\n7\t1\t511\t100\t3\t2\n");
    EXPECT_THROW(DrawDrops(call, 7, Json::arrayValue), std::runtime_error);
}

TEST_F(PlayerRulesTest, NegativePricesAreErrorsAndPayNothing) {
    for (const char* purse : {"gold", "freeGem", "paidGem", "gachaPoint", "stamina"}) user[purse] = 5;
    Receive(call, /*itemKind=*/1, /*id=*/7, /*count=*/5);
    for (const int kind : {1, 100, 101, 200, 207}) // an item, crystals, silver and draw points
        EXPECT_THROW(Spend(call, kind, /*id=*/7, -1), std::runtime_error) << kind;
    EXPECT_THROW(SpendGold(call, -1), std::runtime_error);
    EXPECT_THROW(SpendPoints(call, Stamina, -1, Status::NotEnoughStamina), std::runtime_error);
}

// More than a visit per second used to be a division by zero.
TEST_F(PlayerRulesTest, SimulatedPlayersVisitAtMostOnceAnHour) {
    Write("crowd/CrowdPlayer", "id\tvisits\n7\t100000\n8\t-1\n");
    EXPECT_EQ(VisitsBetween(FindInCrowd(call, "7").value(), 0, Day), 24);
    EXPECT_EQ(VisitsBetween(FindInCrowd(call, "8").value(), 0, Day), 1);
}

} // namespace
