#pragma once

#include "features/adventure/AdventureManager.h"

namespace Gui::Helper {

// The stories with which an event opens.
struct OpeningAdvHelper {
    using Adventures = CoreManager::Adventure::AdventureManager::Adventures;

    // Those that the player has not seen yet, of the areas that are open now: the latest area first. A group
    // that doesn't exist stands for all areas.
    static Adventures HaveOpeningEventQuestAdv(int32_t selectEventAreaGroupId);
};

} // namespace Gui::Helper
