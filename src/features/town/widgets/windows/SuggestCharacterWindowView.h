#pragma once

#include "features/town/records/UserFacilityModel.h"
#include "features/town/widgets/windows/TownWindow.h"
#include "ui/AssetSlot.h"

namespace CoreManager::Character {
struct UserCharacterModel;
}
namespace Engine {
class Button;
class Image;
class Label;
class OpacityGroup;
class Picture;
class ScrollView;
} // namespace Engine

namespace Gui::Town {

// A character that proposes a building: a row of the window below.
class SuggestCharacterHandler : public Core::BaseBehaviour {
    COMPONENT(SuggestCharacterHandler)
public:
    void SetCharacterData(const CoreManager::Character::UserCharacterModel& character);

private:
    Engine::Ref<Engine::Image> m_characterIcon;
    Engine::Ref<Engine::OpacityGroup> m_characterInfoCG;
    Engine::Ref<Engine::Label> m_characterName, m_characterLevel, m_characterLoyelty;
    AssetSlot<Engine::Picture> m_icon{*this};
};

// Lists the player's characters that propose to build or enlarge a facility.
class SuggestCharacterWindowView : public TownWindow {
    COMPONENT(SuggestCharacterWindowView)
public:
    using Facility = Engine::Ptr<CoreManager::Town::UserFacilityModel>;
    using Characters = std::vector<Engine::Ptr<CoreManager::Character::UserCharacterModel>>;

    // Returns the player's characters that propose the facility.
    static Characters GetSuggestCharacterToFacility(int32_t facilityId);

    // The callback runs when the player closes this window, or the facility window that was opened from it.
    void OpenSuggestCharacterWindow(const Facility& facility, Callback callback);

    void OnCreated() override;

private:
    Engine::Ref<Engine::Label> m_facilityName;
    Engine::Ref<Engine::Button> m_rightButton;
    Engine::Ref<Engine::ScrollView> m_charaList;
    Engine::Ref<SuggestCharacterHandler> m_suggestCharacterHandlerRC; // hidden; copied for each row

    Facility m_userFacilityModel;
};

} // namespace Gui::Town
