#include "server/players/Lineup.h"

#include "server/master/MasterData.h"
#include "server/players/Dice.h"
#include "server/players/ItemKind.h"

#include <stdexcept>

namespace Server {

int RarityOf(MasterData& master, int itemKind, int id) {
    const Json::Value& rarity =
        itemKind == Character ? master.Find("character", "CharacterMain", "character_id", id)["rarity"]
        : itemKind == Equipment
            ? master.Find("equipment", "EquipmentMain", "equipment_id", id)["equipment_rarity"]
            : master.Find("item", "ItemMain", "item_id", id)["rarity"];
    return rarity.asInt();
}

Lineup::Lineup(MasterData& master, int id) {
    for (const Json::Value& row : master.Table("gacha", "GachaRate"))
        if (row["lineupId"].asInt() == id) m_rates[row["rarity"].asInt()] = row["rate"].asInt();
    for (const Json::Value& row : master.Table("gacha", "GachaLineup")) {
        if (row["lineupId"].asInt() != id) continue;
        const int kind = row["itemKind"].asInt(), thing = row["itemId"].asInt();
        m_things.push_back(
            {kind, thing, RarityOf(master, kind, thing), row["weight"].asInt(), row["lineupType"].asInt()});
    }
}

int Lineup::Total(int least) const {
    int total = 0;
    for (const auto& [rarity, rate] : m_rates)
        if (rarity >= least) total += rate;
    return total;
}

int Lineup::WeightOf(int rarity) const {
    int weight = 0;
    for (const Thing& thing : m_things)
        if (thing.Rarity == rarity) weight += thing.Weight;
    return weight;
}

int Lineup::RateOf(int rarity) const {
    const auto rate = m_rates.find(rarity);
    return rate == m_rates.end() ? 0 : rate->second;
}

double Lineup::PercentOf(int rarity, int least) const {
    return rarity < least ? 0 : RateOf(rarity) * 100.0 / Total(least);
}

double Lineup::PercentOf(const Thing& thing) const {
    const auto rate = m_rates.find(thing.Rarity);
    return rate == m_rates.end() ? 0 : rate->second * 0.1 * thing.Weight / WeightOf(thing.Rarity);
}

const Lineup::Thing& Lineup::Draw(int least) const {
    int place = Roll(1, Total(least));
    for (const auto& [rarity, rate] : m_rates) {
        if (rarity < least) continue;
        place -= rate;
        if (place > 0) continue;
        int weight = Roll(1, WeightOf(rarity));
        for (const Thing& thing : m_things)
            if (thing.Rarity == rarity && (weight -= thing.Weight) <= 0) return thing;
    }
    throw std::logic_error("the lineup has no rates");
}

} // namespace Server
