#pragma once

#include <cstdint>

namespace Gui {

// How the player wants a list sorted.
struct SortTypeModel {
    int32_t SortIndex = 0; // the chosen key
    bool Descend = false;
    bool Reset = false; // set by the reset button

    void InitializeModel(int32_t defaultIndex) { *this = {defaultIndex, true, false}; }
};

} // namespace Gui
