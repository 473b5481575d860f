#pragma once

#include "features/town/records/UserFacilityModel.h"
#include "framework/BaseBehaviour.h"
#include "ui/AlertPopupManager.h"
#include "ui/AssetSlot.h"

#include <array>

namespace CoreManager::Character {
struct CharacterMainMasterModel;
}
namespace Engine {
class Button;
class Image;
class Label;
class OpacityGroup;
class Picture;
} // namespace Engine

namespace Gui {
class CommonCharacterIconHandler;
}

namespace Gui::Town {

// The small menu at the side for the character or building that was tapped, with its name and what the player
// can do there. It closes by itself after a while. In a friend's town it can only be closed.
class BuildingControllerSlideMenuView : public Core::BaseBehaviour {
    COMPONENT(BuildingControllerSlideMenuView)
public:
    struct Choice {
        std::string Label;
        Callback Action;
    };
    using Choices = std::vector<Choice>; // up to three: left, right, centre

    void OpenFacilityControlPanel(const CoreManager::Town::UserFacilityModel& facility,
                                  const std::string& title, Choices choices);
    // For guests, loyalty is hidden and the menu can only be closed.
    using Character = Engine::Ptr<const CoreManager::Character::CharacterMainMasterModel>;
    void OpenCharacterControlPanel(const Character& character, const std::string& title, int32_t loyalty,
                                   int32_t maxLoyalty, bool isGuest, Choices choices);
    void CloseMapObjectControllerMenu();
    void Hide();        // immediately
    void CancelPanel(); // also clears the selection on the map

    void ButtonActive(bool isActive); // all buttons; the tutorial hides them

    void SetOpenAction(Callback action) { m_onOpen = std::move(action); }
    void SetCloseAction(Callback action) { m_onClose = std::move(action); } // once it is hidden

private:
    static constexpr float AutoCloseDelay = 2; // seconds, unless it is opened again

    void Open(const std::string& title, bool isCharacter, bool canOnlyClose, Choices choices);
    void Choose(size_t index);

    Engine::Ref<Engine::OpacityGroup> m_buildingMenuPanel;
    Engine::Ref<Engine::SceneObject> m_facilityFrame, m_charaFrame, m_loyaltyParent;
    Engine::Ref<Engine::Image> m_facilityIcon;
    Engine::Ref<CommonCharacterIconHandler> m_commonCharacterIconHandler;
    Engine::Ref<Engine::Label> m_name, m_loyalty;
    std::vector<Engine::Ref<Engine::Button>> m_buttons; // left, right, centre
    std::vector<Engine::Ref<Engine::Label>> m_buttonLabels;
    AssetSlot<Engine::Picture> m_icon{*this};

    Choices m_choices;
    Callback m_onOpen, m_onClose;
    Engine::Tween m_openTweener, m_closeTweener;
};

} // namespace Gui::Town
