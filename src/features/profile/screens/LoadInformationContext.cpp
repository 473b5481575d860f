#include "features/profile/screens/LoadInformationContext.h"

#include "features/profile/screens/LoadInformationView.h"

namespace Gui {

COMPONENT_TYPE(LoadInformationContext, Core::BaseBehaviour);

void LoadInformationContext::StartCommand() {
    ScreenContext::StartCommand();
    Host().GetComponentBelow<LoadInformationView>(/*withHidden=*/true)->InitiallizeFromService();
}

} // namespace Gui
