#pragma once

#include "engine/time/Routine.h"

#include <functional>
#include <memory>

namespace Core {

// Lets a routine wait for an operation that reports its end through a callback:
//
//     co_await Core::Finished([&](auto done) { camera.ZoomInTween(place, done); });
inline Engine::Wait Finished(const std::function<void(std::function<void()> done)>& start) {
    const auto isOver = std::make_shared<bool>(false);
    start([isOver] { *isOver = true; });
    return Engine::Until([isOver] { return *isOver; });
}

} // namespace Core
