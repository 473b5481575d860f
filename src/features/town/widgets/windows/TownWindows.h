#pragma once

#include "features/town/widgets/windows/BuildingControllerSlideMenuView.h"
#include "features/town/widgets/windows/FacilityInfoWindowView.h"
#include "features/town/widgets/windows/GoldCollectInfoWindowView.h"
#include "features/town/widgets/windows/ProposalResultWindows.h"
#include "features/town/widgets/windows/SuggestCharacterWindowView.h"
#include "features/town/widgets/windows/SuggestFacilityResultWindowView.h"

namespace Gui::Town {

// All windows that open over a town when a character or building is tapped. In scene files they are the part
// town/TownWindows, on the canvas of the screen that shows the town.
class TownWindows : public Core::BaseBehaviour {
    COMPONENT(TownWindows)
public:
    Engine::Ref<BuildingControllerSlideMenuView> mapObjectControllerMenuView;
    Engine::Ref<SuggestCharacterWindowView> suggestCharacterWindowView;
    Engine::Ref<SuggestFacilityResultWindowView> suggestFacilityResultWindowView;
    Engine::Ref<SuggestWeaponResultWindowView> suggestWeaponResultWindowView;
    Engine::Ref<NewSkillResultWindowView> newSkillResultWindowView;
    Engine::Ref<GoldCollectInfoWindowView> goldCollectInfoWindowView;

    // The arena has a window of its own.
    Engine::Ref<FacilityInfoWindowView>
    GetFacilityInfoWindow(const CoreManager::Town::UserFacilityModel& facility) const;

    void OnDisabled() override; // closes all windows without running their callbacks

    // Removes the carriage returns from a text in the town's tables.
    static std::string RemoveCarriageReturns(std::string text);

private:
    Engine::Ref<FacilityInfoWindowView> m_facilityInfoWindowView;
    Engine::Ref<FacilityInfoWindowArenaView> m_facilityInfoWindowArenaView;
};

} // namespace Gui::Town
