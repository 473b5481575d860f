#include "features/item/screens/ItemContext.h"

#include "features/item/screens/ItemView.h"

namespace Gui::Item {

COMPONENT_TYPE(ItemContext, Core::BaseBehaviour);

void ItemContext::StartCommand() {
    ScreenContext::StartCommand();
    Host().GetComponentBelow<ItemView>(/*withHidden=*/true)->InitializeFromService();
}

} // namespace Gui::Item
