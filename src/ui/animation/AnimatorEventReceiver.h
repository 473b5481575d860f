#pragma once

#include "engine/animation/Animator.h"
#include "framework/EventRegister.h"

#include <functional>
#include <string>

namespace Gui::Utils {

// Calls back when the animator beside it enters or leaves a state. An empty name stands for any state; those
// are called first.
class AnimatorEventReceiver : public Engine::Component, public Engine::AnimatorListener {
    COMPONENT(AnimatorEventReceiver)
public:
    using Events = EventRegister<std::string>;

    Engine::Animator& GetAnimator() const { return *Host().GetComponent<Engine::Animator>(); }
    Events& EnterEvents() { return m_enterEvents; }
    Events& ExitEvents() { return m_exitEvents; }

    void OnStateEnter(Engine::Animator&, const std::string& state) override { Tell(m_enterEvents, state); }
    void OnStateExit(Engine::Animator&, const std::string& state) override { Tell(m_exitEvents, state); }

private:
    static void Tell(Events& events, const std::string& state) {
        events.OnAction("");
        events.OnAction(state);
    }

    Events m_enterEvents, m_exitEvents;
};

} // namespace Gui::Utils
