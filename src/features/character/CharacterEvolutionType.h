#pragma once

#include "features/character/records/CharacterConstants.h"

namespace CoreManager::Character {

// The first EVOLUTION_MAX_COUNT awakenings are called promotions; their type is NORMAL.
enum class CharacterEvolutionType : int32_t { NORMAL = 1, AWAKENING = 2 };

struct CharacterEvolutionTypeExtention {
    static constexpr CharacterEvolutionType GetType(int32_t awakeningCount) {
        return awakeningCount <= CharacterConstants::EVOLUTION_MAX_COUNT ? CharacterEvolutionType::NORMAL
                                                                         : CharacterEvolutionType::AWAKENING;
    }
};

} // namespace CoreManager::Character
