#include "features/town/widgets/map/MapCharacterManager.h"

#include "bundles/TemplatePathConstants.h"
#include "engine/assets/Resources.h"
#include "features/town/widgets/map/MapCharacterController.h"
#include "features/town/widgets/map/MapCharacterHudController.h"
#include "features/town/widgets/map/TownMap.h"

namespace Gui::Town {

COMPONENT_TYPE(MapCharacterManager, Core::BaseBehaviour);

const std::vector<MapCharacterManager::Unit>&
MapCharacterManager::SetMapCharacters(Engine::Ref<GridManager> gridManager) {
    RemoveCharacters();
    m_gridManager = gridManager;
    m_pickupTownUnits = TownMap::Of(*this).Screen().GetTownUnits();
    if (m_pickupTownUnits.size() > MaxPickupTownUnit) m_pickupTownUnits.resize(MaxPickupTownUnit);
    m_loading = StartRoutine(LoadCharacters());
    return m_pickupTownUnits;
}

Engine::Routine MapCharacterManager::LoadCharacters() {
    const auto personTemplate =
        Engine::Resources::Load<Engine::ObjectTemplate>(TemplatePathConstants::HomeSkeletonCharacter_Path);
    int32_t count = 0;
    co_await Engine::NextFrame();
    // In groups of every fifth character, with a free frame between them, to keep each frame short.
    for (size_t group = 0; group < PARALLEL_LOAD_COUNT; ++group) {
        for (size_t index = group; index < m_pickupTownUnits.size(); index += PARALLEL_LOAD_COUNT) {
            const auto character = personTemplate->Make(Host()).GetComponent<MapCharacterController>();
            m_characterList.push_back(character);
            character->InitMiniCharacter(this, m_gridManager, m_pickupTownUnits[index], count++);
        }
        co_await Engine::NextFrame();
        co_await Engine::NextFrame();
    }
}

bool MapCharacterManager::IsCharacterLoadComplete() const {
    return m_characterList.size() >= m_pickupTownUnits.size();
}

void MapCharacterManager::ReloadCharacterAction(Engine::Ref<GridManager> gridManager) {
    m_gridManager = gridManager;
    for (const auto& character : m_characterList) character->ReloadAction(gridManager);
}

void MapCharacterManager::ShowOffersAgain() const {
    for (const Unit& unit : TownMap::Of(*this).Screen().GetTownUnits())
        for (const auto& character : m_characterList)
            if (character->GetUnit()->CharacterCd == unit->CharacterCd) character->ShowOffer(unit);
}

void MapCharacterManager::CheckAndCloseHud(const CoreManager::Town::UserFacilityModel& facility) const {
    if (facility.Level < facility.MainMaster->MaxLevel) return;
    for (const auto& character : m_characterList)
        if (character->Proposes(facility)) character->Hud().CloseHud();
}

Engine::Ref<Engine::SceneObject>
MapCharacterManager::GetTransforomFromCd(const std::string& characterCd) const {
    for (const auto& character : m_characterList)
        if (character->GetUnit()->CharacterCd == characterCd) return character->Host();
    return {};
}

int32_t MapCharacterManager::GetSortingOrder(int32_t baseSortingOrder, int32_t index) const {
    // The result is two higher for each character with a higher index, which leaves room for the shadows.
    int32_t order = baseSortingOrder;
    for (const auto& character : m_characterList)
        if (character->GetBaseSortingOrder() == baseSortingOrder)
            order += character->GetIndex() > index ? 1 : -1;
    return order;
}

void MapCharacterManager::OnEnabled() {
    if (m_gridManager) SetMapCharacters(m_gridManager);
}

void MapCharacterManager::RemoveCharacters() {
    m_loading.Stop();
    for (const auto& character : std::exchange(m_characterList, {}))
        if (character) character->Host().Destroy();
}

} // namespace Gui::Town
