#pragma once

#include "engine/animation/AnimatorController.h"
#include "engine/stage/SceneObject.h"

#include <map>
#include <string>
#include <string_view>

namespace Engine {

class Animator;

// For components on an animator's object: reports which states the animator enters and leaves. Disabling or
// hiding the animator doesn't count as leaving a state, nor does playing the current one again.
class AnimatorListener {
public:
    virtual ~AnimatorListener() = default;
    virtual void OnStateEnter(Animator& animator, const std::string& state) = 0;
    virtual void OnStateExit(Animator& animator, const std::string& state) = 0;
};

// Animates its object and those below through the states of a controller, in game time. Disabling it freezes
// the animation; after being hidden, it starts again from the first state.
class Animator : public Component {
    COMPONENT(Animator)
public:
    const Ptr<AnimatorController>& Controller() const { return m_controller; }
    void SetController(Ptr<AnimatorController> controller);

    // Plays a state from its start; the first pose is in place when this returns. Logs an unknown state.
    void Play(const std::string& state);
    void Advance(float seconds); // with 0: only makes the transitions that are due

    const std::string& CurrentState() const; // empty without a controller
    bool IsIn(std::string_view state) const { return CurrentState() == state; }
    // 1 when the state has been played once; goes on rising after that.
    float NormalisedTime() const;

    float Speed() const { return m_speed; }
    void SetSpeed(float speed) { m_speed = speed; }

    // Parameters that start transitions between states. A trigger is reset by the first transition it starts.
    void SetInteger(const std::string& parameter, int32_t value) { m_parameters[parameter] = {value, false}; }
    void SetBool(const std::string& parameter, bool value) { m_parameters[parameter] = {value, false}; }
    void SetTrigger(const std::string& parameter) { m_parameters[parameter] = {1, true}; }
    void ResetTrigger(const std::string& parameter) { m_parameters.erase(parameter); }
    int32_t GetInteger(const std::string& parameter) const;
    bool GetBool(const std::string& parameter) const { return GetInteger(parameter) != 0; }

    void OnEnabled() override;
    void OnDisabled() override;

private:
    struct Parameter {
        int32_t Value = 0;
        bool IsTrigger = false;
    };
    struct Place {
        Ref<SceneObject> Node;
        Vector2 Position; // without animation
    };

    void Reset();
    void Enter(const AnimatorController::State& state);
    bool TryTransitions(const std::vector<AnimatorController::Transition>& transitions);
    void MoveTo(double time);
    void CallBetween(double from, double to);
    void Pose();
    Place* PlaceOf(const std::string& node); // null when there is no such node

    Ptr<AnimatorController> m_controller;
    float m_speed = 1;
    std::map<std::string, Parameter> m_parameters;
    std::map<std::string, Place> m_places;
    const AnimatorController::State* m_state = nullptr; // null: starts at the next step
    double m_time = 0;
    bool m_isAtStart = true; // calls at 0 seconds are still due
    uint32_t m_entries = 0;  // counts entered states, to notice when a callback changes the state
};

} // namespace Engine
