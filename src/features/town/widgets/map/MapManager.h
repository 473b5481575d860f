#pragma once

#include "engine/stage/ObjectTemplate.h"
#include "features/town/records/FacilityRows.h"
#include "features/town/widgets/map/GridManager.h"
#include "features/town/widgets/map/TownScreen.h"

namespace Gui::Town {

class BuildingHandler;
class MapGround;

// The land of a town and the buildings on it.
class MapManager : public Core::BaseBehaviour {
    COMPONENT(MapManager)
public:
    using Facility = TownScreen::Facility;
    using FacilityType = CoreManager::Town::FacilityType;

    // The land of a theme as it is at a level of the town. What was there before is not removed here.
    void LoadMapObject(int32_t mapTheme, int32_t townLevel);
    // A few at a time; over when all stand.
    Engine::Routine LoadBuildings(bool isFriendTown, std::vector<Facility> facilities);
    void CreateNewBuilding(const Facility& facility); // one without a cell on the map is left out
    void UpdateBuilding(const Facility& facility);    // that has grown
    // The town has outgrown its land: all stands again on the new one when it calls back.
    void TownMapLevelUp(int32_t townLevel, Callback callback);

    static bool HaveCurrentBuilding(FacilityType type); // in the player's own town
    // Missing where none stands.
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
