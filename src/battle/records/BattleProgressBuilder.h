#pragma once

#include "records/DropType.h"

namespace Gui::Battle {

// Counts the item boxes dropped in a battle so far.
struct BattleProgressBuilder {
    int32_t drop{};
    int32_t rareDrop{};
    int32_t highRareDrop{};

    void Count(Core::DropType box) {
        if (box == Core::DropType::NORMAL) ++drop;
        if (box == Core::DropType::SILVER) ++rareDrop;
        if (box == Core::DropType::GOLD) ++highRareDrop;
    }
};

} // namespace Gui::Battle
