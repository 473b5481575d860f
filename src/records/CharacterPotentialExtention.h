#pragma once

#include "records/CharacterTypes.h"

#include <stdexcept>
#include <string>

namespace Core {

struct CharacterPotentialExtention {
    // One sign for each battle type; raises std::invalid_argument for a number that is none.
    static std::string ToStringFromEnum(CharacterPotential potential) {
        constexpr const char* labels[] = {"体", "速", "力", "技", "心", "知"};
        const auto index = static_cast<size_t>(static_cast<int32_t>(potential) - 1);
        if (index >= std::size(labels)) throw std::invalid_argument("no such battle type");
        return labels[index];
    }
};

} // namespace Core
