#pragma once

#include "records/BannerMoveType.h"
#include "records/QuestCategory.h"
#include "scenes/MoveScenePoint.h"

namespace Gui {

struct BannerMoveExtention {
    // Where a banner leads. A kind that nobody knows leads nowhere, and the log tells of it.
    static MoveScenePoint GetMoveScenePoint(Core::BannerMoveType moveType);
};

// What a banner leaves on the blackboard for the screen that it leads to.
struct BannerUtils {
    static void SetDataForTransfer(MoveScenePoint moveScenePoint, int32_t moveId);
    static void SetTargetQuestId(Core::QuestCategory questCategory, int32_t moveId);
};

} // namespace Gui
