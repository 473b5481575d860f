#include "features/adventure/screens/ScenarioListContext.h"

#include "features/adventure/screens/ScenarioListView.h"

namespace Gui::ScenarioList {

COMPONENT_TYPE(ScenarioListContext, Core::BaseBehaviour);

void ScenarioListContext::StartCommand() {
    ScreenContext::StartCommand();
    Host().GetComponentBelow<ScenarioListView>(/*withHidden=*/true)->InitiallizeFromService();
}

} // namespace Gui::ScenarioList
