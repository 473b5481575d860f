#pragma once

#include "features/shop/records/ShopTypes.h"
#include "scenes/ScreenContext.h"

#include <optional>

namespace Gui::Shop {

class ShopView;

// The shop, which sells crystals (gems in the code) for real money, and boosts and the like for crystals. It
// opens with a choice between buying and spending, or directly on one of the two pages:
//
//     Gui::Shop::ShopContext::Open(MoveScenePoint::Home);
//     Gui::Shop::ShopContext::Open(MoveScenePoint::Quest, ShopCategory::ConsumeGem);
//
// Leaving the shop returns to the screen that opened it.
class ShopContext : public ScreenContext<ShopContext> {
    COMPONENT(ShopContext)
public:
    using ShopCategory = CoreManager::Shop::ShopCategory;
    using ShopPurchaseItemType = CoreManager::Shop::ShopPurchaseItemType;

    static constexpr auto SceneName = LoadSceneConst::SHOP;
    static constexpr auto Point = MoveScenePoint::Shop;

    using ScreenContext::Open;
    static void Open(const ScreenName& from, ShopCategory page,
                     ShopPurchaseItemType tab = ShopPurchaseItemType::Normal);

    // Sets the page on which the shop opens next.
    static void SetStartPage(ShopCategory page, ShopPurchaseItemType tab = ShopPurchaseItemType::Normal);

    // The requested page, which TakeStartPage also clears. Banners store it in DataManager without
    // SetStartPage.
    struct Entry {
        std::optional<ShopCategory> Page;
        ShopPurchaseItemType Tab = ShopPurchaseItemType::Normal;
    };
    static Entry TakeStartPage();

    void StartCommand() override; // requests the newest offers first

private:
    Engine::Ref<ShopView> m_view;
};

} // namespace Gui::Shop
