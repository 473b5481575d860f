#include "features/town/widgets/map/MapCameraTouchController.h"

#include "engine/stage/Contacts.h"
#include "engine/time/Clock.h"
#include "features/town/widgets/map/TownMap.h"
#include "features/town/widgets/windows/TownWindows.h"
#include "framework/EventSystemUtils.h"
#include "player/UserManager.h"

#include <numbers>

namespace Gui::Town {

using Engine::MapTouch;
using Engine::Vector2;

COMPONENT_TYPE(MapCameraTouchController, Core::BaseBehaviour);

const MapCameraParameters& MapCameraParameters::GetParamsBy(int32_t level) {
    // The limits of the zoom and the corners of the map, for levels 1 to 5. From then on, the map doesn't
    // grow.
    static constexpr MapCameraParameters Levels[] = {{3, 8, {-12, -8}, {12, 8}},
                                                     {3, 12, {-20, -12}, {20, 12}},
                                                     {3, 14, {-24, -14}, {24, 14}},
                                                     {3, 16, {-28, -18}, {28, 18}},
                                                     {3, 18, {-32, -18}, {32, 18}}};
    return Levels[level >= 1 && level <= 4 ? level - 1 : 4];
}

void MapCameraTouchController::OnCreated() {
    MapTouch& touch = GetTouch();
    touch.Clicked.Add(this, [this](Vector2 place, bool) { Select(place); });
    touch.DragStarted.Add(this, [this](const MapTouch::Drag&) {
        if (IsDragCollectMode()) return;
        TownMap::Of(*this).mapItemCollectView->ResetCollectTargets();
        ResetDragMode();
    });
    touch.DragMoved.Add(this, [this](const MapTouch::Drag& drag) {
        CheckDragMode(drag);
        if (IsDragCollectMode())
            TownMap::Of(*this).mapItemCollectView->UpdateHandPoint(GetCamera().ScreenToWorld(drag.Position));
    });
    touch.DragStopped.Add(this, [this](const MapTouch::Drag&, Vector2) {
        ResetDragMode();
        TownMap::Of(*this).mapItemCollectView->CollectStart();
    });
}

void MapCameraTouchController::OnDisabled() {
    if (const auto selected = std::exchange(m_selectedTargetObject, {})) selected->SetLocalScale(1);
    m_cameraTweenSequence.Kill();
    GetTouchCamera().MayMove = true;
}

// Limits and moves

void MapCameraTouchController::SetMapUnlockLevel(int32_t townLevel) {
    const MapCameraParameters& limits = MapCameraParameters::GetParamsBy(townLevel);
    Engine::TouchCamera& camera = GetTouchCamera();
    camera.ZoomMin = limits.CameraZoomMin;
    camera.ZoomMax = limits.CameraZoomMax;
    camera.BoundaryMin = limits.BoundaryMin;
    camera.BoundaryMax = limits.BoundaryMax;
    SetCameraMaxZoomForLevel();
}

void MapCameraTouchController::SetCameraMaxZoomForLevel() {
    GetTouchCamera().SetZoom(GetTouchCamera().ZoomMax);
    GetTouchCamera().Refresh();
}

float MapCameraTouchController::GetCamZoom() const {
    return GetTouchCamera().Zoom();
}
Vector2 MapCameraTouchController::GetCameraPosition() const {
    return Host().WorldPosition();
}

void MapCameraTouchController::ZoomInTween(Vector2 place, Callback callback) {
    ZoomTween(GetTouchCamera().ZoomMin, place, std::move(callback));
}
void MapCameraTouchController::ZoomOutTween(Vector2 place, Callback callback) {
    ZoomTween(GetTouchCamera().ZoomMax, place, std::move(callback));
}
void MapCameraTouchController::ZoomOutTween(float zoom, Vector2 place, Callback callback) {
    ZoomTween(zoom, place, std::move(callback));
}

void MapCameraTouchController::ZoomTween(float zoom, Vector2 place, Callback callback) {
    constexpr float Duration = 1;
    GetTouchCamera().MayMove = false;
    m_cameraTweenSequence.Kill();
    Engine::Camera& camera = GetCamera();
    const auto getZoom = [&camera] { return camera.Size(); };
    const auto setZoom = [&camera](float size) { camera.SetSize(size); };
    const Engine::Vector3 end{place.X, place.Y, Host().WorldPosition().Z};
    Engine::Sequence sequence{Engine::Ref<Engine::Object>(this)};
    sequence.Append(
        Engine::Tweens::To(camera, getZoom, setZoom, zoom, Duration).SetEase(Engine::Ease::OutQuad));
    sequence.Join(Engine::Tweens::Move(Host(), end, Duration).SetEase(Engine::Ease::OutQuad));
    sequence.OnComplete([this, callback = std::move(callback)] {
        GetTouchCamera().MayMove = true;
        GetTouchCamera().Refresh();
        if (callback) callback();
    });
    m_cameraTweenSequence = sequence;
}

// Touches

void MapCameraTouchController::ActiveTouchInput(bool isActive) {
    GetTouch().SetEnabled(isActive);
    GetTouchCamera().SetEnabled(isActive);
}

void MapCameraTouchController::SetInputOnLockedArea() {
    GetTouch().Lock();
}

void MapCameraTouchController::ResetDragMode() {
    const bool wasCollecting = IsDragCollectMode();
    m_mapDragModeActiveTimer = 0;
    m_collectionMode = MapDragAnDropMode::Tap;
    if (!wasCollecting) return;
    TownMap::Of(*this).mapItemCollectView->CloseHand();
    // Wait a frame, so that the stroke doesn't make the camera glide.
    CallLater(0, [this] { GetTouchCamera().MayMove = true; });
    m_input.Release();
}

void MapCameraTouchController::CheckDragMode(const MapTouch::Drag& drag) {
    const bool canCollect =
        CoreManager::User::Player().IsFinishedTutorial() && !TownMap::Of(*this).Screen().IsFriendTown();
    if (!canCollect || m_collectionMode != MapDragAnDropMode::Tap) return;
    m_mapDragModeActiveTimer += Engine::Clock::RealStep();
    const bool isHeldLongEnough = m_mapDragModeActiveTimer >= MapDragModeActiveTimer;
    const bool hasMovedAway = (drag.Position - drag.Start).Length() > m_onPressPointDistanceToDragMode;
    if (isHeldLongEnough) {
        m_mapDragModeActiveTimer = 0;
        m_collectionMode = MapDragAnDropMode::Drag;
        TownMap::Of(*this).mapItemCollectView->OpenHand(GetCamera().ScreenToWorld(drag.Position));
        GetTouchCamera().MayMove = false;
        m_input = InputLock::Take();
    } else if (hasMovedAway) {
        m_collectionMode = MapDragAnDropMode::DragCanceled; // this drag moves the map
    }
}

void MapCameraTouchController::Select(Vector2 screenPoint) {
    if (!EventSystemUtils::Instance()->IsActiveEventSystem() || IsDragCollectMode()) return;
    const auto touched = Engine::ContactArea::At(GetCamera().ScreenToWorld(screenPoint));
    const Engine::Ref<Engine::SceneObject> object = touched ? &touched->Host() : nullptr;
    if (object && object == m_selectedTargetObject) return;
    CancelPickupUnit();
    if (!object) return;
    m_selectedTargetObject = object;
    if (object->Tag() == "TownFacility") StartRoutine(AnimateScaleForSelection(object));
    object->Send("SelectUnit"); // calls this function of the character, building or chest
}

void MapCameraTouchController::CancelPickupUnit() {
    if (const auto selected = std::exchange(m_selectedTargetObject, {})) selected->SetLocalScale(1);
    TownMap::Of(*this).Screen().GetTownWindows()->mapObjectControllerMenuView->CloseMapObjectControllerMenu();
}

// Scales the object up and back once.
Engine::Routine MapCameraTouchController::AnimateScaleForSelection(Engine::Ref<Engine::SceneObject> object) {
    constexpr float Duration = 0.25f, Growth = 0.2f;
    for (float time = 0; time < Duration && object; time += Engine::Clock::RealStep()) {
        object->SetLocalScale(1 + Growth * std::sin(time / Duration * std::numbers::pi_v<float>));
        co_await Engine::NextFrame();
    }
    if (object) object->SetLocalScale(1);
}

} // namespace Gui::Town
