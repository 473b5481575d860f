#include "ui/buttons/TogglePair.h"

namespace Gui {

COMPONENT_TYPE(TogglePair, Engine::Component, FIELD("on", m_onToggle), FIELD("off", m_offToggle));

void TogglePair::SetIsOn(bool value) {
    m_onToggle->SetOn(value);
    m_offToggle->SetOn(!value);
}

} // namespace Gui
