#pragma once

#include "engine/Event.h"
#include "engine/stage/Scenes.h"
#include "framework/SimpleSingleTone.h"

#include <functional>
#include <memory>

namespace Gui {

// Blocks all input until it is released or its last copy is destroyed. Keep it in a routine, an object or a
// callback that waits for a reply: however that ends, input is then free again.
//
//     m_input = InputLock::Take();  ...  m_input.Release();
//     Request(..., [lock = InputLock::Take()](const Json& reply) { ... });
//
// Windows that need an answer from the player, and the title screen, open all locks.
class InputLock {
public:
    static InputLock Take();
    void Release(); // also releases all copies
    bool IsHeld() const { return m_inputBlock && *m_inputBlock; }

private:
    std::shared_ptr<std::shared_ptr<void>> m_inputBlock;
};

// The main switch for all input. It is not a counter: the last call wins. Screens use an InputLock instead.
class EventSystemUtils : public Core::SimpleSingleTone<EventSystemUtils> {
    COMPONENT(EventSystemUtils)
public:
    void SetEventSystem(bool isActive);
    bool IsActiveEventSystem() const;
    void OpenAllLocks(); // also switches input on

    // Switches input off and runs the action. The caller has to switch input on again.
    void StartPauseEventSystem(const std::function<void()>& act = {});
    // Keeps input off until the scene has loaded, and only then lets it appear.
    void StartPauseEventSystemAsync(Engine::Scenes::Operation operation);

private:
    static Engine::Routine PauseUntilReady(Engine::Ref<EventSystemUtils> self,
                                           Engine::Scenes::Operation operation);
};

struct UiEventExtensions {
    // Calls back only if input is on at that moment, so when two buttons are hit in one frame, the first can
    // block the second.
    static Engine::Subscription AddListenerCheckEventSystem(Engine::Event<>& self,
                                                            Engine::Ref<Engine::Object> owner,
                                                            std::function<void()> call);
};

struct UiEventUtils {
    // Whether the mouse or a finger is over a widget. Always false while input is off.
    static bool IsPointerOverObject();
};

} // namespace Gui
