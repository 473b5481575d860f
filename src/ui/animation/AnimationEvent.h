#pragma once

#include "engine/stage/Component.h"

#include <string>

namespace Gui::Utils {

// What the clips of the summoning and building animations call by name. The animator on the same object is
// meant.
class AnimationEvent : public Engine::Component {
    COMPONENT(AnimationEvent)
public:
    void StateChange(int32_t state);
    void SetTrigger();
    void setBoolTrue(const std::string& name);
    void setBoolFalse(const std::string& name);

    void Close(); // once the last animation has been reached
    void Skip();

    void StartAnimation() { m_count = 0; }
    void GetGachaAnimationData();     // from the summoning, else from the building
    void GetBaseGachaAnimationData(); // from the building

    void RaretyReset();
    void blinkAnimation();

private:
    bool Ask(const char* view);
    static Engine::Routine blinkWait(Engine::Ref<AnimationEvent> self, float seconds);

    int32_t m_count = 0; // of the steps that were shown
};

} // namespace Gui::Utils
