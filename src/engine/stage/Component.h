#pragma once

#include "engine/stage/ComponentType.h"
#include "engine/time/Routine.h"

#include <functional>
#include <string>
#include <string_view>

namespace Engine {

class SceneObject;

// A part of a scene object that adds behaviour. It lives as long as its object unless destroyed earlier.
class Component : public Object {
public:
    static const ComponentType Type;
    static constexpr uint8_t Traits = 0; // hooks that all derived classes have
    virtual const ComponentType& GetType() const = 0;

    SceneObject& Host() const { return *m_host; }

    // A disabled component gets no updates. Setting the same value again does nothing.
    bool IsEnabled() const { return m_isEnabled; }
    void SetEnabled(bool enabled);
    bool IsActiveAndEnabled() const;

    // The hooks, in the order in which they are called. OnCreated runs once, when the object first becomes
    // active in the tree; OnDestroyed runs only if OnCreated has. OnEnabled and OnDisabled run inside the
    // call that causes them.
    virtual void OnCreated() {}
    virtual void OnEnabled() {}
    virtual void OnStart() {}
    virtual void OnUpdate() {}
    virtual void OnLateUpdate() {}
    virtual void OnDisabled() {}
    virtual void OnDestroyed() {}

    // The routine's first step runs inside this call, each later one when its wait is over. It ends when the
    // object is destroyed or becomes inactive. It can't be started on an inactive object.
    RoutineHandle StartRoutine(Routine routine);
    void StopAllRoutines();

    // Timed calls in game time. They also run while the object is hidden, and end when it is destroyed.
    void CallLater(float seconds, std::function<void()> call);
    void CallRepeatedly(float firstDelay, float interval, std::function<void()> call);
    void CancelCalls();

    // Calls an operation of this component by its name; false when it has none.
    bool Perform(std::string_view operation, const Argument& argument = {});

    // Destroys the component at the end of the frame.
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
    bool m_isToBeDestroyed = false;
};

} // namespace Engine
