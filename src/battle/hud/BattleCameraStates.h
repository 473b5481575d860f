#pragma once

#include "engine/Math.h"
#include "engine/Ref.h"

#include <vector>

namespace Engine {
class Camera;
class Glow;
} // namespace Engine

namespace Gui::Battle {

// One of the battle camera's effects. Each restart begins with what the camera shows at that moment.
class CameraStateBase {
public:
    explicit CameraStateBase(Engine::Ref<Engine::Camera> battleCamera) : BattleCamera(battleCamera) {}
    virtual ~CameraStateBase() = default;

    virtual void Enter() {}
    virtual void Update() {}
    virtual void Exit() {} // when it is stopped early

    Engine::Ref<Engine::Camera> BattleCamera;
    bool IsEnd = false;
};

// The progress of a value towards its target over time.
struct CameraEase {
    float easeTime = 0;
    float timer = 0;

    float Advance(); // returns the progress, from 0 to 1
};

class CameraGlowState : public CameraStateBase {
public:
    explicit CameraGlowState(Engine::Ref<Engine::Camera> camera);

    void SetParameter(float targetIntensity, float easeTime);
    void Enter() override;
    void Update() override;
    void Exit() override;

private:
    Engine::Ref<Engine::Glow> bloom_;
    CameraEase m_ease;
    float startIntensity_ = 0, targetIntensity_ = 0;
};

class CameraShakeState : public CameraStateBase {
public:
    using CameraStateBase::CameraStateBase;

    void SetParameter(float power, float duration);
    void Enter() override;
    void Update() override;
    void Exit() override; // moves the camera back

private:
    float power_ = 0, duration_ = 0, timer_ = 0;
    Engine::Vector3 savePos_;
    Engine::Vector2 m_from, m_to; // offsets from savePos_
    float m_progress = 0;         // between the two, from 0 to 1
};

class CameraTransitionState : public CameraStateBase {
public:
    using CameraStateBase::CameraStateBase;

    void SetParameter(Engine::Vector3 targetPos, float easeTime);
    // Keeps the camera within the background. The closer it zooms in, the farther it may move.
    Engine::Vector3 SetLimitClamp(Engine::Vector3 pos) const;
    void Enter() override;
    void Update() override;

private:
    static constexpr float CameraZDis = 10, CameraSizeMin = 3, CameraSizeMax = 5.5f;
    CameraEase m_ease;
    Engine::Vector3 startPos_, targetPos_;
};

// Remembers one previous zoom: a reset goes back to it, and the next reset to the usual size.
class CameraZoomState : public CameraStateBase {
public:
    CameraZoomState(Engine::Ref<Engine::Camera> camera, Engine::Ref<Engine::Camera> skillCamera,
                    float usualSize);

    void SetParameter(float addValue, float easeTime);
    void SetTargetFov(float fov, float defaultFov);
    void ReSetParameter(float easeTime);
    void FitTo(float usualSize); // adapts to a new shape of the window
    void Enter() override;
    void Update() override;

private:
    static constexpr float MIN_SIZE = 2, MAX_SIZE = 8;
    Engine::Ref<Engine::Camera> skillCamera; // gets the same zoom
    CameraEase m_ease{0.25f};
    float m_usualSize;
    float startFov = 0, targetFov, tempFov;
};

// The effects in progress, which all run in parallel.
class BattleCameraStateController {
public:
    void Restart(CameraStateBase& state);
    void Stop(CameraStateBase& state); // ends it early
    void Update();

private:
    std::vector<CameraStateBase*> currentStates_;
};

struct BattleCameraStates {
    BattleCameraStates(Engine::Ref<Engine::Camera> camera, Engine::Ref<Engine::Camera> skillCamera,
                       float usualSize)
        : Zoom(camera, skillCamera, usualSize), Glow(skillCamera ? skillCamera : camera), Shake(camera),
          Transition(camera) {}

    CameraZoomState Zoom;
    CameraGlowState Glow; // on the skill camera, so that a unit that uses a skill glows, too
    CameraShakeState Shake;
    CameraTransitionState Transition;
    BattleCameraStateController Controller;
};

} // namespace Gui::Battle
