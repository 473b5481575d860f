#pragma once

#include "records/BannerMoveType.h"
#include "records/QuestCategory.h"
#include "scenes/MoveScenePoint.h"

namespace Gui {

struct BannerMoveExtention {
    // Returns the screen that a banner opens. An unknown type is logged and opens none.
    static MoveScenePoint GetMoveScenePoint(Core::BannerMoveType moveType);
};

// Passes a banner's target to the screen that it opens, through the DataManager.
struct BannerUtils {
    static void SetDataForTransfer(MoveScenePoint moveScenePoint, int32_t moveId);
    static void SetTargetQuestId(Core::QuestCategory questCategory, int32_t moveId);
};

} // namespace Gui
