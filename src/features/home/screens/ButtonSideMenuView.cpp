#include "features/home/screens/ButtonSideMenuView.h"

#include "engine/widgets/Button.h"
#include "features/friend/FriendManager.h"
#include "features/home/screens/HomeContext.h"
#include "features/home/screens/HomeUiView.h"
#include "features/town/TownManager.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "ui/buttons/ButtonExtentions.h"

namespace Gui {

COMPONENT_TYPE(ButtonSideMenuView, Core::BaseBehaviour, FIELD("panel", m_slideMenuPanel),
               FIELD("contents", m_ContentsPanel), FIELD("toggle", m_SlideMenuButton),
               FIELD("openMark", m_OpenImage), FIELD("closeMark", m_CloseImage), FIELD("items", m_ItemButton),
               FIELD("blacksmith", m_WeaponButton), FIELD("blacksmithLock", m_WeaponButtonLockIcon),
               FIELD("shop", m_ShopButton), FIELD("friends", m_FriendButton),
               FIELD("notices", m_NoticeButton), FIELD("guide", m_HowToPlayButton),
               FIELD("exchange", m_ExchangeButton), FIELD("settings", m_OthersButton),
               FIELD("streaming", m_MirrativButton), FIELD("blacksmithBalloon", m_WeaponBalloon),
               FIELD("friendBalloon", m_FriendBalloon));

namespace {

constexpr float SlideTime = 0.2f;

} // namespace

void ButtonSideMenuView::OnCreated() {
    ResetSideMenu();
    Listen(m_SlideMenuButton, Core::SeType::None, [this] { OnClickSlideMenuButton(); });
    const auto runOnTap = [this](const Engine::Ref<Engine::Button>& button, void (HomeCommand::*command)()) {
        Listen(button, [command] { (HomeContext::Command()->*command)(); });
    };
    runOnTap(m_ItemButton, &HomeCommand::GotoItem);
    runOnTap(m_WeaponButton, &HomeCommand::GotoBlacksmith);
    runOnTap(m_ShopButton, &HomeCommand::GotoShop);
    runOnTap(m_FriendButton, &HomeCommand::GotoFriend);
    runOnTap(m_NoticeButton, &HomeCommand::GotoNotice);
    runOnTap(m_HowToPlayButton, &HomeCommand::HowToPlay);
    runOnTap(m_ExchangeButton, &HomeCommand::GotoExchange);
    runOnTap(m_OthersButton, &HomeCommand::GotoGameSetting);
    Listen(m_MirrativButton, [this] {
        ResetSideMenu();
        HomeContext::UiView()->OpenMirrativWindow();
    });
}

void ButtonSideMenuView::OnClickSlideMenuButton() {
    if (m_isOpen)
        CloseSideMenu();
    else
        OpenButtonSideMenu();
}

void ButtonSideMenuView::OpenButtonSideMenu() {
    Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::WindowOpen);
    m_ContentsPanel->SetActive(true);
    if (Toggled) Toggled(true);
    CheckBlacksmithButtonStatus();
    UpdateFriendButtonBalloon();
    m_sideMenuSlideTween.Kill();
    m_sideMenuSlideTween = OpenSlideSideMenu(*m_slideMenuPanel, OpenSlidePanelXPosition, /*delay=*/0,
                                             SlideTime, [this] { SetOpen(true); });
}

void ButtonSideMenuView::CloseSideMenu() {
    Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::WindowClose);
    m_isOpen = false;
    m_sideMenuSlideTween.Kill();
    m_sideMenuSlideTween =
        CloseSlideSideMenu(*m_slideMenuPanel, CloseSlidePanelXPosition, /*delay=*/0, SlideTime, [this] {
            SetOpen(false);
            m_ContentsPanel->SetActive(false);
        });
}

void ButtonSideMenuView::ResetSideMenu() {
    m_sideMenuSlideTween.Kill();
    m_slideMenuPanel->SetLocalPosition({});
    SetOpen(false);
}

void ButtonSideMenuView::AutoClose() {
    if (m_isOpen) CloseSideMenu();
}

void ButtonSideMenuView::SetOpen(bool isOpen) {
    m_isOpen = isOpen;
    m_OpenImage->SetActive(!isOpen);
    m_CloseImage->SetActive(isOpen);
    if (Toggled) Toggled(isOpen);
}

void ButtonSideMenuView::CheckBlacksmithButtonStatus() {
    const auto town = Core::Library<CoreManager::Town::TownManager>();
    const bool isBuilt = !town->GetUserFacilityByType(CoreManager::Town::FacilityType::Blacksmith).empty();
    ButtonExtentions::SetInteractableQuick(*m_WeaponButton, isBuilt);
    m_WeaponButtonLockIcon->SetActive(!isBuilt);
}

void ButtonSideMenuView::UpdateFriendButtonBalloon() {
    m_FriendBalloon->SetActive(Core::Library<CoreManager::Friend::FriendManager>()->IsUnapprovedUsers());
}

void ButtonSideMenuView::UpdateWeaponButtonBalloon(bool isWeaponCreated) {
    m_WeaponBalloon->SetActive(isWeaponCreated);
}

} // namespace Gui
