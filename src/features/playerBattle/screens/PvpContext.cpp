#include "features/playerBattle/screens/PvpContext.h"

#include "features/playerBattle/screens/PvpView.h"

namespace Gui::Pvp {

COMPONENT_TYPE(PvpContext, Core::BaseBehaviour, FIELD("view", m_view));

PvpView& PvpContext::View() {
    return *Instance()->m_view;
}

void PvpContext::StartCommand() {
    ScreenContext::StartCommand();
    m_view->InitializeFromService();
}

} // namespace Gui::Pvp
