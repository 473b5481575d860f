#pragma once

#include "engine/Event.h"
#include "framework/GameBaseView.h"

namespace Engine {
class Button;
class Image;
} // namespace Engine

namespace Gui {

class ButtonSideMenuView;
class HomeHeaderView;
class ImageScroll;
class MirrativWindow;
class TownGoldView;
class TownPeopleView;

// All that stands in front of the town: the player's values, the buttons at the edges, and their windows.
class HomeUiView : public Core::GameBaseView {
    COMPONENT(HomeUiView)
public:
    void StartView() override;
    void OnEnabled() override;

    void InitUI(); // once the player's data is there
    void UpdateHeaderUserParams();
    void RefreshProfile();

    void SetButtonLock(bool isLock); // for steps of the tutorial
    void ResetSideMenu();
    void OpenMirrativWindow();
    void OpenPlayGuide(std::vector<std::string> spriteNames);

    TownPeopleView& People() const { return *m_people; }

private:
    void InitVotePlaceButton();
    void UpdateWeaponBalloon();
    void LoadButtonImage(const Engine::Ref<Engine::Button>& button, const char* assetName);

    Engine::Ref<HomeHeaderView> m_header;
    Engine::Ref<TownGoldView> m_goldView;
    Engine::Ref<TownPeopleView> m_people;
    Engine::Ref<ButtonSideMenuView> m_sideMenu;
    Engine::Ref<Engine::Button> m_mainCharaProfileButton, m_buyGold, m_buyStone, m_VotePlaceButton;
    Engine::Ref<MirrativWindow> mirrativWindow;
    Engine::Ref<ImageScroll> m_playGuideScroll;
    bool m_isHomeInited = false;
    Engine::Subscription m_disposable;
};

} // namespace Gui
