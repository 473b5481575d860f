#pragma once

#include <cstdint>

namespace Core {

constexpr int32_t RarityPerStar = 10;

enum class Rarity : int32_t {
    NON = 0,
    R1 = 10,
    R2 = 20,
    R3 = 30,
    R4 = 40,
    R5 = 50,
    R6 = 60,
};

// Some records hold a rarity as a number.
constexpr int32_t StarsOf(int32_t rarity) {
    return rarity / RarityPerStar;
}
constexpr int32_t StarsOf(Rarity rarity) {
    return StarsOf(static_cast<int32_t>(rarity));
}

} // namespace Core
