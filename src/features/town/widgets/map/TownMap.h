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

// A town as it lives: the part town/TownMap of scene files, with all that belongs to it. It stands below a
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
    // The map on which a component stands.
    static TownMap& Of(const Engine::Component& component);

    // Map, camera and people at once, then the buildings; over when all stand. Whoever hides the screen and
    // shows it again finds the people as the player's data has them by then.
    Engine::Routine Open(int32_t townLevel, std::vector<TownScreen::Facility> facilities);

    void SetTouches(bool isOn); // of the widgets, too. They come back when the town is hidden
    void OnDisabled() override { m_input.Release(); }

private:
    InputLock m_input;
};

} // namespace Gui::Town
