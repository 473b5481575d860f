#include "engine/widgets/Button.h"

namespace Engine {

COMPONENT_TYPE(Button, Selectable, FIELD("clicks", m_clicks), OPERATION(Press));

void Button::Press() {
    const Ref<Button> self(this);
    PerformAll(m_clicks);
    if (self) Clicked.Fire();
}

} // namespace Engine
