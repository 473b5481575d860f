#pragma once

#include "engine/Event.h"

#include <functional>

namespace Engine {

class Component;

// Calls that come later. All end with their owner; but for EveryWhileActive they go on while it is hidden.
class Timers {
public:
    // Real time. The first tick, number 0, comes one period after the start; at most one comes a frame, and
    // the rhythm is kept.
    static Subscription Every(Ref<Object> owner, float seconds, std::function<void(int64_t tick)> call);
    static Subscription Once(Ref<Object> owner, float seconds, std::function<void()> call);

    // Rests while the component is disabled or hidden, and calls as soon as it is back.
    static Subscription EveryWhileActive(Component& owner, float seconds,
                                         std::function<void(int64_t tick)> call);

    // Game time; an interval of 0 calls once, one below a frame once a frame.
    static Subscription InGameTime(Ref<Object> owner, float delay, float interval,
                                   std::function<void()> call);
    static void CancelInGameTimeOf(const Object& owner);

    static void CallDue();
};

} // namespace Engine
