#include "Places.h"
#include "server/master/MasterData.h"

#include <gtest/gtest.h>
#include <json/json.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <map>
#include <set>
#include <sstream>
#include <tuple>

namespace {

struct Link {
    const char* From; // CATEGORY/TABLE
    std::vector<std::string> Columns;
    const char* To;
    const char* Column;
};

// An id of 0 means none.
const std::vector<Link> Links{
    {"character/CharacterMain",
     {"exp_type_group_id"},
     "character/CharacterExpTypeGroup",
     "exp_type_group_id"},
    {"character/CharacterMain",
     {"awakening_limit_type"},
     "character/CharacterAwakeningLimitType",
     "awakening_limit_type"},
    {"character/CharacterMain",
     {"awakening_group_id"},
     "character/CharacterAwakeningGroup",
     "awakening_group_id"},
    {"character/CharacterMain",
     {"exceed_limit_type"},
     "character/CharacterExceedLimitType",
     "exceed_limit_type"},
    {"character/CharacterMain", {"rarity"}, "character/CharacterBaseValue", "rarity"},
    {"character/CharacterMain",
     {"equipment_master_exp_group_id"},
     "character/CharacterEquipmentExpGroup",
     "equipment_master_exp_group_id"},
    {"character/CharacterMain", {"skill_id"}, "skill/CharacterSkillMain", "skill_id"},
    {"character/CharacterMain", {"special_skill_id"}, "skill/CharacterSpSkillMain", "special_skill_id"},
    {"character/CharacterMain", {"ex_skill_group_id"}, "skill/CharacterExSkillMain", "ex_skill_group_id"},
    {"character/CharacterMain",
     {"awakening_skill_group_id"},
     "skill/CharacterAwakeningSkillMain",
     "awakening_skill_group_id"},
    {"character/CharacterMain", {"proposal_facility_id"}, "town/Facility", "facility_id"},
    {"character/CharacterMain", {"proposal_recipe_id"}, "equipment/EquipmentRecipe", "recipe_id"},
    {"equipment/EquipmentRecipe", {"equipment_id"}, "equipment/EquipmentMain", "equipment_id"},
    {"equipment/EquipmentRecipe",
     {"resource_item_id_1", "resource_item_id_2", "resource_item_id_3", "resource_item_id_4"},
     "item/ItemMain",
     "item_id"},
    {"equipment/EquipmentMain", {"equipment_rarity"}, "equipment/EquipmentBaseValue", "equipment_rarity"},
    {"equipment/EquipmentMain",
     {"equipment_rarity"},
     "character/CharacterEquipmentExpGroup",
     "master_exp_type_id"},
    {"character/CharacterMain", {"special_trigger_id1"}, "enemy/EnemySpTrigger", "special_trigger_id"},
    {"character/CharacterMain", {"atk_group_id1"}, "enemy/EnemyAtkGroup", "atk_group_id"},
    {"character/CharacterAwakeningGroup",
     {"awakening_item1", "awakening_item2", "awakening_item3"},
     "item/ItemMain",
     "item_id"},
    {"skill/CharacterSkillMain",
     {"skill_ability_1", "skill_ability_2", "skill_ability_3"},
     "skill/CharacterSkillAbility",
     "skill_ability_id"},
    {"skill/CharacterSpSkillMain",
     {"special_skill_ability_1", "special_skill_ability_2"},
     "skill/CharacterSpSkillAbility",
     "special_skill_ability_id"},
    {"skill/CharacterSpSkillBaseValue", {"item_id"}, "item/ItemMain", "item_id"},
    {"skill/CharacterExSkillMain",
     {"ex_skill_ability_1"},
     "skill/CharacterExSkillAbility",
     "ex_skill_ability_id"},
    {"skill/CharacterAwakeningSkillMain",
     {"awakening_skill_ability_1"},
     "skill/CharacterAwakeningSkillAbility",
     "awakening_skill_ability_id"},
    {"enemy/EnemyMain", {"skill_id"}, "enemy/EnemySkillMain", "skill_id"},
    {"enemy/EnemyMain", {"special_skill_id"}, "enemy/EnemySpSkillMain", "special_skill_id"},
    {"enemy/EnemyMain", {"ex_skill_group_id"}, "enemy/EnemyExSkillMain", "ex_skill_group_id"},
    {"enemy/EnemyMain",
     {"awakening_skill_group_id"},
     "enemy/EnemyAwakeningSkillMain",
     "awakening_skill_group_id"},
    {"enemy/EnemyExSkillMain", {"ex_skill_ability_1"}, "enemy/EnemyExSkillAbility", "ex_skill_ability_id"},
    {"enemy/EnemyAwakeningSkillMain",
     {"awakening_skill_ability_1"},
     "enemy/EnemyAwakeningSkillAbility",
     "awakening_skill_ability_id"},
    {"enemy/EnemyMain",
     {"special_trigger_id1", "special_trigger_id2", "special_trigger_id3"},
     "enemy/EnemySpTrigger",
     "special_trigger_id"},
    {"enemy/EnemyMain",
     {"atk_group_id1", "atk_group_id2", "atk_group_id3"},
     "enemy/EnemyAtkGroup",
     "atk_group_id"},
    {"enemy/EnemySkillMain",
     {"skill_ability_1", "skill_ability_2"},
     "enemy/EnemySkillAbility",
     "skill_ability_id"},
    {"enemy/EnemySpSkillMain",
     {"special_skill_ability_1", "special_skill_ability_2"},
     "enemy/EnemySpSkillAbility",
     "special_skill_ability_id"},
    {"battle/BattleConfig", {"attribute_group_id"}, "character/CharacterAttribute", "group_id"},
    {"battle/BattleConfig", {"battle_unit_type_group_id"}, "character/CharacterBattleUnitType", "group_id"},
    {"battle/BattleConfig", {"battle_field_type_group_id"}, "character/CharacterBattleFieldType", "group_id"},
    {"quest/QuestArea", {"difficulty"}, "quest/QuestDifficulty", "difficulty"},
    {"quest/QuestArea", {"quest_category"}, "quest/QuestCategory", "quest_category"},
    {"quest/QuestMain", {"area_id"}, "quest/QuestArea", "area_id"},
    {"quest/QuestMain", {"open_quest_id"}, "quest/QuestMain", "quest_id"},
    {"quest/QuestMain", {"skip_item_id", "sortie_item_id"}, "item/ItemMain", "item_id"},
    {"quest/QuestMain", {"quest_id"}, "stage/Stage", "quest_id"},
    {"quest/QuestAdv", {"quest_id"}, "quest/QuestMain", "quest_id"},
    {"quest/QuestDropBoost", {"quest_area_id"}, "quest/QuestArea", "area_id"},
    {"quest/QuestDropBoost",
     {"boost_condition_group_id"},
     "quest/QuestDropBoostConditionGroup",
     "boost_condition_group_id"},
    {"stage/StageEnemy", {"quest_id"}, "quest/QuestMain", "quest_id"},
    {"stage/StageDrop", {"quest_id"}, "quest/QuestMain", "quest_id"},
    {"stage/StageReward", {"quest_id"}, "quest/QuestMain", "quest_id"},
    {"stage/StageRecipe", {"quest_id"}, "quest/QuestMain", "quest_id"},
    {"stage/StageRecipe", {"recipe_id"}, "equipment/EquipmentRecipe", "recipe_id"},
    {"stage/StageFacility", {"quest_id"}, "quest/QuestMain", "quest_id"},
    {"stage/StageFacility", {"facility_id"}, "town/Facility", "facility_id"},
    {"town/TownPopulation", {"gift_facility_id"}, "town/Facility", "facility_id"},
    {"mission/MissionNormal", {"mission_base_id"}, "mission/MissionMain", "mission_base_id"},
    {"mission/MissionDaily", {"mission_base_id"}, "mission/MissionMain", "mission_base_id"},
    {"mission/MissionEvent", {"mission_base_id"}, "mission/MissionMain", "mission_base_id"},
    {"quest/QuestArea", {"mission_base_id"}, "mission/MissionMain", "mission_base_id"},
    {"campaign/CampaignConstant", {"campaign_id"}, "campaign/CampaignMain", "campaign_id"},
    {"campaign/CampaignMain", {"prize_tips_id"}, "campaign/CampaignPrizeTips", "prize_tips_id"},
    {"campaign/CampaignMain", {"shop_id_1", "shop_id_2"}, "shop/ShopMain", "shop_id"},
    {"vote/VoteList", {"character_id"}, "character/CharacterMain", "character_id"},
    {"raid/RaidMain", {"setting_group"}, "raid/RaidBossSettingGroup", "setting_group"},
    {"raid/RaidMain", {"raid_team_group_id"}, "raid/RaidTeamGroup", "raid_team_group_id"},
    {"raid/RaidMain",
     {"raid_team_rank_reward_group_id"},
     "raid/RaidTeamRankRewardGroup",
     "raid_team_rank_reward_group_id"},
    {"raid/RaidMain", {"shop_id"}, "shop/ShopMain", "shop_id"},
    {"raid/RaidBossSettingGroup", {"raid_enemy_deck_id"}, "raid/RaidEnemyDeck", "enemy_deck_id"},
    {"raid/RaidBossSettingGroup",
     {"raid_battle_reward_group"},
     "raid/RaidBattleRewardGroup",
     "raid_battle_reward_group"},
    {"raid/RaidBossSettingGroup",
     {"raid_ranking_reward_group"},
     "raid/RaidRankingRewardGroup",
     "raid_reward_group"},
    {"raid/RaidEnemyDeck", {"enemy1_id"}, "enemy/EnemyMain", "character_id"},
    {"raid/RaidBattleRewardGroup", {"item_id"}, "item/ItemMain", "item_id"},
    {"raid/RaidRankingRewardGroup",
     {"item1_id", "item2_id", "item3_id", "item4_id", "item5_id"},
     "item/ItemMain",
     "item_id"},
    {"raid/RaidTeamRankRewardGroup",
     {"item1_id", "item2_id", "item3_id", "item4_id", "item5_id"},
     "item/ItemMain",
     "item_id"},
    {"raid/RaidBattlePointBoost",
     {"boost_condition_group_id"},
     "raid/RaidBattlePointBoostCondition",
     "boost_condition_group_id"},
};

TEST(MasterTables, ReferencedRowsExist) {
    Server::MasterData master(VELMORA_SOURCE_DIR "/content/master");
    const auto rows = [&](const std::string& path) -> const Json::Value& {
        const size_t slash = path.find('/');
        return master.Table(path.substr(0, slash), path.substr(slash + 1));
    };
    for (const Link& link : Links) {
        std::set<int> known;
        for (const Json::Value& row : rows(link.To)) known.insert(row[link.Column].asInt());
        EXPECT_FALSE(known.empty()) << link.To << ": " << link.Column;
        for (const Json::Value& row : rows(link.From))
            for (const std::string& column : link.Columns) {
                const int id = row[column].asInt();
                EXPECT_TRUE(id == 0 || known.contains(id)) << link.From << ": " << column << " " << id;
            }
    }
}

// Quests and stages name enemies or characters: a character can be recommended for a quest, or be an
// opponent.
TEST(MasterTables, CharactersAndEnemiesOfQuestsExist) {
    Server::MasterData master(VELMORA_SOURCE_DIR "/content/master");
    const auto isSomebody = [&](const Json::Value& id) {
        return master.Find("enemy", "EnemyMain", "character_id", id).isObject() ||
               master.Find("character", "CharacterMain", "character_id", id).isObject();
    };
    for (const Json::Value& quest : master.Table("quest", "QuestMain")) {
        const Json::Value& id = quest["recommend_character_id"];
        EXPECT_TRUE(id.asInt() == 0 || isSomebody(id)) << quest;
    }
    for (const Json::Value& enemy : master.Table("stage", "StageEnemy"))
        EXPECT_TRUE(isSomebody(enemy["character_id"])) << enemy;
}

// The boss's window and HP bar use the enemy that the quest names, without the stage's level and adjustment.
TEST(MasterTables, EventBossHpMatchesItsWindow) {
    constexpr int bossEvent = 1;
    Server::MasterData master(VELMORA_SOURCE_DIR "/content/master");
    for (const Json::Value& boss : master.Table("stage", "StageEnemy")) {
        const Json::Value& quest = master.Find("quest", "QuestMain", "quest_id", boss["quest_id"]);
        if (master.Find("quest", "QuestArea", "area_id", quest["area_id"])["event_type"] != bossEvent)
            continue;
        const Json::Value& shown =
            master.Find("enemy", "EnemyMain", "character_id", quest["recommend_character_id"]);
        EXPECT_EQ(boss["character_id"], shown["character_id"]);
        EXPECT_TRUE(boss["level"] == 1 || shown["add_hp"] == 0) << boss;
        EXPECT_EQ(boss.get("adjust_hp", 1000), 1000) << boss;
    }
}

// Enemies only choose from their group of actions, so a skill without a row there is never used.
TEST(MasterTables, EnemiesUseEverySkillThatTheyHave) {
    Server::MasterData master(VELMORA_SOURCE_DIR "/content/master");
    std::map<int, std::set<int>> actions;
    for (const Json::Value& row : master.Table("enemy", "EnemyAtkGroup"))
        if (row["select_count"].asInt() > 0)
            actions[row["atk_group_id"].asInt()].insert(row["attack_flag"].asInt());
    for (const Json::Value& enemy : master.Table("enemy", "EnemyMain")) {
        const std::set<int>& offered = actions[enemy["atk_group_id1"].asInt()];
        EXPECT_TRUE(enemy["special_skill_id"].asInt() == 0 || offered.contains(1)) << enemy;
        EXPECT_TRUE(enemy["skill_id"].asInt() == 0 || offered.contains(2)) << enemy;
    }
}

// Bosses are immune to status effects, and cures can fail. Battles don't say so, so the skill's text must.
TEST(MasterTables, SkillTextsSayWhenStatusesAndCuresCanFail) {
    constexpr int opponents = 1, status = 3, cure = 4, certain = 1000;
    Server::MasterData master(VELMORA_SOURCE_DIR "/content/master");
    for (const auto& [table, prefix] : {std::pair("CharacterSkillAbility", std::string("skill_")),
                                        {"CharacterSpSkillAbility", "special_skill_"}})
        for (const Json::Value& row : master.Table("skill", table)) {
            const std::string text = row[prefix + "ability_text"].asString();
            EXPECT_EQ(row[prefix + "target_condition_1"] == opponents && row["contents_kind"] == status,
                      text.ends_with("（ボス以外）"))
                << text;
            EXPECT_EQ(row["contents_kind"] == cure && row[prefix + "hit_min"].asInt() < certain,
                      text.find("確率で") != text.npos)
                << text;
        }
}

// The map relies on an area's quests being numbered without gaps. No wave may be empty.
TEST(MasterTables, QuestsAreNumberedAndHaveEnemiesInEachWave) {
    Server::MasterData master(VELMORA_SOURCE_DIR "/content/master");
    std::map<int, std::set<int>> waves;
    for (const Json::Value& enemy : master.Table("stage", "StageEnemy"))
        waves[enemy["quest_id"].asInt()].insert(enemy["wave"].asInt());
    std::map<int, int> last;
    for (const Json::Value& quest : master.Table("quest", "QuestMain")) {
        EXPECT_EQ(quest["order"].asInt(), ++last[quest["area_id"].asInt()]) << quest;
        const std::set<int>& filled = waves[quest["quest_id"].asInt()];
        EXPECT_EQ(static_cast<int>(filled.size()), quest["wave"].asInt()) << quest;
        EXPECT_TRUE(filled.contains(1) && filled.contains(quest["wave"].asInt())) << quest;
    }
}

// By the id of a quest or an expedition, the kinds and ids of what can be found there.
using Finds = std::map<int, std::set<std::pair<int, int>>>;

Finds Shown(const Json::Value& places, const char* idColumn) {
    Finds finds;
    for (const Json::Value& place : places)
        for (const std::string number : {"1", "2", "3", "4", "5"})
            if (const int id = place["item_id_" + number].asInt())
                finds[place[idColumn].asInt()].emplace(place["item_kind_" + number].asInt(), id);
    return finds;
}

Finds Given(const Json::Value& rewards, const char* idColumn) {
    Finds finds;
    for (const Json::Value& reward : rewards)
        finds[reward[idColumn].asInt()].emplace(reward["item_kind"].asInt(), reward["item_id"].asInt());
    return finds;
}

// Quests and expeditions bring exactly what they show. All of it exists.
TEST(MasterTables, QuestsAndExpeditionsBringWhatTheyShow) {
    Server::MasterData master(VELMORA_SOURCE_DIR "/content/master");
    EXPECT_EQ(Shown(master.Table("expedition", "ExpeditionMain"), "expedition_id"),
              Given(master.Table("stage", "ExpeditionReward"), "expedition_id"));
    const Finds shown = Shown(master.Table("quest", "QuestMain"), "quest_id");
    EXPECT_EQ(shown, Given(master.Table("stage", "StageDrop"), "quest_id"));
    for (const auto& [quest, things] : shown)
        for (const auto& [kind, id] : things) {
            const Json::Value& row =
                kind == 500   ? master.Find("character", "CharacterMain", "character_id", id)
                : kind == 510 ? master.Find("equipment", "EquipmentMain", "equipment_id", id)
                              : master.Find("item", "ItemMain", "item_id", id);
            EXPECT_FALSE(row.isNull()) << quest << ": " << id;
            EXPECT_TRUE(kind == 500 || kind == 510 || row["item_kind"].asInt() == kind)
                << quest << ": " << id;
        }
}

// Characters only learn special skills from others of their battle type, and each skill only once. So every
// type needs enough different skills.
TEST(MasterTables, EachBattleTypeHasEnoughSpecialSkills) {
    constexpr size_t mostPlaces = 4;
    Server::MasterData master(VELMORA_SOURCE_DIR "/content/master");
    std::map<int, std::set<int>> skills;
    for (const Json::Value& hero : master.Table("character", "CharacterMain")) {
        const Json::Value& skill =
            master.Find("skill", "CharacterSpSkillMain", "special_skill_id", hero["special_skill_id"]);
        EXPECT_EQ(skill["special_skill_type"], hero["battle_unit_type"]) << hero;
        skills[hero["battle_unit_type"].asInt()].insert(hero["special_skill_id"].asInt());
    }
    for (const auto& [kind, known] : skills) EXPECT_GE(known.size(), mostPlaces) << kind;
}

// Otherwise a quest could be played for ever: it would pay for its own skip tickets, entry items or stamina.
TEST(MasterTables, NoQuestGivesBackWhatItCosts) {
    constexpr int food = 301;
    Server::MasterData master(VELMORA_SOURCE_DIR "/content/master");
    for (const Json::Value& quest : master.Table("quest", "QuestMain")) {
        double tickets = 0, entries = 0, stamina = 0; // on average
        for (const Json::Value& drop : master.Table("stage", "StageDrop")) {
            if (drop["quest_id"] != quest["quest_id"]) continue;
            const Json::Value& item = drop["item_id"];
            const double count =
                drop["rate"].asInt() / 200. * (drop["count_min"].asInt() + drop["count_max"].asInt());
            if (item == quest["skip_item_id"]) tickets += count;
            if (item == quest["sortie_item_id"]) entries += count;
            if (drop["item_kind"] == food)
                stamina += count * master.Find("item", "ItemMain", "item_id", item)["item_value"].asInt();
        }
        EXPECT_LT(tickets, 1) << quest;
        EXPECT_LT(entries, std::max(quest["sortie_item_count"].asInt(), 1)) << quest;
        EXPECT_LT(stamina, std::max(quest["stamina"].asInt(), 1)) << quest;
    }
}

// The game takes the first matching row, so a second one with the same id would never be used.
TEST(MasterTables, IdsAreUnique) {
    Server::MasterData master(VELMORA_SOURCE_DIR "/content/master");
    const std::tuple<const char*, const char*, const char*> tables[] = {
        {"campaign", "CampaignMain", "campaign_id"},
        {"character", "CharacterMain", "character_id"},
        {"equipment", "EquipmentMain", "equipment_id"},
        {"expedition", "ExpeditionMain", "expedition_id"},
        {"item", "ItemMain", "item_id"},
        {"mission", "MissionMain", "mission_base_id"},
        {"quest", "QuestArea", "area_id"},
        {"quest", "QuestMain", "quest_id"}};
    for (const auto& [category, table, id] : tables) {
        std::set<int> taken;
        for (const Json::Value& row : master.Table(category, table))
            EXPECT_TRUE(taken.insert(row[id].asInt()).second) << table << " " << row[id];
    }
}

// Returns the column with the id for a column with the kind of a thing: item_id_2 for item_kind_2.
std::string IdColumnOf(std::string kind) {
    for (const auto& [from, to] : {std::pair("kind", "id"), {"Kind", "Id"}})
        if (const size_t at = kind.find(from); at != kind.npos) return kind.replace(at, 4, to);
    return {};
}

// In any table, whether things are given or paid.
TEST(MasterTables, RewardsExist) {
    const std::filesystem::path tables = VELMORA_SOURCE_DIR "/content/master";
    Server::MasterData master(tables);
    const auto exists = [&](int kind, int id) {
        if (kind == 0 || (kind == 500 && id == 0)) return id == 0; // nothing, or any character
        if (kind == 500) return master.Find("character", "CharacterMain", "character_id", id).isObject();
        if (kind == 510) return master.Find("equipment", "EquipmentMain", "equipment_id", id).isObject();
        return master.Find("item", "ItemMain", "item_id", id)["item_kind"] == kind;
    };
    for (const auto& file : std::filesystem::recursive_directory_iterator(tables)) {
        const std::filesystem::path& path = file.path();
        if (path.extension() != ".tsv") continue;
        const Json::Value& rows = master.Table(path.parent_path().filename(), path.stem());
        std::set<std::string> columns;
        for (const Json::Value& row : rows)
            for (const std::string& column : row.getMemberNames()) columns.insert(column);
        for (const std::string& kind : columns) {
            const std::string id = IdColumnOf(kind);
            if (!columns.contains(id)) continue;
            for (const Json::Value& row : rows)
                EXPECT_TRUE(exists(row[kind].asInt(), row[id].asInt())) << path.stem() << ": " << row;
        }
    }
}

// No screen accepts books without a battle type, cookies without an attribute or emblems for any character,
// although these items have names. Special skills aren't given as items.
TEST(MasterTables, RewardsAreUsable) {
    const std::filesystem::path tables = VELMORA_SOURCE_DIR "/content/master";
    Server::MasterData master(tables);
    const auto isOfUse = [](int kind) {
        const bool isEmblem = kind >= 800 && kind < 900;
        return !(kind >= 410 && kind <= 416) && kind != 420 && kind != 430 &&
               !(isEmblem && (kind % 10 == 0 || kind % 10 == 9));
    };
    for (const auto& file : std::filesystem::recursive_directory_iterator(tables)) {
        const std::filesystem::path& path = file.path();
        if (path.extension() != ".tsv" || path.stem() == "ItemMain") continue;
        for (const Json::Value& row : master.Table(path.parent_path().filename(), path.stem()))
            for (const std::string& column : row.getMemberNames())
                EXPECT_TRUE(
                    (column.find("item_kind") == column.npos && column.find("itemKind") == column.npos) ||
                    isOfUse(row[column].asInt()))
                    << path.stem() << ": " << row;
    }
}

// The rate of critical hits is a rule of the battle, the same for everyone. Equipment can't raise it.
TEST(MasterTables, EquipmentDoesNotRaiseCriticalHits) {
    constexpr int Critical = 1005;
    Server::MasterData master(VELMORA_SOURCE_DIR "/content/master");
    for (const Json::Value& piece : master.Table("equipment", "EquipmentMain"))
        EXPECT_TRUE(piece["equipment_min_crt"] == 0 && piece["equipment_add_crt"] == 0 &&
                    piece["equipment_skill_type"] != Critical)
            << piece;
}

// Quests give recipes, and a growing population brings buildings. Characters propose both, and new players
// already have some.
TEST(MasterTables, EveryRecipeAndBuildingIsObtainable) {
    Server::MasterData master(VELMORA_SOURCE_DIR "/content/master");
    std::set<int> recipes, buildings;
    const auto add = [&](std::set<int>& known, const char* category, const char* table, const char* column) {
        for (const Json::Value& row : master.Table(category, table)) known.insert(row[column].asInt());
    };
    add(recipes, "stage", "StageRecipe", "recipe_id");
    add(recipes, "character", "CharacterMain", "proposal_recipe_id");
    add(buildings, "character", "CharacterMain", "proposal_facility_id");
    add(buildings, "town", "TownPopulation", "gift_facility_id");
    Json::Value own;
    std::ifstream(VELMORA_SOURCE_DIR "/content/new-player/equipmentRecipes.json") >> own;
    for (const Json::Value& recipe : own) recipes.insert(recipe["masterId"].asInt());
    std::ifstream(VELMORA_SOURCE_DIR "/content/new-player/facilities.json") >> own;
    for (const Json::Value& facility : own) buildings.insert(facility["facilityId"].asInt());
    for (const Json::Value& row : master.Table("equipment", "EquipmentRecipe"))
        EXPECT_TRUE(recipes.contains(row["recipe_id"].asInt())) << row;
    for (const Json::Value& row : master.Table("town", "Facility"))
        EXPECT_TRUE(buildings.contains(row["facility_id"].asInt())) << row;
}

TEST(MasterTables, EachDayHasAPassAVoteACampaignAndMissions) {
    Server::MasterData master(VELMORA_SOURCE_DIR "/content/master");
    for (const std::string day : {"20270101", "20270228", "20280229", "20270531", "20270601", "20271130"}) {
        master.SetToday(day);
        const std::string noon = day + "120000";
        const auto isOpen = [&](const char* category, const char* table) {
            return std::ranges::any_of(master.Table(category, table), [&](const Json::Value& row) {
                return row["from_date"].asString() <= noon && noon <= row["to_date"].asString();
            });
        };
        EXPECT_TRUE(isOpen("battlePass", "BattlePassMain")) << day;
        EXPECT_TRUE(isOpen("vote", "VoteMain")) << day;
        EXPECT_TRUE(isOpen("campaign", "CampaignMain")) << day;
        EXPECT_TRUE(isOpen("mission", "MissionMain")) << day;
    }
}

// A player who logs in every day gets everything that the month's sheet shows.
TEST(MasterTables, LoginBonusCoversEachMonthExactly) {
    Server::MasterData master(VELMORA_SOURCE_DIR "/content/master");
    for (const auto& [day, length] : std::map<std::string, int>{{"20270101", 31},
                                                                {"20270201", 28},
                                                                {"20280229", 29},
                                                                {"20270401", 30},
                                                                {"20270831", 31},
                                                                {"20271130", 30},
                                                                {"20271201", 31}}) {
        master.SetToday(day);
        EXPECT_EQ(std::ranges::count_if(master.Table("loginBonus", "LoginBonusReward"),
                                        [](const Json::Value& row) { return row["login_bonus_id"] == 1; }),
                  length)
            << day;
    }
}

// Free crystals can't pay for everything, so the texts must say how many of the crystals are paid ones.
TEST(MasterTables, SoldLoginBonusStatesItsPaidCrystals) {
    constexpr int Sheet = 2510001, Free = 100, Paid = 101;
    Server::MasterData master(VELMORA_SOURCE_DIR "/content/master");
    std::map<int, int> crystals;
    for (const Json::Value& row : master.Table("loginBonus", "LoginBonusReward"))
        if (row["login_bonus_id"] == Sheet)
            crystals[row["login_item_kind"].asInt()] += row["login_item_amount"].asInt();
    for (const Json::Value& text :
         {master.Find("shop", "ShopPurchase", "shop_item_id", Sheet)["shop_list_description"],
          master.Find("item", "ItemMain", "item_id", Sheet)["item_text"]})
        for (const int count : {crystals[Free] + crystals[Paid], crystals[Paid]})
            EXPECT_NE(text.asString().find(std::to_string(count) + "個"), std::string::npos) << text;
}

// Otherwise the player would already have a character that is offered as a reward.
TEST(MasterTables, CharactersAreRewardedOnlyOnce) {
    Server::MasterData master(VELMORA_SOURCE_DIR "/content/master");
    constexpr int Character = 500;
    std::set<int> promised;
    Json::Value own;
    std::ifstream(VELMORA_SOURCE_DIR "/content/new-player/characters.json") >> own;
    for (const Json::Value& hero : own) promised.insert(hero["masterId"].asInt());
    const std::tuple<const char*, const char*, const char*, const char*> gifts[] = {
        {"mission", "MissionNormal", "mission_item_kind", "mission_item_id"},
        {"battlePass", "BattlePassRewardGroup", "item_kind", "item_id"},
        {"loginBonus", "LoginBonusReward", "login_item_kind", "login_item_id"}};
    for (const auto& [category, table, kind, id] : gifts)
        for (const Json::Value& row : master.Table(category, table))
            EXPECT_TRUE(row[kind] != Character || promised.insert(row[id].asInt()).second) << row;
}

// The type of a facility decides which table has its effect. Smithies, shrines and facilities that make
// silver fail without a row there.
TEST(MasterTables, FacilitiesHaveTheLevelRowsOfTheirType) {
    Server::MasterData master(VELMORA_SOURCE_DIR "/content/master");
    const std::map<int, const char*> tables{
        {3, "FacilityLevelStatus"}, {100, "FacilityLevelProduce"}, {101, "FacilityLevelStatus"}};
    for (const Json::Value& facility : master.Table("town", "Facility")) {
        const auto table = tables.find(facility["type"].asInt());
        if (table == tables.end()) continue;
        const Json::Value& level = facility["level_effect_type"];
        EXPECT_FALSE(master.Find("town", table->second, "level_effect_type", level).isNull()) << facility;
    }
}

// Loading windows without hints of their own show those of row 999. Each hint is a picture in its own bundle.
TEST(MasterTables, EveryHintHasItsPicture) {
    Server::MasterData master(VELMORA_SOURCE_DIR "/content/master");
    EXPECT_FALSE(master.Find("tips", "TipsMain", "tips_id", 999).isNull());
    for (const Json::Value& row : master.Table("tips", "TipsMain")) {
        std::istringstream names(row["tips"].asString());
        for (std::string name; std::getline(names, name, ',');)
            EXPECT_TRUE(std::filesystem::exists(std::filesystem::path(VELMORA_SOURCE_DIR "/content/bundles") /
                                                name / (name + ".svg")))
                << row;
    }
}

TEST(MasterTables, PlacesAndThingsHaveTheirPictures) {
    struct Pictures {
        const char *Category, *Table, *Column, *Start;
        const char* Bundle = nullptr; // shared by all; null: each picture has a bundle of its name
    };
    Server::MasterData master(VELMORA_SOURCE_DIR "/content/master");
    for (const Pictures& pictures :
         {Pictures{"quest", "QuestMain", "point_type", "quest_landmark_"},
          {"quest", "QuestMain", "resources_id", "event_quest_icon_"},
          {"quest", "QuestArea", "background", "quest_bg_"},
          {"quest", "QuestEventAreaGroup", "banner_image", ""},
          {"stage", "Stage", "battle_bg", "battle_bg_"},
          {"item", "ItemMain", "item_id", "item_", "item"},
          {"equipment", "EquipmentMain", "equipment_id", "equipment_", "equipment"},
          {"shop", "ShopMain", "shop_list_type", "esi_", "exchange_shop_icon"},
          {"shop", "ShopExchange", "exchange_item_id", "sui_", "shop_unit_icon"}})
        for (const Json::Value& row : master.Table(pictures.Category, pictures.Table)) {
            const std::string id = row[pictures.Column].asString(), name = pictures.Start + id;
            const std::filesystem::path folder = pictures.Bundle ? pictures.Bundle : name;
            EXPECT_TRUE(id.empty() || id == "0" ||
                        std::filesystem::exists(std::filesystem::path(VELMORA_SOURCE_DIR "/content/bundles") /
                                                folder / (name + ".svg")))
                << name << " for " << row;
        }
}

TEST(MasterTables, EveryHeroHasAVoice) {
    Server::MasterData master(VELMORA_SOURCE_DIR "/content/master");
    for (const Json::Value& hero : master.Table("character", "CharacterMain"))
        EXPECT_TRUE(std::filesystem::exists(VELMORA_CONTENT_DIR "/assetbundles/Android/voice_asset_" +
                                            hero["character_assetname"].asString()))
            << hero;
}

// Battles load it together with the character, and can't begin without it.
TEST(MasterTables, RareCharactersHaveASkillEffect) {
    Server::MasterData master(VELMORA_SOURCE_DIR "/content/master");
    for (const Json::Value& hero : master.Table("character", "CharacterMain")) {
        const std::string effect = "ef_skill_" + hero["character_assetname"].asString();
        EXPECT_TRUE(hero["rarity"].asInt() <= 40 ||
                    std::filesystem::exists(std::filesystem::path(VELMORA_SOURCE_DIR "/content/bundles") /
                                            effect / (effect + ".yaml")))
            << hero;
    }
}

} // namespace
