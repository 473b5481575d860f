#pragma once

#include "ui/effects/MotionHelper.h"

namespace Gui::Town {

// A motion behind which the map may be rebuilt.
class MapMotionHelper : public MotionHelper {
    COMPONENT(MapMotionHelper)
public:
    // What the timeline asks for by LoadMap; the motion goes on when it is done.
    using MapLoadingAction = std::function<void(Callback done)>;
    void SetMapLoadingAction(MapLoadingAction action) { m_mapLoadingAction = std::move(action); }
    void LoadMap();

private:
    MapLoadingAction m_mapLoadingAction;
};

} // namespace Gui::Town
