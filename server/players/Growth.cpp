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

int AtAwakening(Call& call, const Json::Value& character, const std::string& column) {
    return LimitsOf(call, character)[column + std::to_string(character["awakeningCount"].asInt())].asInt();
}

const Json::Value& LevelRow(Call& call, const Json::Value& character, int level) {
    const Json::Value& curve = MainRowOf(call, character)["exp_type_group_id"];
    for (const Json::Value& row : call.Master.Table("character", "CharacterExpTypeGroup"))
        if (row["exp_type_group_id"] == curve && row["level"].asInt() == level) return row;
    throw Refusal(Status::InvalidParameter);
}

// Computed in single precision, to match the price shown by the game.
int LevelUpGold(Call& call, const Json::Value& character, int levels) {
    const int first = character["level"].asInt();
    int gold = 0;
    for (int level = first; level < first + levels; ++level) {
        const Json::Value& row = LevelRow(call, character, level);
        const int earned = character["exp"].asInt() - row["total_exp"].asInt();
        const int next = row["next_level_exp"].asInt();
        const float missing = level == first && earned > 0 && next > 0
                                  ? 1 - static_cast<float>(earned) / static_cast<float>(next)
                                  : 1;
        gold += static_cast<int>(std::ceil(missing * static_cast<float>(row["need_gold"].asInt())));
    }
    return gold;
}

const Json::Value& AwakeningPrice(Call& call, const Json::Value& character, int count) {
    const Json::Value& group = MainRowOf(call, character)["awakening_group_id"];
    for (const Json::Value& row : call.Master.Table("character", "CharacterAwakeningGroup"))
        if (row["awakening_group_id"] == group && row["awakening_count"].asInt() == count) return row;
    throw Refusal(Status::OverMaxAwakeningCount);
}

} // namespace

const Json::Value& MainRowOf(Call& call, const Json::Value& character) {
    return call.Master.Find("character", "CharacterMain", "character_id", character["masterId"]);
}

int MaxLevelOf(Call& call, const Json::Value& character) {
    return AtAwakening(call, character, "max_level_");
}

int MaxLoyaltyOf(Call& call, const Json::Value& character) {
    return AtAwakening(call, character, "max_loyalty_");
}

int EquipmentSlotsOf(Call& call, const Json::Value& character) {
    constexpr int Levels[] = {1, 21, 41, 61};
    constexpr int Awakening = 4;
    const int rarity = MainRowOf(call, character)["rarity"].asInt();
    const int byLevel = rarity <= 10 ? 2 : rarity <= 30 ? 3 : 4;
    const auto open = std::count_if(Levels, Levels + byLevel,
                                    [&](int level) { return level <= character["level"].asInt(); });
    return static_cast<int>(open) + (character["awakeningCount"].asInt() >= Awakening ? 1 : 0);
}

int SkillSlotsOf(Call& call, const Json::Value& character) {
    constexpr int Levels[] = {1, 11, 51, 71};
    const int rarity = MainRowOf(call, character)["rarity"].asInt();
    const auto places = rarity <= 20 ? 2 : rarity <= 40 ? 3 : std::ssize(Levels);
    return static_cast<int>(std::count_if(Levels, Levels + places,
                                          [&](int level) { return level <= character["level"].asInt(); }));
}

void RaiseLevel(Call& call, Json::Value& character, int levels) {
    const int level = character["level"].asInt() + levels;
    if (levels < 0 || level > MaxLevelOf(call, character)) throw Refusal(Status::OverMaxLevel);
    if (levels == 0) return;
    SpendGold(call, ApplyCampaigns(call, Boost::CharacterLevelUpGold, LevelUpGold(call, character, levels)));
    character["level"] = level;
    character["exp"] = LevelRow(call, character, level)["total_exp"];
    Count(call, PlayerAction::LevelsRaised, levels);
}

void Awaken(Call& call, Json::Value& character) {
    const int next = character["awakeningCount"].asInt() + 1;
    if (next > LimitsOf(call, character)["awakening_limit_count"].asInt())
        throw Refusal(Status::OverMaxAwakeningCount);
    const Json::Value& price = AwakeningPrice(call, character, next);
    SpendGold(call, ApplyCampaigns(call, Boost::CharacterAwakeningGold, price["awakening_gold"].asInt()));
    for (int place = 1; place <= 8; ++place)
        if (const int item = price["awakening_item" + std::to_string(place)].asInt(); item > 0)
            SpendItem(call, item, price["awakening_item_count" + std::to_string(place)].asInt());
    character["awakeningCount"] = next;
    Count(call, PlayerAction::Awakening);
}

void GrowTo(Call& call, Json::Value& character, int level) {
    const int mostAwakenings = LimitsOf(call, character)["awakening_limit_count"].asInt();
    int count = 0;
    for (character["awakeningCount"] = 0; count < mostAwakenings && MaxLevelOf(call, character) < level;)
        character["awakeningCount"] = ++count;
    character["level"] = std::min(level, MaxLevelOf(call, character));
    character["exp"] = LevelRow(call, character, character["level"].asInt())["total_exp"];
}

void GainExperience(Call& call, Json::Value& character, int exp) {
    const int cap = MaxLevelOf(call, character);
    int level = character["level"].asInt();
    if (level >= cap) return;
    const int total =
        std::min(character["exp"].asInt() + exp, LevelRow(call, character, cap)["total_exp"].asInt());
    while (level < cap && LevelRow(call, character, level + 1)["total_exp"].asInt() <= total) ++level;
    character["level"] = level;
    character["exp"] = total;
}

void GainSkillExperience(Call& call, Json::Value& skill, int exp) {
    const Json::Value& curve = call.Master.Find("skill", "CharacterSpSkillMain", "special_skill_id",
                                                skill["masterId"])["special_skill_exp_type_group_id"];
    const int before = skill["exp"].asInt(), total = before + exp;
    int highest = 0;
    for (const Json::Value& row : call.Master.Table("skill", "CharacterSpSkillExpTypeGroup")) {
        if (row["special_skill_exp_type_group_id"] != curve) continue;
        highest = row["total_exp"].asInt();
        if (highest <= total) skill["level"] = row["special_skill_lv"];
    }
    if (before >= highest) throw Refusal(Status::OverMaxLevel);
    skill["exp"] = std::min(total, highest);
}

void GainMastery(Call& call, const Json::Value& character, int points) {
    for (const Json::Value& worn : call.Player.Read("equipments")) {
        if (worn["characterCd"] != character["objectCd"]) continue;
        Json::Value& known = call.Player.Change("proficiencies");
        auto entry = std::ranges::find_if(known, [&](const Json::Value& proficiency) {
            return proficiency["characterCd"] == character["objectCd"] &&
                   proficiency["equipmentId"] == worn["masterId"];
        });
        if (entry == known.end()) {
            Json::Value proficiency;
            proficiency["characterCd"] = character["objectCd"];
            proficiency["equipmentId"] = worn["masterId"];
            known.append(proficiency);
            entry = std::prev(known.end());
        }
        (*entry)["proficiency"] = (*entry)["proficiency"].asInt() + points;
        const Json::Value& rarity = call.Master.Find("equipment", "EquipmentMain", "equipment_id",
                                                     worn["masterId"])["equipment_rarity"];
        const Json::Value& mastery =
            call.Master.Find("character", "CharacterEquipmentExpGroup", "master_exp_type_id", rarity);
        if (!mastery || (*entry)["proficiency"] < mastery["total_exp"]) continue;
        (*entry)["proficiency"] = mastery["total_exp"]; // or the game would show more than the total
        (*entry)["isMastered"] = 1;
    }
}

} // namespace Server
