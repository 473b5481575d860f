#include "features/expedition/screens/ExpeditionContext.h"

#include "features/expedition/screens/ExpeditionView.h"

namespace Gui::Expedition {

COMPONENT_TYPE(ExpeditionContext, Core::BaseBehaviour, FIELD("view", m_view));

ExpeditionView& ExpeditionContext::View() {
    return *Instance()->m_view;
}

void ExpeditionContext::StartCommand() {
    ScreenContext::StartCommand();
    m_view->InitializeFromService();
}

} // namespace Gui::Expedition
