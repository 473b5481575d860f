#pragma once

#include "features/item/widgets/CommonItemModel.h"
#include "features/shop/ShopManager.h"
#include "ui/lists/EndlessList.h"

namespace Engine {
class Label;
}

namespace Gui {
class CommonCharacterIconHandler;
}

namespace Gui::Shop {

// One of the items that a purchase contains.
class ShopPurchaseConfirmListItemHandler : public ScrollItemHandler {
    COMPONENT(ShopPurchaseConfirmListItemHandler)
public:
    void SetData(const CommonItemModel& content);

private:
    Engine::Ref<CommonCharacterIconHandler> m_icon;
    Engine::Ref<Engine::Label> m_name, m_description;
};

// Asks for confirmation before every purchase for real money, and lists its contents. If the offer can't be
// bought any more, the window says so.
class ShopLimitedPurchaseConfirmView : public Core::BaseBehaviour {
    COMPONENT(ShopLimitedPurchaseConfirmView)
public:
    using PurchaseItem = CoreManager::Shop::ShopManager::PurchaseItem;

    void OpenLimitedPurchaseConfirm(const PurchaseItem& item, Callback buy, Callback openTransactionInfo);

    // Splits a set into its items, and adds up equal ones.
    static std::vector<CommonItemModel> ContentsOf(const PurchaseItem& item);

private:
    static bool IsBuyAvailable(const PurchaseItem& item);
    void Close(Callback then = {});

    Engine::Ref<EndlessList> m_list;
    Engine::Ref<Engine::SceneObject> m_window;
    Engine::Ref<Engine::Label> m_confirm, m_price;
    Engine::Ref<Engine::Button> m_yesButton, m_noButton, m_transactionInfoButton;
    Engine::Ref<Engine::SceneObject> m_limitAttention;
    std::vector<CommonItemModel> m_ItemData;
};

} // namespace Gui::Shop
