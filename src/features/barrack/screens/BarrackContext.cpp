#include "features/barrack/screens/BarrackContext.h"

#include "features/barrack/screens/BarrackView.h"

namespace Gui::Barrack {

COMPONENT_TYPE(BarrackContext, Core::BaseBehaviour, FIELD("view", m_view), OPERATION(ActiveScene));

BarrackView& BarrackContext::View() {
    return *Instance()->m_view;
}

void BarrackContext::StartCommand() {
    ScreenContext::StartCommand();
    m_view->InitializeFromService();
}

} // namespace Gui::Barrack
