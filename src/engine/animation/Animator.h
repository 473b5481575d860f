#pragma once

#include "engine/animation/AnimatorController.h"
#include "engine/stage/SceneObject.h"

#include <map>
#include <string>
#include <string_view>

namespace Engine {

class Animator;

// A component beside an animator that wants to know which states it enters and leaves. Switching the animator
// off or hiding it leaves no state, and neither does playing the present one again.
class AnimatorListener {
public:
    virtual ~AnimatorListener() = default;
    virtual void OnStateEnter(Animator& animator, const std::string& state) = 0;
    virtual void OnStateExit(Animator& animator, const std::string& state) = 0;
};

// Moves its object and those below through the states of a controller, in game time. Disabled, everything
// stays as it is; hidden and shown again, it begins anew.
class Animator : public Component {
    COMPONENT(Animator)
public:
    const Ptr<AnimatorController>& Controller() const { return m_controller; }
    void SetController(Ptr<AnimatorController> controller);

    // From the state's start, at once: what the state shows at its first moment is in place when this
    // returns. A state that is missing is reported.
    void Play(const std::string& state);
    void Advance(float seconds); // by 0: only follows the ways that are open

    const std::string& CurrentState() const; // empty without a controller
    bool IsIn(std::string_view state) const { return CurrentState() == state; }
    // 1 when the state has been played once; it goes on rising.
    float NormalisedTime() const;

    float Speed() const { return m_speed; }
    void SetSpeed(float speed) { m_speed = speed; }

    // What opens the ways between states. A trigger is spent by the first way that it opens.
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
        Vector2 Position; // where the scene has it
    };

    void Reset();
    void Enter(const AnimatorController::State& state);
    bool FollowWay(const std::vector<AnimatorController::Way>& ways);
    void MoveTo(double time);
    void CallBetween(double from, double to);
    void Pose();
    Place* Find(const std::string& node);

    Ptr<AnimatorController> m_controller;
    float m_speed = 1;
    std::map<std::string, Parameter> m_parameters;
    std::map<std::string, Place> m_places;
    const AnimatorController::State* m_state = nullptr; // null: begins with the next step
    double m_time = 0;
    bool m_isAtStart = true; // calls at 0 seconds are still due
    uint32_t m_entries = 0;  // a call may lead elsewhere
};

} // namespace Engine
