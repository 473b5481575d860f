#include "engine/input/TouchCamera.h"

#include "engine/draw/Screen.h"
#include "engine/time/Clock.h"

namespace Engine {

COMPONENT_TYPE(TouchCamera, Component, OPTIONAL_FIELD("zoomMin", ZoomMin), OPTIONAL_FIELD("zoomMax", ZoomMax),
               OPTIONAL_FIELD("zoomMargin", ZoomMargin), OPTIONAL_FIELD("boundaryMin", BoundaryMin),
               OPTIONAL_FIELD("boundaryMax", BoundaryMax));

namespace {

constexpr float GlideEnd = 8;       // units per second; slower gliding isn't noticeable
constexpr float GlideBrake = 5;     // how fast it slows down
constexpr float SpringSpeed = 9;    // back into the zoom's range
constexpr float SpringEnd = 0.005f; // a smaller difference isn't noticeable
constexpr float WheelStep = 0.9f;

} // namespace

void TouchCamera::OnStart() {
    const Ref<MapTouch> touch = Host().GetComponent<MapTouch>();
    if (!touch) return;
    // Wraps a listener that is only called while the player may move this camera.
    const auto ifOn = [this](auto act) {
        return [this, act](const auto&... values) {
            if (IsActiveAndEnabled() && MayMove) act(values...);
        };
    };
    touch->FingerDown.Add(this, ifOn([this](Vector2) { m_glide = {}; }));
    touch->DragStarted.Add(this, ifOn([this](const MapTouch::Drag& drag) { m_last = drag.Position; }));
    touch->DragMoved.Add(this, ifOn([this](const MapTouch::Drag& drag) {
                             Push(drag.Position - std::exchange(m_last, drag.Position));
                         }));
    touch->DragStopped.Add(this, ifOn([this](const MapTouch::Drag&, Vector2 speed) { m_glide = speed; }));
    touch->PinchStarted.Add(this, ifOn([this] { m_isPinching = true; }));
    touch->PinchStopped.Add(this, [this] { m_isPinching = false; }); // even while the camera may not move
    touch->PinchMoved.Add(this, ifOn([this](const MapTouch::Pinch& pinch) {
                              Push(pinch.Moved);
                              ZoomAt(pinch.Centre, std::clamp(Zoom() / pinch.Scale, ZoomMin - ZoomMargin,
                                                              ZoomMax + ZoomMargin));
                          }));
    touch->WheelTurned.Add(this, ifOn([this](Vector2 place, float steps) {
                               ZoomAt(place,
                                      std::clamp(Zoom() * std::pow(WheelStep, steps), ZoomMin, ZoomMax));
                           }));
}

void TouchCamera::SetZoom(float zoom) {
    GetCamera().SetSize(std::clamp(zoom, ZoomMin, ZoomMax));
    KeepInside();
}

void TouchCamera::Refresh() {
    m_glide = {};
    SetZoom(Zoom());
}

void TouchCamera::Push(Vector2 onScreen) {
    const float worldPerScreenUnit = 2 * Zoom() / Screen::Height;
    SceneObject& eye = Host();
    eye.SetWorldPosition(eye.WorldPosition() - Vector3(onScreen * worldPerScreenUnit));
    KeepInside();
}

// Zooms while keeping what is at this point of the screen in place.
void TouchCamera::ZoomAt(Vector2 screenPoint, float zoom) {
    Camera& camera = GetCamera();
    const Vector2 before = camera.ScreenToWorld(screenPoint);
    camera.SetSize(zoom);
    const Vector2 shift = before - camera.ScreenToWorld(screenPoint);
    Host().SetWorldPosition(Host().WorldPosition() + Vector3(shift));
    KeepInside();
}

void TouchCamera::KeepInside() {
    if (BoundaryMin == BoundaryMax) return; // no limit
    // Zoom is half the visible height.
    const Vector2 halfView{Zoom() * Screen::Width() / Screen::Height, Zoom()};
    const auto keep = [](float place, float low, float high, float half) {
        // An area smaller than the view is centred.
        return high - low <= 2 * half ? (low + high) / 2 : std::clamp(place, low + half, high - half);
    };
    const Vector3 place = Host().WorldPosition();
    Host().SetWorldPosition({keep(place.X, BoundaryMin.X, BoundaryMax.X, halfView.X),
                             keep(place.Y, BoundaryMin.Y, BoundaryMax.Y, halfView.Y), place.Z});
}

void TouchCamera::OnLateUpdate() {
    if (!MayMove) return;
    const float step = Clock::RealStep();
    if (m_glide.Length() > GlideEnd) {
        Push(m_glide * step);
        m_glide = m_glide * std::exp(-GlideBrake * step);
    }
    const float inRange = std::clamp(Zoom(), ZoomMin, ZoomMax);
    if (m_isPinching || inRange == Zoom()) return;
    const float zoom = std::lerp(Zoom(), inRange, std::min(1.0f, SpringSpeed * step));
    GetCamera().SetSize(std::abs(zoom - inRange) < SpringEnd ? inRange : zoom);
    KeepInside();
}

} // namespace Engine
