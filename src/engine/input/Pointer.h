#pragma once

#include "engine/Math.h"
#include "engine/Ref.h"

namespace Engine {

class SceneObject;

// A finger on the screen, or the mouse. Positions are in the screen's units from its lower left corner.
struct Pointer {
    static constexpr int Mouse = -1; // fingers count from 0

    int Id = Mouse;
    Vector2 Position;
    Vector2 Moved; // since the last event
    Vector2 PressedAt;
    Vector2 Wheel;           // steps, upwards and to the right
    Ref<SceneObject> Target; // the widget on which it was pressed
    bool IsDragging = false;
};

// Components receive input by implementing these interfaces. An event goes to the touched object, or to its
// nearest ancestor with a component that implements the interface.

class PressListener {
public:
    virtual ~PressListener() = default;
    virtual void OnPress(const Pointer& pointer) = 0;
    virtual void OnRelease(const Pointer& pointer) = 0; // anywhere, even if the press was cancelled
};

class ClickListener {
public:
    virtual ~ClickListener() = default;
    virtual void OnClick(const Pointer& pointer) = 0; // pressed and released on it, no other widget dragged
};

class HoverListener {
public:
    virtual ~HoverListener() = default;
    virtual void OnEnter(const Pointer& pointer) = 0;
    virtual void OnExit(const Pointer& pointer) = 0;
};

class DragListener {
public:
    virtual ~DragListener() = default;
    virtual void OnTouched(const Pointer&) {} // a drag may follow, or a click on something in it
    virtual void OnDragBegin(const Pointer& pointer) = 0;
    virtual void OnDrag(const Pointer& pointer) = 0;
    virtual void OnDragEnd(const Pointer& pointer) = 0;
};

class WheelListener {
public:
    virtual ~WheelListener() = default;
    virtual void OnWheel(const Pointer& pointer) = 0;
};

} // namespace Engine
