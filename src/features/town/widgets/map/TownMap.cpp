#include "features/town/widgets/map/TownMap.h"

#include "features/town/widgets/map/HomeMapConfig.h"

namespace Gui::Town {

COMPONENT_TYPE(TownMap, Core::BaseBehaviour, FIELD("map", mapManager),
               FIELD("camera", mapCameraTouchController), FIELD("people", mapCharacterManager),
               FIELD("collect", mapItemCollectView), FIELD("motions", mapMotionView),
               FIELD("treasures", mapTreasureManager));

void TownScreen::SetAllTapEvent(bool isActive) {
    GetTownMap()->AllowInput(isActive);
}

TownScreen& TownMap::Screen() const {
    return *Host().GetComponentInParents<TownScreen>();
}

TownMap& TownMap::Of(const Engine::Component& component) {
    return *component.Host().GetComponentInParents<TownMap>();
}

Engine::Routine TownMap::Open(int32_t townLevel, std::vector<TownScreen::Facility> facilities) {
    mapManager->LoadMapObject(HomeMapConfig::MapChipThemeId(), townLevel);
    mapCameraTouchController->SetMapUnlockLevel(townLevel);
    mapCharacterManager->SetMapCharacters(mapManager->GetGridManager());
    co_await mapManager->LoadBuildings(Screen().IsFriendTown(), std::move(facilities));
}

void TownMap::AllowInput(bool isOn) {
    // A lock blocks every screen, so a hidden town doesn't take one.
    const bool isLocked = !isOn && Host().IsActive();
    m_input = isLocked ? InputLock::Take() : InputLock();
    mapCameraTouchController->ActiveTouchInput(isOn);
}

} // namespace Gui::Town
