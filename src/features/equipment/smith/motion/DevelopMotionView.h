#pragma once

#include "framework/BaseBehaviour.h"

#include <array>

namespace Gui::Blacksmith {

// Full-screen animations for crafting and enhancing. The callback runs at the end, or at once if the
// animation can't be loaded. Nothing else can be tapped meanwhile.
class DevelopMotionView : public Core::BaseBehaviour {
    COMPONENT(DevelopMotionView)
public:
    using Materials = std::array<int32_t, 4>; // items; 0 for none

    void OpenDevelopMotion(int32_t equipmentId, const Materials& materialItemIds, Callback callback);
    void OpenLevelupMotion(int32_t equipmentId, Callback callback);
};

} // namespace Gui::Blacksmith
