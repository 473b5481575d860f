#include "server/players/Growth.h"

#include "server/calls/Call.h"
#include "server/players/Belongings.h"
#include "server/players/Campaigns.h"
#include "server/players/Missions.h"

#include <algorithm>
#include <cmath>

namespace Server {

namespace {

const Json::Value& LimitsOf(Call& call, const Json::Value& character) {
    return call.Master.Find("character", "CharacterAwakeningLimitType", "awakening_limit_type",
                            MainRowOf(call, character)["awakening_limit_type"]);
}

// There is a column for each number of awakenings: "max_level_0", "max_level_1" ...
int CurrentLimit(Call& call, const Json::Value& character, const std::string& columns) {
    const std::string awakenings = std::to_string(character["awakeningCount"].asInt());
    return LimitsOf(call, character)[columns + awakenings].asInt();
}

const Json::Value& LevelRow(Call& call, const Json::Value& character, int level) {
    const Json::Value& curve = MainRowOf(call, character)["exp_type_group_id"];
    for (const Json::Value& row : call.Master.Table("character", "CharacterExpTypeGroup"))
        if (row["exp_type_group_id"] == curve && row["level"].asInt() == level) return row;
    throw Refusal(Status::InvalidParameter);
}

// The price of the first level is reduced by the experience that the character has already earned for it.
// Computed in single precision, to match the price shown by the game.
int LevelUpGold(Call& call, const Json::Value& character, int levels) {
    const int first = character["level"].asInt();
    int gold = 0;
    for (int level = first; level < first + levels; ++level) {
        const Json::Value& row = LevelRow(call, character, level);
        const int earned = character["exp"].asInt() - row["total_exp"].asInt();
        const int needed = row["next_level_exp"].asInt();
        const bool isPartlyEarned = level == first && earned > 0 && needed > 0;
        const float missingShare =
            isPartlyEarned ? 1 - static_cast<float>(earned) / static_cast<float>(needed) : 1;
        gold += static_cast<int>(std::ceil(missingShare * static_cast<float>(row["need_gold"].asInt())));
    }
    return gold;
}

const Json::Value& AwakeningPrice(Call& call, const Json::Value& character, int count) {
    const Json::Value& group = MainRowOf(call, character)["awakening_group_id"];
    for (const Json::Value& row : call.Master.Table("character", "CharacterAwakeningGroup"))
        if (row["awakening_group_id"] == group && row["awakening_count"].asInt() == count) return row;
    throw Refusal(Status::OverMaxAwakeningCount);
}

// Returns the points that the character needs to master equipment of this rarity; 0 if it can't be mastered.
int PointsToMaster(Call& call, const Json::Value& character, const Json::Value& rarity) {
    const Json::Value& group = MainRowOf(call, character)["equipment_master_exp_group_id"];
    for (const Json::Value& row : call.Master.Table("character", "CharacterEquipmentExpGroup"))
        if (row["equipment_master_exp_group_id"] == group && row["master_exp_type_id"] == rarity)
            return row["total_exp"].asInt();
    return 0;
}

// Returns the character's entry for this equipment; a new one if it wears it for the first time.
Json::Value& ProficiencyFor(Call& call, const Json::Value& characterCd, const Json::Value& equipmentId) {
    Json::Value& proficiencies = call.Player.Change("proficiencies");
    for (Json::Value& entry : proficiencies)
        if (entry["characterCd"] == characterCd && entry["equipmentId"] == equipmentId) return entry;
    Json::Value& entry = proficiencies.append(Json::objectValue);
    entry["characterCd"] = characterCd;
    entry["equipmentId"] = equipmentId;
    return entry;
}

} // namespace

const Json::Value& MainRowOf(Call& call, const Json::Value& character) {
    return call.Master.Find("character", "CharacterMain", "character_id", character["masterId"]);
}

int MaxLevelOf(Call& call, const Json::Value& character) {
    return CurrentLimit(call, character, "max_level_");
}

int MaxLoyaltyOf(Call& call, const Json::Value& character) {
    return CurrentLimit(call, character, "max_loyalty_");
}

int EquipmentSlotsOf(Call& call, const Json::Value& character) {
    constexpr int LevelsThatOpenSlots[] = {1, 21, 41, 61};
    constexpr int AwakeningsForLastSlot = 4;
    const int rarity = MainRowOf(call, character)["rarity"].asInt(); // ten per star
    const int slotsByLevel = rarity <= 10 ? 2 : rarity <= 30 ? 3 : 4;
    const auto open = std::count_if(LevelsThatOpenSlots, LevelsThatOpenSlots + slotsByLevel,
                                    [&](int level) { return level <= character["level"].asInt(); });
    const bool hasLastSlot = character["awakeningCount"].asInt() >= AwakeningsForLastSlot;
    return static_cast<int>(open) + (hasLastSlot ? 1 : 0);
}

int SkillSlotsOf(Call& call, const Json::Value& character) {
    constexpr int LevelsThatOpenSlots[] = {1, 11, 51, 71};
    const int rarity = MainRowOf(call, character)["rarity"].asInt(); // ten per star
    const int slots = rarity <= 20 ? 2 : rarity <= 40 ? 3 : 4;
    const auto open = std::count_if(LevelsThatOpenSlots, LevelsThatOpenSlots + slots,
                                    [&](int level) { return level <= character["level"].asInt(); });
    return static_cast<int>(open);
}

void RaiseLevel(Call& call, Json::Value& character, int levels) {
    const int newLevel = character["level"].asInt() + levels;
    if (levels < 0 || newLevel > MaxLevelOf(call, character)) throw Refusal(Status::OverMaxLevel);
    if (levels == 0) return;
    SpendGold(call,
              ApplyCampaigns(call, CampaignType::CharacterLevelUpGold, LevelUpGold(call, character, levels)));
    character["level"] = newLevel;
    character["exp"] = LevelRow(call, character, newLevel)["total_exp"];
    Count(call, PlayerAction::LevelsRaised, levels);
}

void Awaken(Call& call, Json::Value& character) {
    constexpr int MaxItemsInPrice = 8;
    const int newCount = character["awakeningCount"].asInt() + 1;
    if (newCount > LimitsOf(call, character)["awakening_limit_count"].asInt())
        throw Refusal(Status::OverMaxAwakeningCount);
    const Json::Value& price = AwakeningPrice(call, character, newCount);
    SpendGold(call,
              ApplyCampaigns(call, CampaignType::CharacterAwakeningGold, price["awakening_gold"].asInt()));
    for (int i = 1; i <= MaxItemsInPrice; ++i)
        if (const int itemId = price["awakening_item" + std::to_string(i)].asInt(); itemId > 0)
            SpendItem(call, itemId, price["awakening_item_count" + std::to_string(i)].asInt());
    character["awakeningCount"] = newCount;
    Count(call, PlayerAction::Awakening);
}

void GrowTo(Call& call, Json::Value& character, int level) {
    const int maxAwakenings = LimitsOf(call, character)["awakening_limit_count"].asInt();
    int awakenings = 0;
    character["awakeningCount"] = awakenings;
    while (awakenings < maxAwakenings && MaxLevelOf(call, character) < level)
        character["awakeningCount"] = ++awakenings; // raises the maximum level
    character["level"] = std::min(level, MaxLevelOf(call, character));
    character["exp"] = LevelRow(call, character, character["level"].asInt())["total_exp"];
}

void GainExperience(Call& call, Json::Value& character, int exp) {
    const int maxLevel = MaxLevelOf(call, character);
    int level = character["level"].asInt();
    if (level >= maxLevel) return;
    const auto expFor = [&](int reached) { return LevelRow(call, character, reached)["total_exp"].asInt(); };
    const int total = std::min(character["exp"].asInt() + exp, expFor(maxLevel));
    while (level < maxLevel && expFor(level + 1) <= total) ++level;
    character["level"] = level;
    character["exp"] = total;
}

void GainSkillExperience(Call& call, Json::Value& skill, int exp) {
    const Json::Value& curve = call.Master.Find("skill", "CharacterSpSkillMain", "special_skill_id",
                                                skill["masterId"])["special_skill_exp_type_group_id"];
    const int before = skill["exp"].asInt(), total = before + exp;
    int expOfLevel = 0;
    for (const Json::Value& row : call.Master.Table("skill", "CharacterSpSkillExpTypeGroup")) {
        if (row["special_skill_exp_type_group_id"] != curve) continue;
        expOfLevel = row["total_exp"].asInt();
        if (expOfLevel <= total) skill["level"] = row["special_skill_lv"];
    }
    const int maxExp = expOfLevel; // the rows go from the lowest level to the highest
    if (before >= maxExp) throw Refusal(Status::OverMaxLevel);
    skill["exp"] = std::min(total, maxExp);
}

void GainMastery(Call& call, const Json::Value& character, int points) {
    for (const Json::Value& worn : call.Player.Read("equipments")) {
        if (worn["characterCd"] != character["objectCd"]) continue;
        Json::Value& entry = ProficiencyFor(call, character["objectCd"], worn["masterId"]);
        entry["proficiency"] = entry["proficiency"].asInt() + points;

        const Json::Value& rarity = call.Master.Find("equipment", "EquipmentMain", "equipment_id",
                                                     worn["masterId"])["equipment_rarity"];
        const int needed = PointsToMaster(call, character, rarity);
        if (needed == 0 || entry["proficiency"].asInt() < needed) continue;
        entry["proficiency"] = needed; // or the game would show more than the total
        entry["isMastered"] = 1;
    }
}

} // namespace Server
