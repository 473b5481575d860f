#pragma once

#include "framework/BaseBehaviour.h"

#include <array>

namespace Gui::Blacksmith {

// Celebrates over the whole screen what has been made. One that doesn't come is over at once. Until it is,
// nothing can be touched.
class DevelopMotionView : public Core::BaseBehaviour {
    COMPONENT(DevelopMotionView)
public:
    using Materials = std::array<int32_t, 4>; // items; 0 for none

    void OpenDevelopMotion(int32_t equipmentId, const Materials& materialItemIds, Callback callback);
    void OpenLevelupMotion(int32_t equipmentId, Callback callback);
};

} // namespace Gui::Blacksmith
