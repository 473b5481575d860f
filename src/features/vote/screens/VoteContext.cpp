#include "features/vote/screens/VoteContext.h"

#include "features/vote/screens/VoteView.h"

namespace Gui::Vote {

COMPONENT_TYPE(VoteContext, Core::BaseBehaviour);

void VoteContext::StartCommand() {
    ScreenContext::StartCommand();
    Host().GetComponentBelow<VoteView>(/*withHidden=*/true)->LoadInitData();
}

} // namespace Gui::Vote
