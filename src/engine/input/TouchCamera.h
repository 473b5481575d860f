#pragma once

#include "engine/draw/Camera.h"
#include "engine/input/MapTouch.h"

namespace Engine {

// Lets a finger push a map about and two fingers, or the wheel, zoom it. It stands beside the camera and its
// MapTouch. A zoom is the camera's size: half the height that is seen. Two fingers can pull it a little
// beyond its range; it springs back. The map goes on gliding when it has been pushed.
class TouchCamera : public Component {
    COMPONENT(TouchCamera)
public:
    float ZoomMin = 3, ZoomMax = 10;
    float ZoomMargin = 0;             // how far beyond
    Vector2 BoundaryMin, BoundaryMax; // corners of what may be seen; without a size, everything
    bool MayMove = true;              // off while something else moves the camera

    float Zoom() const { return GetCamera().Size(); }
    void SetZoom(float zoom); // within the range
    // After something else has moved the camera or changed its size: back into the limits, without gliding
    // on.
    void Refresh();

    void OnStart() override;
    void OnLateUpdate() override;
    void OnDisabled() override { m_glide = {}; }

private:
    Camera& GetCamera() const { return *Host().GetComponent<Camera>(); }
    void Push(Vector2 onScreen);
    void ZoomAt(Vector2 screenPoint, float zoom);
    void KeepInside();

    Vector2 m_glide; // units of the screen a second
    Vector2 m_last;  // where the finger was
    bool m_isPinching = false;
};

} // namespace Engine
