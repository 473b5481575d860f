#pragma once

// The game does not use this file yet.

#include "engine/animation/Animator.h"

#include <functional>
#include <string>

namespace Gui {

// Watches one state of the animator on the same object. Each callback runs only once.
class CommonStateMachineBehaviour : public Engine::Component, public Engine::AnimatorListener {
    COMPONENT(CommonStateMachineBehaviour)
public:
    using Callback = std::function<void()>;

    void PlayState(const std::string& stateName, Engine::Animator& animator, Callback enter = {},
                   Callback exit = {}) {
        RegisterCallbacks(stateName, std::move(enter), std::move(exit));
        animator.Play(stateName);
    }
    void TriggerState(const std::string& stateName, Engine::Animator& animator, Callback enter = {},
                      Callback exit = {}) {
        RegisterCallbacks(stateName, std::move(enter), std::move(exit));
        animator.SetTrigger(stateName);
    }
    void RegisterCallbacks(const std::string& stateName, Callback enter, Callback exit);

    void OnStateEnter(Engine::Animator&, const std::string& state) override { Run(m_stateEnter, state); }
    void OnStateExit(Engine::Animator&, const std::string& state) override { Run(m_stateExit, state); }

private:
    void Run(Callback& callback, const std::string& state);

    std::string m_stateName;
    Callback m_stateEnter, m_stateExit;
};

} // namespace Gui
