#pragma once

#include <cstdint>
#include <string>

namespace Gui {

// Labels for a price in silver (gold in the code), and for the silver that the player has.
struct GoldLabels {
    static std::string Cost(int32_t cost);
    static std::string Cost(int32_t costWithoutCampaign, int32_t cost); // during a campaign
    static std::string OwnedGold(int32_t gold);
};

} // namespace Gui
