#pragma once

#include "features/adventure/AdventureManager.h"

namespace Gui::Helper {

// Finds the opening stories of events.
struct OpeningAdvHelper {
    using Adventures = CoreManager::Adventure::AdventureManager::Adventures;

    // Returns the stories not yet seen, for all open areas of the group, latest area first. If there is no
    // such group, for all open areas.
    static Adventures HaveOpeningEventQuestAdv(int32_t selectEventAreaGroupId);
};

} // namespace Gui::Helper
