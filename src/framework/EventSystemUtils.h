#pragma once

#include "engine/Event.h"
#include "engine/stage/Scenes.h"
#include "framework/SimpleSingleTone.h"

#include <functional>
#include <memory>

namespace Gui {

// Takes all touches away until it goes, with whoever keeps it: a routine's scope, an object, a callback that
// waits for an answer. However that ends, the player can go on. Copies are one lock.
//
//     m_input = InputLock::Take();  ...  m_input.Release();
//     Ask(..., [lock = InputLock::Take()](const Json& reply) { ... });
//
// Where the player is asked something, and on the title, all locks are open.
class InputLock {
public:
    static InputLock Take();
    void Release(); // whoever else has a copy
    bool IsHeld() const { return m_hold && *m_hold; }

private:
    std::shared_ptr<std::shared_ptr<void>> m_hold;
};

// The switch of all touches. It does not count, and whoever switches last wins: screens take an InputLock.
class EventSystemUtils : public Core::SimpleSingleTone<EventSystemUtils> {
    COMPONENT(EventSystemUtils)
public:
    void SetEventSystem(bool isActive);
    bool IsActiveEventSystem() const;
    void OpenAllLocks(); // and switches the input on

    // Takes the input away and runs the action; whoever asked gives it back.
    void StartPauseEventSystem(const std::function<void()>& act = {});
    // Without input until the scene is ready; only then may it appear.
    void StartPauseEventSystemAsync(Engine::Scenes::Operation operation);

private:
    static Engine::Routine PauseUntilReady(Engine::Ref<EventSystemUtils> self,
                                           Engine::Scenes::Operation operation);
};

struct UiEventExtensions {
    // Calls only while input is on at that moment: of two buttons hit in one frame, the first can lock out
    // the second.
    static Engine::Subscription AddListenerCheckEventSystem(Engine::Event<>& self,
                                                            Engine::Ref<Engine::Object> owner,
                                                            std::function<void()> call);
};

struct UiEventUtils {
    // Whether the mouse or a finger is over a widget; never while input is off.
    static bool IsPointerOverObject();
};

} // namespace Gui
