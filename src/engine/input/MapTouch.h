#pragma once

#include "engine/Event.h"
#include "engine/Math.h"
#include "engine/stage/Component.h"

#include <vector>

namespace Engine {

// Gestures on a map behind the widgets: taps, drags with one finger, pinches with two, and the mouse wheel.
// Touches that start on a widget are ignored. InputDispatcher::SetOn has no effect here; disable this
// component instead. Points are in screen units.
class MapTouch : public Component {
    COMPONENT(MapTouch)
public:
    struct Drag {
        Vector2 Start;    // where the finger came down
        Vector2 Position; // where it is
    };
    struct Pinch {
        Vector2 Centre;
        Vector2 Moved;   // the centre's movement since the last frame
        float Scale = 1; // the fingers' distance relative to the last frame
    };

    Event<Vector2, bool> Clicked; // true: the second tap of a double tap
    Event<Vector2> FingerDown;
    // A drag starts when the finger has moved or rested for a moment. DragMoved then fires in every frame.
    Event<const Drag&> DragStarted, DragMoved;
    Event<const Drag&, Vector2> DragStopped; // with its speed, in units a second
    Event<> PinchStarted, PinchStopped;
    Event<const Pinch&> PinchMoved;
    Event<Vector2, float> WheelTurned; // where, and how many steps upwards

    // Ends the current gesture and ignores all fingers until every one is lifted.
    void Lock();

    void OnUpdate() override;
    void OnDisabled() override { Cancel(); }

private:
    struct Finger {
        int Id;
        Vector2 Start, Position;
    };
    enum class Gesture { None, Press, Drag, Pinch };

    void Press(int id, Vector2 position);
    void Release(int id);
    void Follow();
    void Cancel();
    void BeginPinch();
    Drag GetDrag() const;

    static constexpr float DragDistance = 10;
    static constexpr float HoldTime = 0.25f;
    static constexpr float LongestClick = 0.4f; // until then, a drag without movement is still a click
    static constexpr float DoubleClickTime = 0.3f;

    std::vector<Finger> m_fingers;
    Gesture m_gesture = Gesture::None;
    float m_pressedFor = 0;
    float m_sinceClick = 1;
    Vector2 m_slack;   // how far the finger had gone before it counted as a drag
    Vector2 m_last;    // where the finger, or the pinch's centre, was in the last frame
    Vector2 m_speed;   // of the drag, smoothed
    float m_width = 0; // the fingers' distance in a pinch
    bool m_isLocked = false;
};

} // namespace Engine
