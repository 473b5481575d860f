#include "battle/hud/BattleCameraController.h"

#include "battle/hud/BattleCameraStates.h"
#include "battle/session/PlayManageSingleton.h"
#include "battle/units/CharacterBase.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"

namespace Gui::Battle {

COMPONENT_TYPE(GameCameraSizeController, Engine::Component, OPTIONAL_FIELD("referenceSize", m_ReferenceSize));
COMPONENT_TYPE(BattleCameraController, Engine::Component, FIELD("skillCamera", skillCamera),
               FIELD("sizeControl", cameraSizeCtrl), FIELD("skillSizeControl", skillCameraSizeCtrl));

namespace {

constexpr float UsualSize = 4; // half the visible height, in world units
constexpr float GlowIntensity = 0.75f;

} // namespace

float GameCameraSizeController::FittedSize(float defaultSize) const {
    const float screenRatio = Engine::Screen::Width() / Engine::Screen::Height;
    const float referenceRatio = m_ReferenceSize.X / m_ReferenceSize.Y;
    return screenRatio > referenceRatio ? defaultSize : referenceRatio * defaultSize / screenRatio;
}

void GameCameraSizeController::SetupCamera(float defaultSize) {
    Host().GetComponent<Engine::Camera>()->SetSize(FittedSize(defaultSize));
}

BattleCameraController::BattleCameraController() = default;
BattleCameraController::~BattleCameraController() = default;

void BattleCameraController::OnStart() {
    const float usualSize = cameraSizeCtrl->FittedSize(UsualSize);
    // The zoom remembers the size that the camera has now as the one to return to.
    cameraSizeCtrl->SetupCamera(UsualSize);
    states =
        std::make_unique<BattleCameraStates>(Host().GetComponent<Engine::Camera>(), skillCamera, usualSize);

    const float sizeAtStart = PlayManageSingleton::Instance().GetDefaultCameraSize();
    cameraSizeCtrl->SetupCamera(sizeAtStart);
    skillCameraSizeCtrl->SetupCamera(sizeAtStart);
}

void BattleCameraController::OnUpdate() {
    states->Zoom.FitTo(cameraSizeCtrl->FittedSize(UsualSize));
    states->Controller.Update();
}

void BattleCameraController::ActiveGlow(bool active, float easeTime) {
    states->Glow.SetParameter(active ? GlowIntensity : 0, easeTime);
    states->Controller.Restart(states->Glow);
}

void BattleCameraController::ActiveShake(bool active, float power, float duration) {
    if (!active) return states->Controller.Stop(states->Shake);
    states->Shake.SetParameter(power, duration);
    states->Controller.Restart(states->Shake);
}

void BattleCameraController::Transition(Engine::Vector3 targetPos, float easeTime) {
    states->Transition.SetParameter(targetPos, easeTime);
    states->Controller.Restart(states->Transition);
}

void BattleCameraController::SetZoom(float force, float easeTime) {
    states->Zoom.SetParameter(force, easeTime);
    states->Controller.Restart(states->Zoom);
}

void BattleCameraController::ResetZoom(float easeTime) {
    states->Zoom.ReSetParameter(easeTime);
    states->Controller.Restart(states->Zoom);
}

void BattleCameraController::ZoomForSkill() {
    const PlayManageSingleton& battle = PlayManageSingleton::Instance();
    if (!battle.IsRaidBattle()) return; // only raids are seen from farther away
    states->Zoom.SetTargetFov(cameraSizeCtrl->FittedSize(UsualSize),
                              cameraSizeCtrl->FittedSize(battle.GetDefaultCameraSize()));
    states->Controller.Restart(states->Zoom);
}

void BattleCameraController::TransitionCenter(const CharacterBase& attacked) {
    struct View {
        float Aside, Zoom;
    };
    constexpr float EaseTime = 0.25f;
    const Engine::Vector3 place = attacked.InitPos;
    const float distance = std::abs(place.X); // from the middle of the field
    const View view = distance < 4 ? View{2, -2} : distance < 8 ? View{3, -1.5f} : View{4, -1};
    const float upwards = place.Y < -1 ? -1 : place.Y > 1 ? 2 : 0.5f;
    SetZoom(view.Zoom, EaseTime);
    Transition(Host().LocalPosition() + Engine::Vector3(std::copysign(view.Aside, place.X), upwards),
               EaseTime);
}

float BattleCameraController::DistanceIntoView(float centre, float width) const {
    const float halfView = skillCamera->Size() * Engine::Screen::Width() / Engine::Screen::Height;
    const float room = std::max(halfView - width / 2, 0.0f);
    const float place = centre - skillCamera->Host().WorldPosition().X;
    return std::clamp(place, -room, room) - place;
}

} // namespace Gui::Battle
