#pragma once

#include "ui/windows/FilterSortBar.h"

namespace Gui {

// Filters and sorts a list of the player's characters (the part CharaFilterSort).
class CharaFilterSortController : public FilterSortBar {
    COMPONENT(CharaFilterSortController)
public:
    // Both act like taps in the filter window, so the screen is notified.
    void SetFilterBy(Core::BattleActionType battleType); // only this battle type; attributes unchanged
    void ResetFilter();
};

} // namespace Gui
