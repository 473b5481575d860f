#include "features/town/widgets/windows/TownWindows.h"

#include "features/town/records/FacilityRows.h"

namespace Gui::Town {

COMPONENT_TYPE(TownWindows, Core::BaseBehaviour, FIELD("menu", mapObjectControllerMenuView),
               FIELD("suggestCharacter", suggestCharacterWindowView),
               FIELD("facilityResult", suggestFacilityResultWindowView),
               FIELD("equipmentResult", suggestWeaponResultWindowView),
               FIELD("skillResult", newSkillResultWindowView), FIELD("gold", goldCollectInfoWindowView),
               FIELD("facilityInfo", m_facilityInfoWindowView),
               FIELD("arenaInfo", m_facilityInfoWindowArenaView));

Engine::Ref<FacilityInfoWindowView>
TownWindows::GetFacilityInfoWindow(const CoreManager::Town::UserFacilityModel& facility) const {
    const bool isArena =
        facility.MainMaster->FacilityKind == static_cast<int32_t>(CoreManager::Town::FacilityType::Arena);
    if (isArena) return m_facilityInfoWindowArenaView;
    return m_facilityInfoWindowView;
}

void TownWindows::OnDisabled() {
    mapObjectControllerMenuView->Hide();
    Engine::SceneObject& popups = *goldCollectInfoWindowView->Host().Parent();
    popups.SetActive(false); // with the shade behind them
    const Core::BaseBehaviour* const windows[] = {
        &*suggestCharacterWindowView,   &*suggestFacilityResultWindowView, &*suggestWeaponResultWindowView,
        &*newSkillResultWindowView,     &*goldCollectInfoWindowView,       &*m_facilityInfoWindowView,
        &*m_facilityInfoWindowArenaView};
    for (const Core::BaseBehaviour* window : windows) window->Host().SetActive(false);
}

std::string TownWindows::RemoveCarriageReturns(std::string text) {
    std::erase(text, '\r');
    return text;
}

} // namespace Gui::Town
