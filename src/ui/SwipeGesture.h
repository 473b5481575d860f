#pragma once

#include "engine/Event.h"
#include "engine/input/Pointer.h"
#include "engine/stage/Component.h"

namespace Gui {

// Tells of a quick stroke over its object, by where it leads. A slanting one can tell twice: first to which
// side, then up or down.
class SwipeGesture : public Engine::Component, public Engine::DragListener {
    COMPONENT(SwipeGesture)
public:
    Engine::Event<> OnSwipeLeft, OnSwipeRight, OnSwipeDown, OnSwipeUp;

    void OnDragBegin(const Engine::Pointer& pointer) override;
    void OnDrag(const Engine::Pointer&) override {}
    void OnDragEnd(const Engine::Pointer& pointer) override;

private:
    float ThresholdSenconds = 1;   // one that takes as long is none
    float ThresholdDistance = 100; // the least, along each axis
    Engine::Vector2 beginPosition;
    double beginTime = 0;
};

} // namespace Gui
