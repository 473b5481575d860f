#include "features/news/screens/InformationContext.h"

#include "features/news/screens/InformationView.h"

namespace Gui::Information {

COMPONENT_TYPE(InformationContext, Core::BaseBehaviour);

void InformationContext::StartCommand() {
    ScreenContext::StartCommand();
    Host().GetComponentBelow<InformationView>(/*withHidden=*/true)->InitiallizeFromService();
}

} // namespace Gui::Information
