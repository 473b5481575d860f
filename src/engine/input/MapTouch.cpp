#include "engine/input/MapTouch.h"

#include "engine/input/InputDispatcher.h"
#include "engine/time/Clock.h"

namespace Engine {

COMPONENT_TYPE(MapTouch, Component);

void MapTouch::Lock() {
    Cancel();
    m_isLocked = true;
}

void MapTouch::Cancel() {
    const Gesture gesture = std::exchange(m_gesture, Gesture::None);
    if (gesture == Gesture::Drag) DragStopped.Fire(GetDrag(), {});
    if (gesture == Gesture::Pinch) PinchStopped.Fire();
    m_fingers.clear();
}

void MapTouch::OnUpdate() {
    const InputDispatcher& dispatcher = InputDispatcher::Instance();
    const float step = Clock::RealStep();
    m_sinceClick += step;
    m_pressedFor += step;
    // A copy: a listener may step the stage.
    const std::vector<InputDispatcher::Input> inputs = dispatcher.FrameInputs();
    for (const InputDispatcher::Input& input : inputs) {
        if (m_isLocked || !IsActiveAndEnabled()) break;
        switch (input.What) {
        case InputDispatcher::Act::Press:
            if (!InputDispatcher::WidgetAt(input.Where)) Press(input.Id, input.Where);
            break;
        case InputDispatcher::Act::Move:
            for (Finger& finger : m_fingers)
                if (finger.Id == input.Id) finger.Position = input.Where;
            break;
        case InputDispatcher::Act::Release:
            Release(input.Id);
            break;
        case InputDispatcher::Act::Cancel:
            Cancel();
            break;
        case InputDispatcher::Act::Wheel:
            if (const auto place = dispatcher.LastPosition(); place && !InputDispatcher::WidgetAt(*place))
                WheelTurned.Fire(*place, input.Where.Y);
            break;
        }
    }
    if (m_isLocked && dispatcher.Touches().empty()) m_isLocked = false;
    if (!m_fingers.empty()) Follow();
}

void MapTouch::Press(int id, Vector2 position) {
    m_fingers.push_back({id, position, position});
    FingerDown.Fire(position);
    if (m_fingers.size() == 1) {
        m_gesture = Gesture::Press;
        m_pressedFor = 0;
        m_speed = {};
    } else if (m_fingers.size() == 2) {
        // The drag ends without a speed, so that the map stays under the fingers.
        if (std::exchange(m_gesture, Gesture::None) == Gesture::Drag) DragStopped.Fire(GetDrag(), {});
        if (m_fingers.size() == 2) BeginPinch(); // unless a listener has locked the map
    }
}

void MapTouch::BeginPinch() {
    m_gesture = Gesture::Pinch;
    m_last = (m_fingers[0].Position + m_fingers[1].Position) * 0.5f;
    m_width = (m_fingers[0].Position - m_fingers[1].Position).Length();
    PinchStarted.Fire();
}

void MapTouch::Release(int id) {
    const auto finger = std::ranges::find(m_fingers, id, &Finger::Id);
    if (finger == m_fingers.end()) return;
    const Drag drag = GetDrag();
    const Vector2 place = finger->Position;
    const bool hasOnlyRested = m_gesture == Gesture::Drag && m_slack.Length() < DragDistance;
    const bool isShort = m_pressedFor < LongestClick && (place - finger->Start).Length() < DragDistance;
    const bool isClick = (m_gesture == Gesture::Press || hasOnlyRested) && isShort;
    m_fingers.erase(finger);
    if (m_gesture == Gesture::Pinch) {
        if (m_fingers.size() >= 2) return BeginPinch();
        PinchStopped.Fire();
        if (m_fingers.empty()) return; // a listener may have locked the map
        // The remaining finger can start a drag of its own.
        m_fingers[0].Start = m_fingers[0].Position;
        m_gesture = Gesture::Press;
        m_pressedFor = LongestClick; // never a click
        return;
    }
    const Gesture gesture = std::exchange(m_gesture, Gesture::None);
    if (gesture == Gesture::Drag) DragStopped.Fire(drag, m_speed);
    if (!isClick) return;
    const bool isDouble = std::exchange(m_sinceClick, 0.0f) < DoubleClickTime;
    Clicked.Fire(place, isDouble);
}

MapTouch::Drag MapTouch::GetDrag() const {
    return m_fingers.empty() ? Drag{} : Drag{m_fingers[0].Start, m_fingers[0].Position};
}

// Updates the gesture after all of the frame's input has been handled.
void MapTouch::Follow() {
    const float step = Clock::RealStep();
    const Vector2 place = m_fingers[0].Position;
    if (m_gesture == Gesture::Press) {
        const Vector2 way = place - m_fingers[0].Start;
        if (way.Length() < DragDistance && m_pressedFor < HoldTime) return;
        m_gesture = Gesture::Drag;
        m_slack = way; // tells Release whether the finger has only rested
        m_last = place;
        DragStarted.Fire(GetDrag());
    } else if (m_gesture == Gesture::Drag) {
        if (step > 0) {
            constexpr float Adaptation = 15; // how fast m_speed follows the finger's speed, per second
            const float weight = std::min(1.0f, step * Adaptation);
            m_speed = m_speed * (1 - weight) + (place - m_last) * (weight / step);
        }
        m_last = place;
        DragMoved.Fire(GetDrag());
    } else if (m_gesture == Gesture::Pinch) {
        const Vector2 centre = (place + m_fingers[1].Position) * 0.5f;
        const float width = (place - m_fingers[1].Position).Length();
        const bool isMeasurable = m_width > 1 && width > 1; // not while the fingers touch each other
        const Pinch pinch{
            .Centre = centre, .Moved = centre - m_last, .Scale = isMeasurable ? width / m_width : 1};
        m_last = centre;
        m_width = width;
        PinchMoved.Fire(pinch);
    }
}

} // namespace Engine
