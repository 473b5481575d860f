#include "features/item/widgets/RewardTile.h"

#include "features/item/widgets/ItemIconScrollView.h"

namespace Gui {

void RewardTile::Show(CommonCharacterIconHandler& tile, const CommonItemModel& reward,
                      const AssetSlotBase::UnloadListAction& addUnloadList,
                      Core::BaseBehaviour::Callback tap) {
    ShowOnTile(tile, reward, addUnloadList, std::move(tap));
    tile.SetAmount(reward.Count);
}

} // namespace Gui
