#pragma once

#include <cstdint>

namespace Core {

enum class QuestCategory : int32_t {
    Normal = 101,
    Daily = 201,
    TimeLimit = 301,
    Event = 401,
};

} // namespace Core
