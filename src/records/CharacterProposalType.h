#pragma once

#include <cstdint>

namespace Core {

// What a character proposes to the player.
enum class CharacterProposalType : int32_t {
    EquipmentDesign = 1,
    Facility = 2,
    Skill = 3,
};

} // namespace Core
