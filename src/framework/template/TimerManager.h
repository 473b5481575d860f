#pragma once

// The game does not use this file yet.

#include "engine/ProgramWide.h"

#include <cstdint>

namespace Core {

// A clock in ticks that advances only when it is told to.
class TimerManager {
public:
    static TimerManager& Instance() {
        static Engine::ProgramWide<TimerManager> s_instance;
        return s_instance.Get();
    }

    int64_t GetCurrentTime() const { return curTime; }
    void SetCurrentTime(int64_t time) { curTime = time; }
    // Wraps around after the last tick.
    void AddTicks(int64_t ticks) {
        curTime = static_cast<int64_t>(static_cast<uint64_t>(curTime) + static_cast<uint64_t>(ticks));
    }

private:
    int64_t curTime = 0;
};

} // namespace Core
