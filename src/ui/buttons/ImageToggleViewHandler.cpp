#include "ui/buttons/ImageToggleViewHandler.h"

#include "framework/ComponentUtils.h"

namespace Gui {

COMPONENT_TYPE(ImageToggleViewHandler, Core::BaseBehaviour, OPTIONAL_FIELD("switchOn", m_switchOn));

void ImageToggleViewHandler::ActiveToggle(bool isOn) {
    Core::ComponentUtils::SetActiveSceneObject(m_switchOn, isOn);
}

} // namespace Gui
