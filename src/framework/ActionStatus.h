#pragma once

// The game does not use this file yet.

#include <cstdint>

namespace Core {

enum class ActionStatus : int32_t {
    RUNNING = 0,
    PAUSE = 1,
    COMPLETED = 2,
    COMPLETED_NOT_CHECKED = 3,
    OCCURED_ERROR = 4,
};

struct ActionStatusExtension {
    static bool IsCompleted(ActionStatus status) {
        return status == ActionStatus::COMPLETED || status == ActionStatus::COMPLETED_NOT_CHECKED;
    }
};

} // namespace Core
