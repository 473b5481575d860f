#include "features/town/widgets/windows/BuildingControllerSlideMenuView.h"

#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/widgets/CommonCharacterIconHandler.h"
#include "features/town/TownManager.h"
#include "features/town/widgets/map/TownMap.h"
#include "framework/LibraryManager.h"
#include "scenes/Screens.h"
#include "texts/CommonMessages.h"

namespace Gui::Town {

COMPONENT_TYPE(BuildingControllerSlideMenuView, Core::BaseBehaviour, FIELD("panel", m_buildingMenuPanel),
               FIELD("facility", m_facilityFrame), FIELD("facilityIcon", m_facilityIcon),
               FIELD("character", m_charaFrame), FIELD("characterIcon", m_commonCharacterIconHandler),
               FIELD("name", m_name), FIELD("loyalty", m_loyalty), FIELD("loyaltyRow", m_loyaltyParent),
               FIELD("buttons", m_buttons), FIELD("labels", m_buttonLabels));

void BuildingControllerSlideMenuView::ButtonActive(bool isActive) {
    m_buttons.front()->Host().Parent()->SetActive(isActive);
}

void BuildingControllerSlideMenuView::OpenFacilityControlPanel(
    const CoreManager::Town::UserFacilityModel& facility, const std::string& title, Choices choices) {
    const auto town = Core::Library<CoreManager::Town::TownManager>();
    m_icon.Show(town->GetFacilityAssetName(facility.FacilityId, /*isIcon=*/true),
                Screens::UnloadListOf(*this), IntoImage(m_facilityIcon));
    m_loyaltyParent->SetActive(false);
    const bool canOnlyClose = Host().GetComponentInParents<TownScreen>()->IsFriendTown();
    Open(title, /*isCharacter=*/false, canOnlyClose, std::move(choices));
}

void BuildingControllerSlideMenuView::OpenCharacterControlPanel(const Character& character,
                                                                const std::string& title, int32_t loyalty,
                                                                int32_t maxLoyalty, bool isGuest,
                                                                Choices choices) {
    m_commonCharacterIconHandler->SetCharacterInfo(character, Screens::UnloadListOf(*this));
    m_loyaltyParent->SetActive(!isGuest);
    m_loyalty->SetText(Engine::Format("{0}/{1}", loyalty, maxLoyalty));
    Open(title, /*isCharacter=*/true, /*canOnlyClose=*/isGuest, std::move(choices));
}

void BuildingControllerSlideMenuView::Open(const std::string& title, bool isCharacter, bool canOnlyClose,
                                           Choices choices) {
    CancelCalls(); // the automatic closing
    m_choices = canOnlyClose ? Choices{{MessageConstants::Button_Close, {}}} : std::move(choices);
    m_name->SetText(title);
    m_facilityFrame->SetActive(!isCharacter);
    m_charaFrame->SetActive(isCharacter);
    for (size_t index = 0; index < m_buttons.size(); ++index) {
        m_buttons[index]->Host().SetActive(index < m_choices.size());
        if (index >= m_choices.size()) continue;
        m_buttonLabels[index]->SetText(m_choices[index].Label);
        Listen(m_buttons[index], [this, index] { Choose(index); });
    }

    m_buildingMenuPanel->Host().SetActive(true);
    m_buildingMenuPanel->SetAlpha(0);
    m_closeTweener.Kill();
    if (m_onOpen) m_onOpen();
    m_openTweener = m_buildingMenuPanel->FadeTo(1, 0.3f).SetEase(Engine::Ease::Linear).OnComplete([this] {
        CallLater(AutoCloseDelay, [this] { CancelPanel(); });
    });
}

void BuildingControllerSlideMenuView::Choose(size_t index) {
    const Callback action = m_choices.at(index).Action; // a copy: the action may open other choices
    CancelPanel();
    if (action) action();
}

void BuildingControllerSlideMenuView::CloseMapObjectControllerMenu() {
    CancelCalls(); // the automatic closing
    m_openTweener.Kill();
    if (!m_buildingMenuPanel->Host().IsActiveSelf() || m_closeTweener.IsPlaying()) return;
    m_closeTweener = m_buildingMenuPanel->FadeTo(0, 0.2f).SetEase(Engine::Ease::Linear).OnComplete([this] {
        m_buildingMenuPanel->Host().SetActive(false);
        if (m_onClose) m_onClose();
    });
}

void BuildingControllerSlideMenuView::Hide() {
    CancelCalls();
    m_openTweener.Kill();
    m_closeTweener.Kill();
    m_buildingMenuPanel->Host().SetActive(false);
}

void BuildingControllerSlideMenuView::CancelPanel() {
    Host().GetComponentInParents<TownScreen>()->GetTownMap()->mapCameraTouchController->CancelPickupUnit();
}

} // namespace Gui::Town
