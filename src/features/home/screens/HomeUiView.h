#pragma once

#include "engine/Event.h"
#include "features/advertising/records/AdvertisingRecords.h"
#include "framework/GameBaseView.h"

namespace Engine {
class Button;
class Image;
} // namespace Engine

namespace Gui {

class AdRewardPopup;
class AdRewardResultPopup;
class ButtonSideMenuView;
class HomeHeaderView;
class ImageScroll;
class LoginbonusGuideWindowView;
class MirrativWindow;
class TownGoldView;
class TownPeopleView;

// Everything in front of the town: the player's values, the buttons at the edges, and their windows.
class HomeUiView : public Core::GameBaseView {
    COMPONENT(HomeUiView)
public:
    void StartView() override;
    void OnEnabled() override;

    void InitUI(); // once the player's data is loaded
    void UpdateHeaderUserParams();
    void RefreshProfile();
    void InitVotePlaceButton();

    void SetButtonLock(bool isLock); // during the tutorial
    void ResetSideMenu();
    void CloseSideMenu();
    void OpenMirrativWindow();
    void OpenPlayGuide();
    void OpenAdRewardResult(const Engine::Ptr<CoreManager::Advertising::AdvertisingWatchRewardModel>& reward);

    TownPeopleView& People() const { return *m_people; }

private:
    void InitLoginbonusGuideButton(bool isShown);
    void ActivateAdRewardButton();
    void InitTownTips();
    void OnCloseTownTips();
    void UpdateWeaponBalloon();

    Engine::Ref<HomeHeaderView> m_header;
    Engine::Ref<TownGoldView> m_goldView;
    Engine::Ref<TownPeopleView> m_people;
    Engine::Ref<ButtonSideMenuView> m_sideMenu;
    Engine::Ref<Engine::Button> m_mainCharaProfileButton, m_buyGold, m_buyStone, m_eventButton,
        m_VotePlaceButton, m_LoginbonusNormalButton, m_LoginbonusLimitedButton, m_adRewardButton;
    Engine::Ref<LoginbonusGuideWindowView> m_loginbonusGuideWindowView;
    Engine::Ref<AdRewardPopup> m_adRewardPopup;
    Engine::Ref<AdRewardResultPopup> m_adRewardResultPopup;
    Engine::Ref<Engine::SceneObject> m_townTipsWindow, m_tutorial;
    Engine::Ref<Engine::Button> m_townTipsButton;
    Engine::Ref<MirrativWindow> mirrativWindow;
    Engine::Ref<ImageScroll> m_playGuideScroll;
    bool m_isHomeInited = false;
    Engine::Subscription m_disposable;
};

} // namespace Gui
