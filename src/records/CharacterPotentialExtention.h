#pragma once

#include "records/CharacterTypes.h"

#include <string>

namespace Core {

struct CharacterPotentialExtention {
    // One sign for each battle type; raises std::invalid_argument for a number that is none.
    static std::string ToStringFromEnum(CharacterPotential potential);
};

} // namespace Core
