#include "features/tutorial/screens/TutorialContext.h"

#include "features/tutorial/screens/TutorialView.h"

namespace Gui::Tutorial {

COMPONENT_TYPE(TutorialContext, Core::BaseBehaviour);

void TutorialContext::StartCommand() {
    Host().GetComponentBelow<TutorialView>(/*withHidden=*/true)->InitializeFromService();
}

} // namespace Gui::Tutorial
