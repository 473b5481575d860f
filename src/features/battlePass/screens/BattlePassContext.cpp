#include "features/battlePass/screens/BattlePassContext.h"

#include "features/battlePass/screens/BattlePassView.h"

namespace Gui::BattlePass {

COMPONENT_TYPE(BattlePassContext, Core::BaseBehaviour, FIELD("view", m_view));

void BattlePassContext::StartCommand() {
    ScreenContext::StartCommand();
    m_view->Initialize();
}

void BattlePassContext::ActiveScene(bool isActive) {
    ScreenContext::ActiveScene(isActive);
    if (isActive) m_view->ReturnFromOtherScene();
}

} // namespace Gui::BattlePass
