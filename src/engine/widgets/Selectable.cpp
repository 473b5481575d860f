#include "engine/widgets/Selectable.h"

#include "engine/animation/Animator.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/stage/SceneObject.h"

namespace Engine {

COMPONENT_TYPE(Selectable, Component, FIELD("interactable", m_isInteractable),
               OPTIONAL_FIELD("target", m_target), FIELD("normal", m_normal), FIELD("pressed", m_pressed),
               FIELD("disabled", m_disabled), FIELD("tints", m_tints));

void Selectable::SetInteractable(bool interactable) {
    if (m_isInteractable == interactable) return;
    m_isInteractable = interactable;
    ShowLook();
}

bool Selectable::Reacts() const {
    return m_isInteractable && IsEnabled() && OpacityGroup::AllowsInput(Host());
}

// A widget that doesn't react keeps the look that its screen has given it.
void Selectable::OnPress(const Pointer&) {
    m_isPressed = Reacts();
    if (m_isPressed) ShowLook();
}

void Selectable::OnRelease(const Pointer&) {
    if (std::exchange(m_isPressed, false) && m_isInteractable) ShowLook();
}

void Selectable::ShowLook() {
    const bool isPressed = m_isPressed && Reacts();
    if (!m_target) m_target = Host().GetComponent<Graphic>();
    if (m_target && m_tints) {
        const Colour tint = !m_isInteractable ? m_disabled : isPressed ? m_pressed : m_normal;
        m_target->SetColour(tint.WithAlpha(m_target->Alpha()));
        m_target->SetMaterial(m_isInteractable ? Material::Plain : Material::Greyscale);
    }
    if (const Ref<Animator> animator = Host().GetComponent<Animator>()) {
        // An earlier trigger may not have started its transition yet.
        for (const char* const look : {"Normal", "Pressed", "Disabled"}) animator->ResetTrigger(look);
        animator->SetTrigger(!m_isInteractable ? "Disabled" : isPressed ? "Pressed" : "Normal");
    }
}

} // namespace Engine
