#include "framework/debug/DebugUiButtonHandler.h"

#include "engine/draw/OpacityGroup.h"
#include "engine/stage/SceneObject.h"
#include "engine/time/Clock.h"

namespace Core {
namespace {

constexpr float HoldTime = 1;
constexpr float MaxHoldMove = 20; // a longer movement drags the button

} // namespace

COMPONENT_TYPE(DebugUiButtonHandler, BaseBehaviour, FIELD("button", m_buttonTransform),
               FIELD("opacity", m_canvasGroup));

void DebugUiButtonHandler::Show() {
    m_canvasGroup->SetAlpha(1);
}
void DebugUiButtonHandler::Hide() {
    m_canvasGroup->SetAlpha(0);
}

void DebugUiButtonHandler::OnPress(const Engine::Pointer&) {
    m_downStartTime = Engine::Clock::RealSeconds();
    m_holdRoutine.Stop();
    m_holdRoutine = StartRoutine(TimeForPointerDown());
}

Engine::Routine DebugUiButtonHandler::TimeForPointerDown() {
    m_isPointerHolding = true;
    co_await Engine::Seconds(HoldTime);
    if (m_isPointerHolding) Hide();
    m_isPointerHolding = false;
}

void DebugUiButtonHandler::OnRelease(const Engine::Pointer&) {
    m_isPointerHolding = false;
}

void DebugUiButtonHandler::OnClick(const Engine::Pointer&) {
    if (Engine::Clock::RealSeconds() - m_downStartTime >= HoldTime) return;
    Show();
    Host().SendUpwards("SwitchPanel");
}

void DebugUiButtonHandler::OnDrag(const Engine::Pointer& pointer) {
    m_buttonTransform->SetWorldPosition(m_buttonTransform->WorldPosition() + Engine::Vector3(pointer.Moved));
    if ((pointer.Position - pointer.PressedAt).Length() >= MaxHoldMove) m_isPointerHolding = false;
}

} // namespace Core
