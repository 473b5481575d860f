#include "features/item/widgets/RewardListItemHandler.h"

#include "engine/stage/SceneObject.h"

namespace Gui {

COMPONENT_TYPE(RewardListItemHandler, ScrollItemHandler, FIELD("icons", icons));

void RewardListItemHandler::SetIcons(const std::vector<CommonItemModel>& rewards,
                                     const std::function<void(const CommonItemModel& reward)>& callback) {
    for (size_t index = 0; index < icons.size(); ++index) {
        icons[index]->Host().SetActive(index < rewards.size());
        if (index >= rewards.size()) continue;
        const CommonItemModel& reward = rewards[index];
        icons[index]->SetItemImage(reward.ItemType, reward.MasterId, reward.Count,
                                   [callback, reward] { callback(reward); });
    }
}

} // namespace Gui
