#pragma once

#include "engine/Event.h"
#include "engine/stage/Scenes.h"
#include "framework/SimpleSingleTone.h"

#include <functional>

namespace Gui {

// The one switch of all touches. It does not count: whoever switches last wins, so every animation that takes
// the input away gives it back at its end.
class EventSystemUtils : public Core::SimpleSingleTone<EventSystemUtils> {
    COMPONENT(EventSystemUtils)
public:
    void SetEventSystem(bool isActive);
    bool IsActiveEventSystem() const;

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
