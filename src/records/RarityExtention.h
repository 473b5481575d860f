#pragma once

#include "records/Rarity.h"

#include <stdexcept>

namespace Core {

// The frame around a character's picture.
enum class RarityFrame : int32_t { Non = 0, Blue = 1, Bronze = 2, Silver = 3, Gold = 4, Rainbow = 5 };

// Both functions throw std::invalid_argument for an unknown rarity.
struct RarityExtention {
    static int32_t ToNumberConvert(Rarity rarity) { // how many stars
        const auto number = static_cast<int32_t>(rarity);
        if (number < 0 || number > 60 || number % RarityPerStar != 0)
            throw std::invalid_argument("no such rarity");
        return StarsOf(rarity);
    }
    static RarityFrame GetRarityFrame(Rarity rarity) {
        // By the number of stars, from 0 to 6.
        constexpr RarityFrame frames[] = {RarityFrame::Non,    RarityFrame::Blue,   RarityFrame::Blue,
                                          RarityFrame::Bronze, RarityFrame::Silver, RarityFrame::Gold,
                                          RarityFrame::Rainbow};
        return frames[ToNumberConvert(rarity)];
    }
};

} // namespace Core
