#include "server/players/Lineup.h"

#include "server/master/MasterData.h"
#include "server/players/Dice.h"
#include "server/players/ItemKind.h"

#include <stdexcept>

namespace Server {

int RarityOf(MasterData& master, int itemKind, int id) {
    switch (itemKind) {
    case Character:
        return master.Find("character", "CharacterMain", "character_id", id)["rarity"].asInt();
    case Equipment:
        return master.Find("equipment", "EquipmentMain", "equipment_id", id)["equipment_rarity"].asInt();
    default:
        return master.Find("item", "ItemMain", "item_id", id)["rarity"].asInt();
    }
}

Lineup::Lineup(MasterData& master, int id) {
    for (const Json::Value& row : master.Table("gacha", "GachaRate"))
        if (row["lineupId"].asInt() == id) m_rates[row["rarity"].asInt()] = row["rate"].asInt();
    for (const Json::Value& row : master.Table("gacha", "GachaLineup")) {
        if (row["lineupId"].asInt() != id) continue;
        const int kind = row["itemKind"].asInt(), itemId = row["itemId"].asInt();
        m_prizes.push_back({.Kind = kind,
                            .Id = itemId,
                            .Rarity = RarityOf(master, kind, itemId),
                            .Weight = row["weight"].asInt(),
                            .Mark = row["lineupType"].asInt()});
    }
}

int Lineup::TotalRate(int least) const {
    int total = 0;
    for (const auto& [rarity, rate] : m_rates)
        if (rarity >= least) total += rate;
    return total;
}

int Lineup::WeightOf(int rarity) const {
    int weight = 0;
    for (const Prize& prize : m_prizes)
        if (prize.Rarity == rarity) weight += prize.Weight;
    return weight;
}

int Lineup::RateOf(int rarity) const {
    const auto rate = m_rates.find(rarity);
    return rate == m_rates.end() ? 0 : rate->second;
}

double Lineup::PercentOf(int rarity, int least) const {
    return rarity < least ? 0 : RateOf(rarity) * 100.0 / TotalRate(least);
}

double Lineup::PercentOf(const Prize& prize) const {
    const auto rate = m_rates.find(prize.Rarity);
    if (rate == m_rates.end()) return 0;
    const double percentOfRarity = rate->second * 0.1; // the rates are in thousandths
    return percentOfRarity * prize.Weight / WeightOf(prize.Rarity);
}

// Draws a rarity first, then one of its prizes.
const Lineup::Prize& Lineup::Draw(int least) const {
    int rateLeft = Roll(1, TotalRate(least));
    for (const auto& [rarity, rate] : m_rates) {
        if (rarity < least) continue;
        rateLeft -= rate;
        if (rateLeft > 0) continue;
        int weightLeft = Roll(1, WeightOf(rarity));
        for (const Prize& prize : m_prizes) {
            if (prize.Rarity != rarity) continue;
            weightLeft -= prize.Weight;
            if (weightLeft <= 0) return prize;
        }
    }
    throw std::logic_error("the lineup has no rates");
}

} // namespace Server
