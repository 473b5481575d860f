#include "ui/SwipeGesture.h"

#include "engine/time/Clock.h"

namespace Gui {

COMPONENT_TYPE(SwipeGesture, Engine::Component, OPTIONAL_FIELD("seconds", ThresholdSenconds),
               OPTIONAL_FIELD("distance", ThresholdDistance));

void SwipeGesture::OnDragBegin(const Engine::Pointer& pointer) {
    beginPosition = pointer.PressedAt;
    beginTime = Engine::Clock::RealSeconds();
}

void SwipeGesture::OnDragEnd(const Engine::Pointer& pointer) {
    if (Engine::Clock::RealSeconds() - beginTime >= ThresholdSenconds) return;
    const Engine::Vector2 way = pointer.Position - beginPosition;
    if (way.X <= -ThresholdDistance) OnSwipeLeft.Fire();
    if (way.X >= ThresholdDistance) OnSwipeRight.Fire();
    if (way.Y <= -ThresholdDistance) OnSwipeDown.Fire();
    if (way.Y >= ThresholdDistance) OnSwipeUp.Fire();
}

} // namespace Gui
