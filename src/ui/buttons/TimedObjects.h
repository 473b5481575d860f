#pragma once

// The game does not use this file yet.

#include "engine/stage/Component.h"

namespace Gui {

// These two destroy or hide their object some game time after it was shown. Hiding it and showing it again
// restarts the timer.
class DestroyObject : public Engine::Component {
    COMPONENT(DestroyObject)
public:
    void OnEnabled() override { StartRoutine(DestroyLater(this, m_destroyDelayTime)); }

private:
    static Engine::Routine DestroyLater(Engine::Ref<DestroyObject> self, float seconds);
    float m_destroyDelayTime = 0;
};

class DisableObjectUtils : public Engine::Component {
    COMPONENT(DisableObjectUtils)
public:
    void OnEnabled() override { StartRoutine(HideLater(this, m_delayTime)); }

private:
    static Engine::Routine HideLater(Engine::Ref<DisableObjectUtils> self, float seconds);
    float m_delayTime = 2.5f;
};

} // namespace Gui
