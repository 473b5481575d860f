#pragma once

#include <cstdint>
#include <string>

namespace Gui {

// What something costs in coins, and what the player has.
struct GoldLabels {
    static std::string Cost(int32_t cost);
    static std::string Cost(int32_t costWithoutCampaign, int32_t cost); // while a campaign changes it
    static std::string Purse(int32_t gold);
};

} // namespace Gui
