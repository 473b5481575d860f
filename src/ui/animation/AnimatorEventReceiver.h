#pragma once

#include "engine/animation/Animator.h"
#include "framework/EventRegister.h"

#include <functional>
#include <string>

namespace Gui::Utils {

// Calls back when the animator on the same object enters or leaves a state. An empty name matches every
// state; such callbacks run first.
class AnimatorEventReceiver : public Engine::Component, public Engine::AnimatorListener {
    COMPONENT(AnimatorEventReceiver)
public:
    using Callback = std::function<void()>;
    using Owner = Engine::Ref<Engine::Object>;

    Engine::Animator& GetAnimator() const { return *Host().GetComponent<Engine::Animator>(); }

    // Disposing of the subscription removes the callback.
    Engine::Subscription AddEnterEvent(const std::string& stateName, bool isOneShot, Owner owner,
                                       Callback callback) {
        return m_enterEvents.Regist(stateName, isOneShot, owner, std::move(callback));
    }
    Engine::Subscription AddExitEvent(const std::string& stateName, bool isOneShot, Owner owner,
                                      Callback callback) {
        return m_exitEvents.Regist(stateName, isOneShot, owner, std::move(callback));
    }
    void ClearEnterEvent(const std::string& stateName) { m_enterEvents.Clear(stateName); }
    void ClearExitEvent(const std::string& stateName) { m_exitEvents.Clear(stateName); }
    void ClearAllEnterEvent() { m_enterEvents.ClearAll(); }
    void ClearAllExitEvent() { m_exitEvents.ClearAll(); }

    void OnStateEnter(Engine::Animator&, const std::string& state) override {
        RunActions(m_enterEvents, state);
    }
    void OnStateExit(Engine::Animator&, const std::string& state) override {
        RunActions(m_exitEvents, state);
    }

private:
    using Events = EventRegister<std::string>;

    static void RunActions(Events& events, const std::string& state) {
        events.OnAction("");
        events.OnAction(state);
    }

    Events m_enterEvents, m_exitEvents;
};

} // namespace Gui::Utils
