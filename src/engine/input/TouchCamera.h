#pragma once

#include "engine/draw/Camera.h"
#include "engine/input/MapTouch.h"

namespace Engine {

// Lets the player move a map with one finger, and zoom it with two fingers or the wheel. It belongs on the
// camera's object, together with a MapTouch. Zoom is the camera's size: half the visible height. A pinch can
// go a little beyond the zoom range; then it springs back. After a drag the map keeps gliding.
class TouchCamera : public Component {
    COMPONENT(TouchCamera)
public:
    float ZoomMin = 3, ZoomMax = 10;
    float ZoomMargin = 0;             // how far a pinch can go beyond the range
    Vector2 BoundaryMin, BoundaryMax; // corners of the area that can be seen; no limit if equal
    bool MayMove = true;              // off while something else moves the camera

    float Zoom() const { return GetCamera().Size(); }
    void SetZoom(float zoom); // within the range
    // Call after something else has moved or resized the camera: stops gliding and applies the limits.
    void Refresh();

    void OnStart() override;
    void OnLateUpdate() override;
    void OnDisabled() override { m_glide = {}; }

private:
    Camera& GetCamera() const { return *Host().GetComponent<Camera>(); }
    void Push(Vector2 onScreen);
    void ZoomAt(Vector2 screenPoint, float zoom);
    void KeepInside();

    Vector2 m_glide; // screen units per second
    Vector2 m_last;  // where the finger was
    bool m_isPinching = false;
};

} // namespace Engine
