#include "features/settings/screens/OtherSettingContext.h"

#include "features/settings/screens/OtherSettingView.h"

namespace Gui::OtherSetting {

COMPONENT_TYPE(OtherSettingContext, Core::BaseBehaviour);

void OtherSettingContext::StartCommand() {
    ScreenContext::StartCommand();
    Host().GetComponentBelow<OtherSettingView>(/*withHidden=*/true)->InitiallizeFromService();
}

} // namespace Gui::OtherSetting
