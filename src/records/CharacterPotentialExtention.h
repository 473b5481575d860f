#pragma once

#include "records/CharacterTypes.h"

#include <string>

namespace Core {

struct CharacterPotentialExtention {
    // Returns the label of a battle type. Throws std::invalid_argument for an unknown one.
    static std::string ToStringFromEnum(CharacterPotential potential);
};

} // namespace Core
