#pragma once

#include <cstdint>

namespace CoreManager::Deck {

struct BarrackConfig {
    static constexpr int32_t DeckMemberCount = 5;

    // Returns the class of a deck by its power, from "F" to "SS". The class's picture has the same name.
    static const char* GetDeckTotalPowerClassType(int32_t totalPower) {
        constexpr struct {
            int32_t From;
            const char* Name;
        } classes[] = {{99999, "SS"}, {88888, "S"}, {10000, "A"}, {8000, "B"},
                       {5000, "C"},   {3000, "D"},  {2000, "E"}};
        for (const auto& entry : classes)
            if (totalPower >= entry.From) return entry.Name;
        return "F";
    }
};

} // namespace CoreManager::Deck
