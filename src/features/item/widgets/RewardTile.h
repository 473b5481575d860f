#pragma once

#include "features/character/widgets/CommonCharacterIconHandler.h"
#include "features/item/widgets/CommonItemModel.h"

namespace Gui {

struct RewardTile {
    // Shows a reward or an offer on a tile, with its count if the tile has room for that. Anything that is
    // missing from the master data leaves an empty frame.
    static void Show(CommonCharacterIconHandler& tile, const CommonItemModel& reward,
                     const AssetSlotBase::UnloadListAction& addUnloadList,
                     Core::BaseBehaviour::Callback tap = {});
};

} // namespace Gui
