#include "features/home/screens/MirrativWindow.h"

#include "engine/widgets/Button.h"
#include "player/OpenUrlUtils.h"

namespace Gui {

COMPONENT_TYPE(MirrativWindow, PopupWindowBase, FIELD("view", m_viewingMirrativButton),
               FIELD("broadcast", m_deliveryMirrativButton));

void MirrativWindow::OnCreated() {
    Listen(m_viewingMirrativButton,
           [] { Core::OpenUrlUtils::OpenURL(Core::UserUrlSettingType::VIEWING_MIRRATIV); });
    Listen(m_deliveryMirrativButton,
           [] { Core::OpenUrlUtils::OpenURL(Core::UserUrlSettingType::DELIVERY_MIRRATIV); });
}

} // namespace Gui
