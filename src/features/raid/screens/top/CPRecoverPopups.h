#pragma once

#include "features/item/widgets/CommonItemModel.h"
#include "ui/PopupWindowBase.h"

namespace Engine {
class Label;
}

namespace Gui {
class ItemIcon;
}

namespace Gui::RaidTop {

// Shows the item that the player pays with, and how many they have.
class CPRecoverItemInfo : public Core::BaseBehaviour {
    COMPONENT(CPRecoverItemInfo)
public:
    void SetItemInfo(const CommonItemModel& item, int32_t after = -1); // a negative `after` isn't shown
    void SetTextColor(Engine::Colour colour);

private:
    Engine::Ref<ItemIcon> icon;
    Engine::Ref<Engine::Label> text;
};

// First the player chooses how many raid points to recover …
class CPRecoverSelectPopup : public PopupWindowBase {
    COMPONENT(CPRecoverSelectPopup)
public:
    using Chosen = std::function<void(bool isAll)>;

    void Initialize(const CommonItemModel& item, Chosen chosen);

private:
    Engine::Ref<Engine::Button> recoverSingleButton, recoverAllButton;
    Engine::Ref<CPRecoverItemInfo> itemInfo;
};

// … then confirms the price. If the player can't afford it, the button leads to the shop.
class CPRecoverConfirmPopup : public PopupWindowBase {
    COMPONENT(CPRecoverConfirmPopup)
public:
    void Initialize(const CommonItemModel& itemModel, int32_t cpCurrent, int32_t cpAfter, int32_t itemAfter,
                    Callback onClickOK, Callback onClickTransactionInfo);

private:
    Engine::Ref<Engine::Label> title, cpText, okButtonText;
    Engine::Ref<CPRecoverItemInfo> itemInfo;
    Engine::Ref<Engine::Button> okButton, transactionInfoButton;
};

} // namespace Gui::RaidTop
