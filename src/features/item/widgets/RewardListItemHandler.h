#pragma once

#include "features/item/widgets/CommonItemModel.h"
#include "features/item/widgets/ItemIcon.h"
#include "ui/lists/ScrollItemHandler.h"

#include <vector>

namespace Gui {

// A row of rewards.
class RewardListItemHandler : public ScrollItemHandler {
    COMPONENT(RewardListItemHandler)
public:
    // Shows as many rewards as the row has icons, and hides unused icons.
    void SetIcons(const std::vector<CommonItemModel>& rewards,
                  const std::function<void(const CommonItemModel& reward)>& callback);

protected:
    std::vector<Engine::Ref<ItemIcon>> icons;
};

} // namespace Gui
