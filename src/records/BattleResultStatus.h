#pragma once

#include <cstdint>

namespace Core {

// How a battle ended, as reported to the server.
enum class BattleResultStatus : int32_t {
    WIN = 1,
    LOSE = 2,
    SKIP = 3, // cleared by ticket, without a fight
    RETIRE = 4,
    UNSPECIFIED = 99, // not over yet
};

} // namespace Core
