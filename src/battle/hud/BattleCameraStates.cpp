#include "battle/hud/BattleCameraStates.h"

#include "engine/Random.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Glow.h"
#include "engine/draw/Screen.h"
#include "engine/time/Clock.h"

namespace Gui::Battle {

float CameraEase::Advance() {
    timer += Engine::Clock::GameStep();
    return easeTime <= timer ? 1 : timer / easeTime;
}

void BattleCameraStateController::Restart(CameraStateBase& state) {
    Stop(state);
    currentStates_.push_back(&state);
    state.IsEnd = false;
    state.Enter();
}

void BattleCameraStateController::Stop(CameraStateBase& state) {
    if (std::erase(currentStates_, &state) > 0) state.Exit();
}

void BattleCameraStateController::Update() {
    std::erase_if(currentStates_, [](const CameraStateBase* state) { return state->IsEnd; });
    for (CameraStateBase* state : currentStates_) state->Update();
}

// Glow

CameraGlowState::CameraGlowState(Engine::Ref<Engine::Camera> camera)
    : CameraStateBase(camera), bloom_(camera->Host().GetComponent<Engine::Glow>()) {
    bloom_->SetEnabled(false);
    bloom_->SetIntensity(0);
}

void CameraGlowState::SetParameter(float targetIntensity, float easeTime) {
    targetIntensity_ = std::clamp(targetIntensity, 0.0f, Engine::Glow::MaxIntensity);
    m_ease.easeTime = easeTime;
}

void CameraGlowState::Enter() {
    bloom_->SetEnabled(true);
    m_ease.timer = 0;
    startIntensity_ = bloom_->Intensity();
}

void CameraGlowState::Update() {
    const float part = m_ease.Advance();
    bloom_->SetIntensity(part < 1 ? std::lerp(startIntensity_, targetIntensity_, part) : targetIntensity_);
    IsEnd = part >= 1;
}

void CameraGlowState::Exit() {
    if (bloom_->Intensity() <= 0) bloom_->SetEnabled(false);
}

// Shake

void CameraShakeState::SetParameter(float power, float duration) {
    power_ = power;
    duration_ = duration;
}

void CameraShakeState::Enter() {
    timer_ = 0;
    savePos_ = BattleCamera->Host().LocalPosition();
    m_to = {};
    m_progress = 1; // the first update chooses an offset
}

void CameraShakeState::Update() {
    const bool isPaused = Engine::Clock::TimeScale() == 0;
    const bool isOver = duration_ >= 0 && timer_ >= duration_; // a negative duration lasts until Stop()
    if (isPaused || isOver) {
        Exit();
        IsEnd = true;
        return;
    }
    timer_ += Engine::Clock::GameStep();
    // The camera glides from offset to offset, at the same pace at any game speed. A new offset every frame
    // would make the whole screen flicker.
    constexpr float PushesASecond = 6;
    m_progress += Engine::Clock::RealStep() * PushesASecond;
    if (m_progress >= 1) {
        m_progress = 0;
        m_from = m_to;
        m_to = {Engine::Random::Float(-power_, power_), Engine::Random::Float(-power_, power_)};
    }
    BattleCamera->Host().SetLocalPosition(savePos_ + Engine::Vector3(m_from + (m_to - m_from) * m_progress));
}

void CameraShakeState::Exit() {
    BattleCamera->Host().SetLocalPosition(savePos_);
}

// Pan

void CameraTransitionState::SetParameter(Engine::Vector3 targetPos, float easeTime) {
    targetPos_ = {targetPos.X, targetPos.Y, -CameraZDis};
    m_ease.easeTime = easeTime;
}

void CameraTransitionState::Enter() {
    m_ease.timer = 0;
    startPos_ = BattleCamera->Host().LocalPosition();
}

void CameraTransitionState::Update() {
    const float part = m_ease.Advance();
    BattleCamera->Host().SetLocalPosition(SetLimitClamp(startPos_ + (targetPos_ - startPos_) * part));
    IsEnd = part >= 1;
}

Engine::Vector3 CameraTransitionState::SetLimitClamp(Engine::Vector3 pos) const {
    struct Limit {
        float Far, Near; // when fully zoomed out and fully zoomed in
    };
    // The wider the screen, the less of the background is left beside it.
    constexpr float UsualWidth = 1334, LargeWidth = 1400;
    const float width = Engine::Screen::Width();
    Limit x{2, 3.5f};
    if (width >= LargeWidth)
        x = {0.2f, 0.5f};
    else if (width > UsualWidth)
        x = {0.5f, 1.5f};
    const Limit y{0.5f, 1};
    const float closeness =
        std::max(0.0f, CameraSizeMax - BattleCamera->Size()) / (CameraSizeMax - CameraSizeMin);
    const auto clamp = [closeness](float value, Limit limit) {
        const float farthest = limit.Far + closeness * (limit.Near - limit.Far);
        return std::clamp(value, -farthest, farthest);
    };
    return {clamp(pos.X, x), clamp(pos.Y, y), pos.Z};
}

// Zoom

CameraZoomState::CameraZoomState(Engine::Ref<Engine::Camera> camera, Engine::Ref<Engine::Camera> skillCamera,
                                 float usualSize)
    : CameraStateBase(camera), skillCamera(skillCamera), m_usualSize(usualSize),
      targetFov(std::clamp(camera->Size(), MIN_SIZE, MAX_SIZE)), tempFov(camera->Size()) {}

void CameraZoomState::SetParameter(float addValue, float easeTime) {
    tempFov = BattleCamera->Size();
    targetFov = std::clamp(tempFov + addValue, MIN_SIZE, MAX_SIZE);
    m_ease.easeTime = easeTime;
}

void CameraZoomState::SetTargetFov(float fov, float defaultFov) {
    targetFov = std::clamp(fov, MIN_SIZE, MAX_SIZE);
    tempFov = std::clamp(defaultFov, MIN_SIZE, MAX_SIZE);
}

void CameraZoomState::ReSetParameter(float easeTime) {
    targetFov = tempFov;
    tempFov = m_usualSize; // for the next reset
    m_ease.easeTime = easeTime;
}

void CameraZoomState::FitTo(float usualSize) {
    if (usualSize == m_usualSize) return;
    const float factor = usualSize / m_usualSize;
    m_usualSize = usualSize;
    for (float* size : {&startFov, &targetFov, &tempFov}) *size *= factor;
    BattleCamera->SetSize(BattleCamera->Size() * factor);
    if (skillCamera) skillCamera->SetSize(skillCamera->Size() * factor);
}

void CameraZoomState::Enter() {
    m_ease.timer = 0;
    startFov = BattleCamera->Size();
}

void CameraZoomState::Update() {
    const float part = m_ease.Advance();
    const float size = part < 1 ? std::lerp(startFov, targetFov, part) : targetFov;
    BattleCamera->SetSize(size);
    if (skillCamera) skillCamera->SetSize(size);
    IsEnd = part >= 1;
}

} // namespace Gui::Battle
