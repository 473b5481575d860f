#pragma once

// The game does not use this file yet.

#include "engine/stage/Component.h"

#include <string>

namespace Gui::Utils {

// The functions that the clips of the scouting and building animations call by name. They act on the animator
// of the same object.
class AnimationEvent : public Engine::Component {
    COMPONENT(AnimationEvent)
public:
    void StateChange(int32_t state);
    void SetTrigger();
    void setBoolTrue(const std::string& name);
    void setBoolFalse(const std::string& name);

    void Close(); // does nothing before the last animation
    void Skip();

    void StartAnimation() { m_count = 0; }
    void GetGachaAnimationData();     // requests the data from the scouting view or else the building view
    void GetBaseGachaAnimationData(); // requests it from the building view only

    void RaretyReset();
    void blinkAnimation();

private:
    bool RequestDataFrom(const char* view); // false if no scene has that view
    static Engine::Routine blinkWait(Engine::Ref<AnimationEvent> self, float seconds);

    int32_t m_count = 0; // steps shown so far
};

} // namespace Gui::Utils
