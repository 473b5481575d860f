#pragma once

#include "engine/time/Timers.h"

#include <utility>

namespace Core {

// Wraps a callback that waits for an asset, so that it runs after ten seconds at the latest: a server may
// accept a request and never reply. The asset may still arrive later.
inline std::function<void()> WithTimeout(Engine::Ref<Engine::Object> owner, std::function<void()> goOn) {
    constexpr float MaxWait = 10;
    const auto awaited = std::make_shared<std::function<void()>>(std::move(goOn));
    const auto once = [owner, awaited] { // the first call also frees its captures, such as an InputLock
        if (const std::function<void()> call = std::exchange(*awaited, {}); call && owner) call();
    };
    Engine::Timers::Once(owner, MaxWait, once);
    return once;
}

} // namespace Core
