#pragma once

#include <cstdint>

namespace Core {

enum class QuestDifficulty : int32_t {
    Normal = 1,
    Hard = 2,
    VeryHard = 3,
    Extra = 4,
};

} // namespace Core
