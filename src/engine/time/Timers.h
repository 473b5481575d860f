#pragma once

#include "engine/Event.h"

#include <functional>

namespace Engine {

class Component;

// Delayed and repeated calls. All end with their owner; only EveryWhileActive pauses while it is hidden.
class Timers {
public:
    // In real time. The first tick, number 0, comes one period after the start. There is at most one tick per
    // frame; late ones are caught up in the next frames.
    static Subscription Every(Ref<Object> owner, float seconds, std::function<void(int64_t tick)> call);
    static Subscription Once(Ref<Object> owner, float seconds, std::function<void()> call);

    // Pauses while the component is disabled or hidden, and calls as soon as it is active again.
    static Subscription EveryWhileActive(Component& owner, float seconds,
                                         std::function<void(int64_t tick)> call);

    // In game time. An interval of 0 calls once; one shorter than a frame calls every frame.
    static Subscription InGameTime(Ref<Object> owner, float delay, float interval,
                                   std::function<void()> call);
    static void CancelInGameTimeOf(const Object& owner);

    static void CallDue();
};

} // namespace Engine
