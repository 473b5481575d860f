#pragma once

#include "records/Rarity.h"

#include <cstdint>
#include <span>

namespace CoreManager::Character {

// How many slots for special skills and equipment a character of each rarity has, and what unlocks each slot.
// Values other than the six rarities have no slots.
struct CharacterConstants {
    static constexpr int32_t EVOLUTION_MAX_COUNT = 3;

    using SlotThresholds = std::span<const int32_t>;
    static SlotThresholds SkillFrameReleaseLevel(Core::Rarity rarity);
    static SlotThresholds EquipFrameReleaseLevel(Core::Rarity rarity);
    static SlotThresholds EquipFrameReleaseAwakeningCount(Core::Rarity rarity);

    // Returns the rarity for 1 to 6 stars.
    static Core::Rarity GetRarityByStartCount(int32_t star);
};

} // namespace CoreManager::Character
