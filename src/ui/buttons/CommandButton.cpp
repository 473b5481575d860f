#include "ui/buttons/CommandButton.h"

#include "engine/animation/Animator.h"

namespace Gui {

COMPONENT_TYPE(CommandButton, Engine::Component, FIELD("interactable", m_isInteractable),
               FIELD("normal", m_normal), FIELD("highlighted", m_highlighted), FIELD("pressed", m_pressed),
               FIELD("disabled", m_disabled));

void CommandButton::SetInteractable(bool value) {
    m_isInteractable = value;
    SetTrigger();
}

void CommandButton::SetTrigger() {
    const Engine::Ref<Engine::Animator> animator = Host().GetComponent<Engine::Animator>();
    if (!animator) return;
    // An earlier trigger may not have started its transition yet.
    for (const std::string& trigger : {m_normal, m_highlighted, m_pressed, m_disabled})
        animator->ResetTrigger(trigger);
    animator->SetTrigger(!m_isInteractable ? m_disabled
                         : m_isPressed     ? m_pressed
                         : m_isEntered     ? m_highlighted
                                           : m_normal);
}

void CommandButton::Change(bool& state, bool value, Engine::Event<>& event) {
    const bool isBeginning = value;
    if (state == value || (isBeginning && !m_isInteractable)) return;
    state = value;
    if (!m_isInteractable) return; // turned off while it was pressed
    SetTrigger();
    event.Fire();
}

} // namespace Gui
