#pragma once

#include "engine/stage/ObjectTemplate.h"
#include "features/town/records/FacilityRows.h"
#include "features/town/widgets/map/GridManager.h"
#include "features/town/widgets/map/TownScreen.h"

namespace Gui::Town {

class BuildingHandler;
class MapGround;

// A town's map and the buildings on it.
class MapManager : public Core::BaseBehaviour {
    COMPONENT(MapManager)
public:
    using Facility = TownScreen::Facility;
    using FacilityType = CoreManager::Town::FacilityType;

    // Loads a theme's map for a town level. Doesn't remove the previous map.
    void LoadMapObject(int32_t mapTheme, int32_t townLevel);
    // Adds the buildings a few at a time, and ends when all are there.
    Engine::Routine LoadBuildings(bool isFriendTown, std::vector<Facility> facilities);
    void CreateNewBuilding(const Facility& facility); // ignored if its cell isn't on the map
    void UpdateBuilding(const Facility& facility);    // after it has grown
    // Replaces the map after the town has grown, and calls back when all buildings stand on the new one.
    void TownMapLevelUp(int32_t townLevel, Callback callback);

    static bool HaveCurrentBuilding(FacilityType type); // in the player's own town
    // Null if the building isn't on the map.
    Engine::Ref<BuildingHandler>
    GetBuildingHandler(const CoreManager::Town::UserFacilityModel& facility) const;
    Engine::Ref<Engine::SceneObject> GetTransforomFromCd(const std::string& facilityCd) const;
    Engine::Ref<GridManager> GetGridManager() const { return m_gridManager; }

private:
    static constexpr size_t PARALLEL_LOAD_COUNT = 5;

    Engine::Routine RebuildAll(Callback callback);

    Engine::Ref<MapGround> m_ground;
    Engine::Ref<Engine::SceneObject> m_map;
    Engine::Ref<GridManager> m_gridManager;
    std::vector<Engine::Ref<BuildingHandler>> m_buildingList;
    bool m_isFriendTown = false;
};

} // namespace Gui::Town
