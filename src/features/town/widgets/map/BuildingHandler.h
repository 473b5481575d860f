#pragma once

#include "features/town/records/FacilityRows.h"
#include "features/town/widgets/map/TownScreen.h"
#include "framework/BaseBehaviour.h"
#include "ui/AssetSlot.h"

namespace Engine {
class Picture;
class SpriteRenderer;
} // namespace Engine

namespace Gui::Town {

// A building on the map. A tap opens its menu.
class BuildingHandler : public Core::BaseBehaviour {
    COMPONENT(BuildingHandler)
public:
    using Facility = TownScreen::Facility;
    using FacilityType = CoreManager::Town::FacilityType;

    void OpenBuilding(const Facility& facility);
    void ResetUserFacilityData(const Facility& facility); // after it has grown
    const Facility& GetUserFacilityData() const { return m_userFacilityData; }

    void SelectUnit(); // on a tap

    void OnEnabled() override; // the look of the town may have changed

private:
    bool Is(FacilityType type) const;
    bool IsProposed() const; // by one of the player's characters
    void LoadFacility();
    void AddEffects(const std::string& pictureName); // smoke, sparks and the like, if the building has any
    void FitToPicture();                             // positions the picture and its tap area
    void SlideOpenUnitMenu();
    void OnClickFacilityInfo();
    void OnClickSuggestCharacter();

    Engine::Ref<Engine::SpriteRenderer> m_spriteRendrer;
    AssetSlot<Engine::Picture> m_picture{*this};
    Engine::Ref<Engine::SceneObject> m_effects;
    Facility m_userFacilityData;
};

} // namespace Gui::Town
