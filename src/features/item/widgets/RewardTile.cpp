#include "features/item/widgets/RewardTile.h"

namespace Gui {

void RewardTile::Show(CommonCharacterIconHandler& tile, const CommonItemModel& reward,
                      const AssetPlaceBase::UnloadListAction& addUnloadList,
                      Core::BaseBehaviour::Callback tap) {
    if (reward.EquipmentMaster)
        tile.SetEquipmentInfo(*reward.EquipmentMaster, addUnloadList, std::move(tap));
    else if (reward.CharacterMaster)
        tile.SetCharacterInfo(reward.CharacterMaster, addUnloadList, std::move(tap));
    else if (reward.ItemMaster)
        tile.SetItemInfo(*reward.ItemMaster, addUnloadList, std::move(tap));
    else
        tile.SetBlankFrame();
    tile.SetAmount(reward.Count);
}

} // namespace Gui
