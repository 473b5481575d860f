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
    const Engine::Vector2 movement = pointer.Position - beginPosition;
    if (movement.X <= -ThresholdDistance) OnSwipeLeft.Fire();
    if (movement.X >= ThresholdDistance) OnSwipeRight.Fire();
    if (movement.Y <= -ThresholdDistance) OnSwipeDown.Fire();
    if (movement.Y >= ThresholdDistance) OnSwipeUp.Fire();
}

} // namespace Gui
