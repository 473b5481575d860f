#pragma once

#include "features/item/widgets/CommonItemModel.h"
#include "features/item/widgets/ItemIcon.h"
#include "ui/lists/ScrollItemHandler.h"

#include <vector>

namespace Gui {

// A row with what can be won.
class RewardListItemHandler : public ScrollItemHandler {
    COMPONENT(RewardListItemHandler)
public:
    // As many as there are places; the others are hidden.
    void SetIcons(const std::vector<CommonItemModel>& rewards,
                  const std::function<void(const CommonItemModel& reward)>& callback);

protected:
    std::vector<Engine::Ref<ItemIcon>> icons;
};

} // namespace Gui
