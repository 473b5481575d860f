#pragma once

#include <cstdint>

namespace Core {

// Where a battle is fought, and where a character fights best.
enum class QuestBattleFieldType : int32_t {
    INVALID = 0,
    NONE = 1,
    GROUND = 2,
    SKY = 3,
};

} // namespace Core
