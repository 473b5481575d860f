#pragma once

#include <map>
#include <vector>

namespace Server {

class MasterData;

int RarityOf(MasterData& master, int itemKind, int id); // ten per star: 50 means ★5

// The possible results of a gacha. Both the rates shown to the player and the actual draws come from here.
class Lineup {
public:
    struct Prize {
        int Kind, Id; // an ItemKind and an item id
        int Rarity;   // ten per star
        int Weight;   // relative to others of the same rarity
        int Mark;     // "lineupType" in the game's records
    };

    Lineup(MasterData& master, int id);

    const std::vector<Prize>& Prizes() const { return m_prizes; }
    int RateOf(int rarity) const;                  // in thousandths
    double PercentOf(int rarity, int least) const; // its share of the results with rarity >= least
    double PercentOf(const Prize& prize) const;

    const Prize& Draw(int least = 0) const;

private:
    int TotalRate(int least) const; // of all rarities >= least
    int WeightOf(int rarity) const;

    std::vector<Prize> m_prizes;
    std::map<int, int> m_rates; // by rarity
};

} // namespace Server
