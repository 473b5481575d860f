#pragma once

#include "features/loginBonus/LoginBonusManager.h"
#include "ui/PopupWindowBase.h"

namespace Engine {
class Label;
} // namespace Engine

namespace Gui {

class CommonItemDetailPopup;
struct CommonItemModel;
namespace Loginbonus {
class LoginBonusListViewController;
}

// An entry of the menu. It is locked if the player hasn't started the bonus or has received all of it.
class LoginbonusGuideMenuItemHandler : public Core::BaseBehaviour {
    COMPONENT(LoginbonusGuideMenuItemHandler)
public:
    void SetItemData(const std::string& title, bool isLocked, Callback onSelect);
    void UpdateSelectStatus(bool isSelected);

private:
    Engine::Ref<Engine::SceneObject> m_onImage, m_lock;
    Engine::Ref<Engine::Label> m_titleText;
    Engine::Ref<Engine::Button> m_button;
};

// Shows the player's login bonuses, with the reward for each day: either the regular ones or those on sale.
class LoginbonusGuideWindowView : public PopupWindowBase {
    COMPONENT(LoginbonusGuideWindowView)
public:
    void SetTypeAndOpen(bool isLimitedGuideOpen, Callback buyStoneCallback = {});

protected:
    void OnClose() override;

private:
    using Master = Engine::Ptr<const CoreManager::LoginBonus::LoginBonusMainMasterModel>;

    void OnSelectMenuItem(const Master& selected); // behind a loading window
    void SelectItem(const Master& selected);
    void SetButton(const Master& selected, int32_t received, int32_t days);
    void OnShopMove();

    Engine::Ref<LoginbonusGuideMenuItemHandler> m_row; // hidden; copied for each bonus
    Engine::Ref<Engine::SceneObject> m_menu;
    Engine::Ref<Loginbonus::LoginBonusListViewController> contentListController;
    Engine::Ref<CommonItemDetailPopup> m_itemDetailPopup;
    Engine::Ref<Engine::Button> m_shopMoveButton;
    Engine::Ref<Engine::Label> m_remainingInfoLabel;
    Engine::Ref<Engine::SceneObject> m_emptyMessageLabel;

    std::vector<Master> m_targetLoginbonuses;
    std::vector<Engine::Ref<LoginbonusGuideMenuItemHandler>> m_rows; // in the same order
    Master m_selectedLoginbonus;
    Callback m_buyStoneCallback;
    bool m_isShopMove = false; // closing because the shop button was pressed
};

} // namespace Gui
