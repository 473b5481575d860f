#pragma once

#include "features/shop/screens/shop/ShopCheckout.h"
#include "features/shop/screens/shop/ShopContext.h"
#include "features/shop/screens/shop/ShopListItemHandler.h"
#include "ui/lists/EndlessList.h"

namespace Engine {
class Label;
}

namespace Gui {
class UITabButtonController;
}

namespace Gui::Shop {

class ShopLimitedPurchaseConfirmView;
class ShopView;

// Sells crystals for real money, and packs that are on offer for a limited time. Their tab is hidden while
// there are none.
class ShopPurchaseView : public Core::BaseBehaviour {
    COMPONENT(ShopPurchaseView)
public:
    using ShopPurchaseItemType = ShopContext::ShopPurchaseItemType;
    using PurchaseItem = ShopCheckout::PurchaseItem;

    void OnCreated() override;
    void OpenPurchaseShop(ShopPurchaseItemType tab);

private:
    void ShowRow(ShopListItemHandler& cell, size_t row);
    std::vector<PurchaseItem> GetPurchaseShopItemList(ShopPurchaseItemType tab) const;
    void SetTab(ShopPurchaseItemType tab);
    void UpdateScrollItem();
    void OnClickBuyButton(const PurchaseItem& item);
    void BuyGoodsFinished(ShopCheckout::FailureReason reason, const PurchaseItem& item);

    Engine::Ref<EndlessList> m_list;
    Engine::Ref<ShopView> m_view;
    Engine::Ref<ShopLimitedPurchaseConfirmView> m_confirm;
    Engine::Ref<UITabButtonController> m_tabs;
    Engine::Ref<Engine::Button> m_normalHeaderButton, m_limitedHeaderButton;
    Engine::Ref<Engine::SceneObject> m_scrollNormalItemRC, m_scrollLimitedItemRC; // row templates of the tabs
    Engine::Ref<Engine::SceneObject> m_emptyAlertMessage;
    Engine::Ref<Engine::Label> m_cautionText;
    ShopPurchaseItemType m_selectPurchaseItemType = ShopPurchaseItemType::Normal;
    std::vector<PurchaseItem> m_purchaseShopItemData; // of the selected tab
};

} // namespace Gui::Shop
