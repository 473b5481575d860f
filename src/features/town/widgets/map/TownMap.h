#pragma once

#include "engine/draw/Camera.h"
#include "features/town/widgets/map/MapCameraTouchController.h"
#include "features/town/widgets/map/MapCharacterManager.h"
#include "features/town/widgets/map/MapItemCollectView.h"
#include "features/town/widgets/map/MapManager.h"
#include "features/town/widgets/map/MapMotionView.h"
#include "features/town/widgets/map/MapTreasureManager.h"
#include "features/town/widgets/map/TownScreen.h"
#include "framework/EventSystemUtils.h"

namespace Gui::Town {

// A town's map with everything on it. In scene files it is the part town/TownMap, which belongs below a
// TownScreen, beside the screen's canvas:
//
//     - name: Home
//       with: {HomeContext: {}, HomeView: {town: Town, windows: Ui/Windows, ...}}
//       children:
//         - {name: Town, use: town/TownMap}
//         - {name: Ui, with: {Canvas: {}}, children: [{name: Windows, use: town/TownWindows}, ...]}
//
//     StartRoutine(m_town->Open(level, facilities));
class TownMap : public Core::BaseBehaviour {
    COMPONENT(TownMap)
public:
    Engine::Ref<MapManager> mapManager;
    Engine::Ref<MapCameraTouchController> mapCameraTouchController;
    Engine::Ref<MapCharacterManager> mapCharacterManager;
    Engine::Ref<MapItemCollectView> mapItemCollectView;
    Engine::Ref<MapMotionView> mapMotionView;
    Engine::Ref<MapTreasureManager> mapTreasureManager;

    TownScreen& Screen() const;
    // Returns the map that a component belongs to.
    static TownMap& Of(const Engine::Component& component);

    // Sets up the map, the camera and the characters, then adds the buildings, and ends when all are there.
    // If the screen is hidden and shown again, the characters are recreated from current data.
    Engine::Routine Open(int32_t townLevel, std::vector<TownScreen::Facility> facilities);

    void AllowInput(bool isOn); // for the map and all widgets; hiding the town enables the widgets again
    void OnDisabled() override { m_input.Release(); }

private:
    InputLock m_input;
};

} // namespace Gui::Town
