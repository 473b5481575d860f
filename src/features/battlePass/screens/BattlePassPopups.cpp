#include "features/battlePass/screens/BattlePassPopups.h"

#include "engine/draw/Label.h"
#include "engine/widgets/Button.h"
#include "features/battlePass/screens/BattlePassContext.h"
#include "features/item/widgets/ItemIconScrollView.h"

namespace Gui::BattlePass {

COMPONENT_TYPE(BattlePassRewardReceivePopup, PopupWindowBase, FIELD("items", _itemList));
COMPONENT_TYPE(BattlePassUpgradePopup, PopupWindowBase, FIELD("button", _button),
               FIELD("price", _buttonText));

void BattlePassRewardReceivePopup::Open(const std::vector<CommonItemModel>& rewards, ItemAction onClickIcon) {
    PopupWindowBase::Open();
    _itemList->SetList(rewards, BattlePassContext::AddUnloadList, std::move(onClickIcon));
}

void BattlePassUpgradePopup::Open(int32_t price, Callback onClickButton) {
    _buttonText->SetText(std::to_string(price));
    Listen(_button, std::move(onClickButton));
    PopupWindowBase::Open();
}

} // namespace Gui::BattlePass
