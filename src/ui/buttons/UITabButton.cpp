#include "ui/buttons/UITabButton.h"

#include "engine/stage/SceneObject.h"
#include "engine/widgets/Button.h"
#include "framework/ComponentUtils.h"

namespace Gui {

COMPONENT_TYPE(UITabButton, Engine::Component, OPTIONAL_FIELD("onImage", m_onImage),
               OPTIONAL_FIELD("offImage", m_offImage), OPTIONAL_FIELD("label", m_textLabel));

void UITabButton::SetOnImage(bool on) {
    Host().GetComponent<Engine::Button>()->SetTarget(on ? m_onImage : m_offImage);
    Core::ComponentUtils::SafeSetActive(m_onImage, on);
    Core::ComponentUtils::SafeSetActive(m_offImage, !on);
}

void UITabButton::SetText(const std::string& text) {
    if (m_textLabel) m_textLabel->SetText(text);
}

} // namespace Gui
