#pragma once

#include "engine/time/Timers.h"

#include <utility>

namespace Core {

// For who waits until a picture has come: what to call then. Ten seconds later he goes on all the same, since
// a server may take the question and never answer. The picture may still come.
inline std::function<void()> Patiently(Engine::Ref<Engine::Object> owner, std::function<void()> goOn) {
    constexpr float LongestWait = 10;
    const auto awaited = std::make_shared<std::function<void()>>(std::move(goOn));
    const auto once = [owner, awaited] { // what it holds, such as the touches, is free with the first call
        if (const std::function<void()> call = std::exchange(*awaited, {}); call && owner) call();
    };
    Engine::Timers::Once(owner, LongestWait, once);
    return once;
}

} // namespace Core
