#include "features/town/screens/FriendTownContext.h"

#include "features/town/screens/FriendTownView.h"

namespace Gui {

COMPONENT_TYPE(FriendTownContext, Core::BaseBehaviour);

void FriendTownContext::StartCommand() {
    ScreenContext::StartCommand();
    Host().GetComponentBelow<FriendTownView>(/*withHidden=*/true)->InitializeFromService();
}

} // namespace Gui
