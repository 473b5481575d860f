#pragma once

#include "framework/BaseBehaviour.h"

#include <functional>

namespace Engine {
class Button;
}

namespace Gui {

// The menu that slides in from the side. While it moves, touches are off.
class ButtonSideMenuView : public Core::BaseBehaviour {
    COMPONENT(ButtonSideMenuView)
public:
    void OnClickSlideMenuButton();
    void OpenButtonSideMenu();
    void CloseSideMenu();
    void ResetSideMenu(); // closes it without animation
    void AutoClose();
    bool IsOpen() const { return m_isOpen; }

    void UpdateWeaponButtonBalloon(bool isWeaponCreated);

    void OnCreated() override;

    std::function<void(bool isOpen)> Toggled; // so that others can make room

private:
    static constexpr float CloseSlidePanelXPosition = 0, OpenSlidePanelXPosition = -520;

    void SetOpen(bool isOpen);
    void CheckBlacksmithButtonStatus();
    void UpdateFriendButtonBalloon();

    Engine::Ref<Engine::SceneObject> m_slideMenuPanel, m_ContentsPanel, m_OpenImage, m_CloseImage;
    Engine::Ref<Engine::Button> m_SlideMenuButton;
    Engine::Ref<Engine::Button> m_ItemButton, m_WeaponButton, m_ShopButton, m_FriendButton, m_NoticeButton,
        m_HowToPlayButton, m_ExchangeButton, m_OthersButton, m_MirrativButton;
    Engine::Ref<Engine::SceneObject> m_WeaponButtonLockIcon, m_WeaponBalloon, m_FriendBalloon;
    Engine::Tween m_sideMenuSlideTween;
    bool m_isOpen = false;
};

} // namespace Gui
