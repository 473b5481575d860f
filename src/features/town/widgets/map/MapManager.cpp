#include "features/town/widgets/map/MapManager.h"

#include "bundles/TemplatePathConstants.h"
#include "engine/Log.h"
#include "engine/Random.h"
#include "engine/assets/Resources.h"
#include "engine/text/Format.h"
#include "features/town/TownManager.h"
#include "features/town/widgets/map/BuildingHandler.h"
#include "features/town/widgets/map/HomeMapConfig.h"
#include "features/town/widgets/map/MapGround.h"
#include "features/town/widgets/map/TownMap.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"
#include "scenes/LoadingViewManager.h"

namespace Gui::Town {

using CoreManager::Town::UserFacilityModel;
using Engine::Ref;
using Engine::SceneObject;

COMPONENT_TYPE(MapManager, Core::BaseBehaviour, FIELD("ground", m_ground));

namespace {

SceneObject& MakeBuiltIn(const std::string& path, SceneObject& parent) {
    return Engine::Resources::Load<Engine::ObjectTemplate>(path)->Make(parent);
}

struct BuildingSize {
    int CellsPerSide;
    const char* Template;
};
BuildingSize SizeOf(int32_t facilityKind) {
    using CoreManager::Town::FacilityType;
    if (facilityKind == static_cast<int32_t>(FacilityType::BaseCastle))
        return {3, TemplatePathConstants::HomeFacility3Mass_Path};
    if (facilityKind == static_cast<int32_t>(FacilityType::Arena))
        return {2, TemplatePathConstants::HomeFacility2Mass_Path};
    return {1, TemplatePathConstants::HomeFacility1Mass_Path};
}

} // namespace

void MapManager::LoadMapObject(int32_t mapTheme, int32_t townLevel) {
    // The map doesn't grow beyond level 5.
    m_map = MakeBuiltIn(
        Engine::Format(TemplatePathConstants::MapData_Path, mapTheme, std::clamp(townLevel, 1, 5)), Host());
    m_gridManager = m_map->GetComponent<GridManager>();
    MakeBuiltIn(Engine::Format(TemplatePathConstants::MapBgData_Path, mapTheme), Host());
    m_ground->Refresh();
}

Engine::Routine MapManager::LoadBuildings(bool isFriendTown, std::vector<Facility> facilities) {
    m_isFriendTown = isFriendTown;
    m_buildingList.clear();
    // In groups of every fifth building, with a free frame between them, to keep each frame short.
    for (size_t group = 0; group < std::min(PARALLEL_LOAD_COUNT, facilities.size()); ++group) {
        for (size_t index = group; index < facilities.size(); index += PARALLEL_LOAD_COUNT)
            CreateNewBuilding(facilities[index]);
        co_await Engine::NextFrame();
        co_await Engine::NextFrame();
    }
}

void MapManager::CreateNewBuilding(const Facility& facility) {
    if (!facility->MainMaster) return;
    const BuildingSize size = SizeOf(facility->MainMaster->FacilityKind);
    const bool isCastle =
        facility->MainMaster->FacilityKind == static_cast<int32_t>(FacilityType::BaseCastle);
    const Ref<GridHandler> cell =
        isCastle ? m_gridManager->GetMainCastleGridHandler()
                 : m_gridManager->GetBuildingGridHandler(static_cast<float>(facility->X),
                                                         static_cast<float>(facility->Y));
    if (!cell)
        return Engine::Log::Warning(Engine::Format("{0} can't be placed on the map at {1}, {2}",
                                                   facility->MainMaster->Name, facility->X, facility->Y));

    const float delay = isCastle ? 0 : Engine::Random::Float(0.3f, 1.0f); // they shouldn't all pop up at once
    SceneObject& building = cell->GetGlassHandler()->SetBuilding(
        *m_gridManager, *Engine::Resources::Load<Engine::ObjectTemplate>(size.Template), size.CellsPerSide,
        isCastle, delay);
    cell->PossessGrid();
    const Ref<BuildingHandler> handler = building.GetComponent<BuildingHandler>();
    handler->OpenBuilding(facility);
    m_buildingList.push_back(handler);
    m_ground->Refresh();
}

void MapManager::UpdateBuilding(const Facility& facility) {
    if (const auto building = GetBuildingHandler(*facility)) building->ResetUserFacilityData(facility);
}

void MapManager::TownMapLevelUp(int32_t townLevel, Callback callback) {
    LoadingViewManager::Instance()->ActiveLoadingWindow(
        LoadingWindowType::SceneLoading, IfAlive([this, townLevel, callback = std::move(callback)] {
            m_map->Destroy();
            LoadMapObject(HomeMapConfig::MapChipThemeId(), townLevel);
            const TownMap& town = TownMap::Of(*this);
            town.mapCameraTouchController->SetMapUnlockLevel(townLevel);
            town.mapCharacterManager->ReloadCharacterAction(m_gridManager);
            StartRoutine(RebuildAll(callback));
        }));
}

Engine::Routine MapManager::RebuildAll(Callback callback) {
    const std::vector<Facility> facilities = CoreManager::User::Player().UserFacilities;
    co_await LoadBuildings(m_isFriendTown, facilities);
    Engine::Log::Warning("WaitingForLoadBuilding END");
    LoadingViewManager::Instance()->CloseLoadingWindow();
    if (callback) callback();
}

bool MapManager::HaveCurrentBuilding(FacilityType type) {
    return !Core::Library<CoreManager::Town::TownManager>()->GetUserFacilityByType(type).empty();
}

Ref<BuildingHandler> MapManager::GetBuildingHandler(const UserFacilityModel& facility) const {
    for (const auto& building : m_buildingList)
        if (building && building->GetUserFacilityData()->FacilityId == facility.FacilityId) return building;
    return {};
}

Ref<SceneObject> MapManager::GetTransforomFromCd(const std::string& facilityCd) const {
    for (const auto& building : m_buildingList)
        if (building && building->GetUserFacilityData()->ObjectCd == facilityCd) return building->Host();
    return {};
}

} // namespace Gui::Town
