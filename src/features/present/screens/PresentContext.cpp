#include "features/present/screens/PresentContext.h"

#include "features/present/screens/PresentView.h"

namespace Gui::Present {

COMPONENT_TYPE(PresentContext, Core::BaseBehaviour);

void PresentContext::StartCommand() {
    ScreenContext::StartCommand();
    Host().GetComponentBelow<PresentView>(/*withHidden=*/true)->InitiallizeFromService();
}

} // namespace Gui::Present
