#pragma once

#include "engine/Event.h"
#include "engine/Math.h"
#include "engine/stage/Component.h"

#include <vector>

namespace Engine {

// What fingers do on a map that lies behind the widgets: taps, drags with one finger, pinches with two, and
// the mouse's wheel. The input switch does not govern it; switching this component off does. A finger that
// begins on a widget belongs to that. Points are on the screen, in its units.
class MapTouch : public Component {
    COMPONENT(MapTouch)
public:
    struct Drag {
        Vector2 Start;    // where the finger came down
        Vector2 Position; // where it is
    };
    struct Pinch {
        Vector2 Centre;
        Vector2 Moved;   // the centre, since the last frame
        float Scale = 1; // the fingers' distance, for that of the last frame
    };

    Event<Vector2, bool> Clicked; // true for the second of two quick ones
    Event<Vector2> FingerDown;
    // A drag begins when the finger has moved, or has rested for a moment. Then it is told of in each frame.
    Event<const Drag&> DragStarted, DragMoved;
    Event<const Drag&, Vector2> DragStopped; // with its speed, in units a second
    Event<> PinchStarted, PinchStopped;
    Event<const Pinch&> PinchMoved;
    Event<Vector2, float> WheelTurned; // where, and how many steps upwards

    // Takes no notice of any finger until all are lifted.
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
    static constexpr float LongestClick = 0.4f; // of a finger that rests; it has begun a drag by then
    static constexpr float DoubleClickTime = 0.3f;

    std::vector<Finger> m_fingers;
    Gesture m_gesture = Gesture::None;
    float m_pressedFor = 0;
    float m_sinceClick = 1;
    Vector2 m_slack;   // how far the finger had gone before it counted as a drag
    Vector2 m_last;    // where the finger, or the pinch's centre, was in the last frame
    Vector2 m_speed;   // of the drag, smoothed
    float m_width = 0; // of the pinch
    bool m_isLocked = false;
};

} // namespace Engine
