#include "ui/buttons/IconButton.h"

#include "engine/stage/SceneObject.h"
#include "engine/time/Clock.h"
#include "framework/ComponentUtils.h"

namespace Gui {

COMPONENT_TYPE(IconButton, Engine::Button, FIELD("eventTime", m_eventTime));

void IconButton::Show(const char* child, bool isShown) {
    Core::ComponentUtils::SetActiveSceneObject(Host().Find(child), isShown);
}

void IconButton::SetSelect(bool value) {
    Show("Highlight", value);
    m_isSelected = value;
}

void IconButton::OnPress(const Engine::Pointer& pointer) {
    if (!IsInteractable()) return;
    Button::OnPress(pointer);
    m_isHeld = true;
    m_elapsedTime = 0;
    OnDown.Fire();
}

void IconButton::OnRelease(const Engine::Pointer& pointer) {
    Button::OnRelease(pointer);
    m_isHeld = false;
    if (IsInteractable()) OnUp.Fire();
}

void IconButton::OnDisabled() {
    Button::OnDisabled();
    m_isHeld = false;
}

void IconButton::OnEnter(const Engine::Pointer&) {
    if (IsInteractable() && !m_isEmpty) OnEntered.Fire();
}

void IconButton::OnExit(const Engine::Pointer&) {
    if (IsInteractable() && !m_isEmpty) OnExited.Fire();
}

void IconButton::OnUpdate() {
    if (!m_isHeld) return;
    m_elapsedTime += Engine::Clock::GameStep();
    if (m_elapsedTime <= m_eventTime) return;
    m_isHeld = false;
    OnPressed.Fire();
}

} // namespace Gui
