#pragma once

#include "ui/windows/FilterSortBar.h"

namespace Gui {

// Filters and sorts a list of the player's characters (the part CharaFilterSort).
class CharaFilterSortController : public FilterSortBar {
    COMPONENT(CharaFilterSortController)
public:
    // Both press the filter window's buttons: the screen hears of it.
    void SetFilterBy(Core::BattleActionType battleType); // that battle type alone, any attribute as before
    void ResetFilter();
};

} // namespace Gui
