#pragma once

#include "features/character/widgets/CommonCharacterIconHandler.h"
#include "features/item/widgets/CommonItemModel.h"

namespace Gui {

struct RewardTile {
    // Fills a tile with whatever is to win or to buy, and how many where it has room for that. What the
    // master data doesn't know leaves an empty frame.
    static void Show(CommonCharacterIconHandler& tile, const CommonItemModel& reward,
                     const AssetPlaceBase::UnloadListAction& addUnloadList,
                     Core::BaseBehaviour::Callback tap = {});
};

} // namespace Gui
