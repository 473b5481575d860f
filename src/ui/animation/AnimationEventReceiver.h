#pragma once

#include "engine/stage/Component.h"

#include <functional>
#include <string>

namespace Gui {

// Forwards the calls of an animation clip to callbacks.
class AnimationEventReceiver : public Engine::Component {
    COMPONENT(AnimationEventReceiver)
public:
    std::function<void()> OnEvent;
    std::function<void(int32_t)> OnIntEvent;
    std::function<void(const std::string&)> OnStringEvent;

    void InvokeEvent() {
        if (const auto call = OnEvent) call();
    }
    void InvokeIntEvent(int32_t number) {
        if (const auto call = OnIntEvent) call(number);
    }
    void InvokeStringEvent(const std::string& text) {
        if (const auto call = OnStringEvent) call(text);
    }
};

} // namespace Gui
