#pragma once

#include <map>
#include <vector>

namespace Server {

class MasterData;

int RarityOf(MasterData& master, int itemKind, int id); // ten for each star

// What a gacha can bring. The rates that the game shows are those by which the server draws: both come from
// here.
class Lineup {
public:
    struct Thing {
        int Kind, Id; // as items have them
        int Rarity;   // ten for each star
        int Weight;   // against the others of its rarity
        int Mark;     // as the game's records have it
    };

    Lineup(MasterData& master, int id);

    const std::vector<Thing>& Things() const { return m_things; }
    int RateOf(int rarity) const;                  // in thousandths
    double PercentOf(int rarity, int least) const; // of what has at least so many stars
    double PercentOf(const Thing& thing) const;

    const Thing& Draw(int least = 0) const;

private:
    int Total(int least) const;
    int WeightOf(int rarity) const;

    std::vector<Thing> m_things;
    std::map<int, int> m_rates; // by rarity
};

} // namespace Server
