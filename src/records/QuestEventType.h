#pragma once

#include <cstdint>

namespace Core {

enum class QuestEventType : int32_t {
    NORMAL_EVENT = 0,
    BOSS_EVENT = 1,
};

} // namespace Core
