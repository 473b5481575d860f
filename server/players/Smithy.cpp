#include "server/players/Smithy.h"

#include "server/calls/Call.h"
#include "server/players/Campaigns.h"
#include "server/players/Town.h"

#include <algorithm>

namespace Server {

namespace {

constexpr int SmithyType = 3;
constexpr int UsualGreatSuccessChance = 50; // that a new piece comes enhanced, in thousandths

const Json::Value& PricesOf(Call& call, const Json::Value& piece) {
    return call.Master.Find("equipment", "EquipmentBaseValue", "equipment_rarity",
                            EquipmentRowOf(call, piece)["equipment_rarity"]);
}

// Buildings have the same effects for each battle type, numbered ten apart: 1011, 1021 ... 1061.
int FacilityEffectOnCrafting(Call& call, const Json::Value& recipe, int effectForFirstType) {
    const Json::Value& equipment =
        call.Master.Find("equipment", "EquipmentMain", "equipment_id", recipe["equipment_id"]);
    return FacilityEffect(call, effectForFirstType + 10 * (equipment["battle_unit_type"].asInt() - 1));
}

} // namespace

const Json::Value& EquipmentRowOf(Call& call, const Json::Value& piece) {
    return call.Master.Find("equipment", "EquipmentMain", "equipment_id", piece["masterId"]);
}

int CraftsAtATime(Call& call) {
    for (const Json::Value& facility : call.Player.Read("facilities")) {
        const Json::Value& main = call.Master.Find("town", "Facility", "facility_id", facility["facilityId"]);
        if (main["type"].asInt() != SmithyType) continue;
        const Json::Value& bounds =
            call.Master.Find("town", "FacilityLevelStatus", "level_effect_type", main["level_effect_type"]);
        // Texts, because other buildings have lists in these columns.
        const int least = std::atoi(bounds["value_min"].asString().c_str());
        const int most = std::atoi(bounds["value_max"].asString().c_str());
        return std::clamp(facility["level"].asInt(), least, std::max(least, most));
    }
    return 1;
}

int CraftingGold(Call& call, const Json::Value& recipe) {
    const int discount = FacilityEffectOnCrafting(call, recipe, /*effectForFirstType=*/1012);
    return ApplyCampaigns(call, CampaignType::EquipmentCreateGold,
                          std::max(recipe["make_cost"].asInt() - discount, 0));
}

int CraftingSeconds(Call& call, const Json::Value& recipe) {
    return ApplyCampaigns(call, CampaignType::EquipmentCreateTime, recipe["make_seconds"].asInt());
}

int GreatSuccessChance(Call& call, const Json::Value& recipe) {
    const int bonus = FacilityEffectOnCrafting(call, recipe, /*effectForFirstType=*/1011);
    return ApplyCampaigns(call, CampaignType::EquipmentCreateRate, UsualGreatSuccessChance + bonus);
}

int GemsToFinish(Call& call, const Json::Value& slot) {
    const int64_t left = ServerClock::ReadDate(slot["createCompleteDate"].asString()) - call.Clock.Now();
    const int perGem = std::max(call.Config(UserConfig::CraftingSecondsPerGem), 1);
    return left > 0 ? static_cast<int>((left + perGem - 1) / perGem) : 0;
}

int EnhancingGold(Call& call, const Json::Value& piece, int steps) {
    const Json::Value& prices = PricesOf(call, piece);
    const int current = piece["awakeningCount"].asInt();
    int gold = prices["enhance_base_gold"].asInt();
    for (int count = current; count < current + steps; ++count)
        gold += count * prices["enhance_increase_gold"].asInt();
    return ApplyCampaigns(call, CampaignType::EquipmentFortifyGold, gold);
}

int SellingGold(Call& call, const Json::Value& piece) {
    const Json::Value& prices = PricesOf(call, piece);
    return prices["sell_base_gold"].asInt() +
           prices["sell_increase_gold"].asInt() * piece["awakeningCount"].asInt();
}

} // namespace Server
