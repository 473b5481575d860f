#pragma once

#include "features/shop/screens/shop/ShopCheckout.h"
#include "features/shop/screens/shop/ShopListItemHandler.h"
#include "ui/lists/EndlessList.h"

namespace Gui::Shop {

class ShopSpendConfirmView;
class ShopView;

// Lists what crystals can buy, such as a boost or room for more characters, and what the player gets for
// watching a video.
class ShopSpendView : public Core::BaseBehaviour {
    COMPONENT(ShopSpendView)
public:
    using ExchangeItem = ShopCheckout::ExchangeItem;

    void OpenSpendShop();

private:
    void ShowRow(ShopSpendItemHandler& cell, size_t row);
    void UpdateScrollItem();
    void OnClickBuyButton(const ExchangeItem& item);
    void ApplySpendGem(const ExchangeItem& item, int32_t count);
    void BuyGoodsFinished(int32_t status, const ExchangeItem& item, int32_t before, int32_t after);

    Engine::Ref<EndlessList> m_list;
    Engine::Ref<ShopView> m_view;
    Engine::Ref<ShopSpendConfirmView> m_confirm;
    Engine::Ref<Engine::SceneObject> m_emptyAlertMessage;
    std::vector<ExchangeItem> m_spendShopItemData;
};

} // namespace Gui::Shop
