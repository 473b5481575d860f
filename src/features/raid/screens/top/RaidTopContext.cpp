#include "features/raid/screens/top/RaidTopContext.h"

#include "features/raid/screens/top/RaidTopView.h"

namespace Gui::RaidTop {

COMPONENT_TYPE(RaidTopContext, Core::BaseBehaviour);

void RaidTopContext::StartCommand() {
    ScreenContext::StartCommand();
    m_command.emplace(*this);
    Host().GetComponentBelow<RaidTopView>(/*withHidden=*/true)->Initialize(*this);
    m_command->GetRaidStatus();
}

} // namespace Gui::RaidTop
