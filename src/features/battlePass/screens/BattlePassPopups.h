#pragma once

#include "features/battlePass/screens/BattlePassLists.h"
#include "ui/PopupWindowBase.h"

namespace Gui {
class ItemIconScrollView;
}

namespace Gui::BattlePass {

// Shows the rewards that have just been put into the present box.
class BattlePassRewardReceivePopup : public PopupWindowBase {
    COMPONENT(BattlePassRewardReceivePopup)
public:
    void Open(const std::vector<CommonItemModel>& rewards, ItemAction onClickIcon);

private:
    Engine::Ref<ItemIconScrollView> _itemList;
};

// Offers the golden track, with the price on the button.
class BattlePassUpgradePopup : public PopupWindowBase {
    COMPONENT(BattlePassUpgradePopup)
public:
    void Open(int32_t price, Callback onClickButton);

private:
    Engine::Ref<Engine::Button> _button;
    Engine::Ref<Engine::Label> _buttonText;
};

} // namespace Gui::BattlePass
