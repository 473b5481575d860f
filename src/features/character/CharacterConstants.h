#pragma once

#include "records/Rarity.h"

#include <cstdint>
#include <span>

namespace CoreManager::Character {

// How many places for special skills and equipment a character has by its rarity, and when each of them
// opens. Other numbers than those of the six rarities have no places.
struct CharacterConstants {
    static constexpr int32_t EVOLUTION_MAX_COUNT = 3;

    using Places = std::span<const int32_t>;
    static Places SkillFrameReleaseLevel(Core::Rarity rarity);
    static Places EquipFrameReleaseLevel(Core::Rarity rarity);
    static Places EquipFrameReleaseAwakeningCount(Core::Rarity rarity);

    // The rarity that the first to sixth star stands for.
    static Core::Rarity GetRarityByStartCount(int32_t star);
};

} // namespace CoreManager::Character
