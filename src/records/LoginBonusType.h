#pragma once

#include <cstdint>

namespace Core {

enum class LoginBonusType : int32_t {
    MONTHLY = 1,
    LIMITED = 2,
    COMEBACK = 3,
    CAMPAIGN = 4,
    SPECIAL = 5,
};

} // namespace Core
