#pragma once

#include <cstdint>
#include <string>

namespace CoreManager::Character {
struct UserCharacterModel;
}

namespace Gui::Barrack {

// The price of a character's levels or awakening, with running campaigns applied.
struct GrowthCost {
    using Character = CoreManager::Character::UserCharacterModel;

    int32_t Gold = 0;
    int32_t GoldWithoutCampaign = 0;

    static GrowthCost OfLevels(const Character& character, int32_t count);
    static GrowthCost OfAllLevels(const Character& character); // up to its cap
    static GrowthCost OfAwakening(const Character& character); // the next one; 0 if there is none

    GrowthCost& operator+=(const GrowthCost& other); // each character's price is rounded on its own

    bool IsAffordable() const;
    std::string ToString() const; // both prices during a campaign
    static std::string OwnedGoldToString();

private:
    bool m_isCampaign = false;
};

} // namespace Gui::Barrack
