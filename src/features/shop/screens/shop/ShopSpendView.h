#pragma once

#include "features/shop/screens/shop/ShopCounter.h"
#include "features/shop/screens/shop/ShopListItemHandler.h"
#include "ui/lists/ListViewBase.h"

namespace Gui::Shop {

class ShopSpendConfirmView;
class ShopView;

// What crystals buy: room for more characters, a boost ... And what a video brings.
class ShopSpendView : public ListViewBase<ShopSpendItemHandler, Core::BaseBehaviour> {
    COMPONENT(ShopSpendView)
public:
    using ExchangeItem = ShopCounter::ExchangeItem;

    void OpenSpendShop();

protected:
    void OnUpdateItem(int32_t index, ShopSpendItemHandler& row) override;

private:
    void UpdateScrollItem();
    void OnClickBuyButton(const ExchangeItem& item);
    void ApplySpendGem(const ExchangeItem& item, int32_t count);
    void BuyGoodsFinished(int32_t status, const ExchangeItem& item, int32_t before, int32_t after);

    Engine::Ref<ShopView> m_view;
    Engine::Ref<ShopSpendConfirmView> m_confirm;
    Engine::Ref<Engine::SceneObject> m_emptyAlertMessage;
    std::vector<ExchangeItem> m_spendShopItemData;
};

} // namespace Gui::Shop
