#include "features/friend/screens/FriendContext.h"

#include "features/friend/FriendManager.h"
#include "features/friend/screens/FriendView.h"
#include "framework/LibraryManager.h"

namespace Gui {

COMPONENT_TYPE(FriendContext, Core::BaseBehaviour);

void FriendContext::StartCommand() {
    ScreenContext::StartCommand();
    Core::Library<CoreManager::Friend::FriendManager>()->UpdateUserData(
        [view = Host().GetComponentBelow<FriendView>(/*withHidden=*/true)] {
            if (view) view->InitializeFromService();
        });
}

} // namespace Gui
