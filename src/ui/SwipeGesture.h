#pragma once

#include "engine/Event.h"
#include "engine/input/Pointer.h"
#include "engine/stage/Component.h"

namespace Gui {

// Reports quick swipes over its object by direction. A diagonal swipe can fire two events: first left or
// right, then down or up.
class SwipeGesture : public Engine::Component, public Engine::DragListener {
    COMPONENT(SwipeGesture)
public:
    Engine::Event<> OnSwipeLeft, OnSwipeRight, OnSwipeDown, OnSwipeUp;

    void OnDragBegin(const Engine::Pointer& pointer) override;
    void OnDrag(const Engine::Pointer&) override {}
    void OnDragEnd(const Engine::Pointer& pointer) override;

private:
    float ThresholdSenconds = 1;   // slower movements don't count as swipes
    float ThresholdDistance = 100; // minimum length, measured along each axis
    Engine::Vector2 beginPosition;
    double beginTime = 0;
};

} // namespace Gui
