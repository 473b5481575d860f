#pragma once

#include "ui/effects/MotionHelper.h"

namespace Gui::Town {

// A full-screen motion, behind which the map can be rebuilt.
class MapMotionHelper : public MotionHelper {
    COMPONENT(MapMotionHelper)
public:
    // Runs when the timeline calls LoadMap. The motion continues once the action has called `done`.
    using MapLoadingAction = std::function<void(Callback done)>;
    void SetMapLoadingAction(MapLoadingAction action) { m_mapLoadingAction = std::move(action); }
    void LoadMap();

private:
    MapLoadingAction m_mapLoadingAction;
};

} // namespace Gui::Town
