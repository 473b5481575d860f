#pragma once

#include "engine/stage/ComponentType.h"
#include "engine/time/Routine.h"

#include <functional>
#include <string>
#include <string_view>

namespace Engine {

class SceneObject;

// What a scene object can do is made of components. One lives as long as its object, or until it is
// destroyed alone.
class Component : public Object {
public:
    static const ComponentType Type;
    static constexpr uint8_t Traits = 0; // hooks that a whole family of components has
    virtual const ComponentType& GetType() const = 0;

    SceneObject& Host() const { return *m_host; }

    // Off, it gets no updates. Setting the same value again does nothing.
    bool IsEnabled() const { return m_isEnabled; }
    void SetEnabled(bool enabled);
    bool IsActiveAndEnabled() const;

    // The hooks, in the order of a life. OnCreated runs once, when the object is first active in the tree,
    // and OnDestroyed only after it; OnEnabled and OnDisabled run inside the call that causes them.
    virtual void OnCreated() {}
    virtual void OnEnabled() {}
    virtual void OnStart() {}
    virtual void OnUpdate() {}
    virtual void OnLateUpdate() {}
    virtual void OnDisabled() {}
    virtual void OnDestroyed() {}

    // The first step runs inside this call, later ones once a frame. The routine ends with its object or when
    // that becomes inactive; on an inactive object none can start.
    RoutineHandle StartRoutine(Routine routine);
    void StopAllRoutines();

    // Timed calls in game time; they fire while the object is hidden and end with it.
    void CallLater(float seconds, std::function<void()> call);
    void CallRepeatedly(float firstDelay, float interval, std::function<void()> call);
    void CancelCalls();

    // Calls an operation of this component by its name; false when it has none.
    bool Perform(std::string_view operation, const Argument& argument = {});

    // Goes at the end of the frame.
    void Destroy();

private:
    friend class SceneObject;
    friend class SceneBuilder;
    friend class Stage;
    friend class TreeCopy;

    enum class Phase : uint8_t { New, Created, Started, Gone };

    SceneObject* m_host = nullptr;
    Phase m_phase = Phase::New;
    bool m_isEnabled = true;
    bool m_isRunning = false; // between OnEnabled and OnDisabled
    bool m_isCondemned = false;
};

} // namespace Engine
