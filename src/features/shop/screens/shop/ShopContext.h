#pragma once

#include "features/shop/records/ShopTypes.h"
#include "scenes/ScreenContext.h"

#include <optional>

namespace Gui::Shop {

class ShopView;

// The shop, where crystals are sold for money and spent on what makes life easier. It opens with the choice
// between the two, or at once with one of them:
//
//     Gui::Shop::ShopContext::Open(MoveScenePoint::Home);
//     Gui::Shop::ShopContext::Open(MoveScenePoint::Quest, ShopCategory::ConsumeGem);
//
// Whoever opened it is shown again when the player returns.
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

    // Leaves word for the shop that opens next.
    static void AskFor(ShopCategory page, ShopPurchaseItemType tab = ShopPurchaseItemType::Normal);

    // What was asked for, once: others leave it on the blackboard as well.
    struct Entry {
        std::optional<ShopCategory> Page;
        ShopPurchaseItemType Tab = ShopPurchaseItemType::Normal;
    };
    static Entry TakeEntry();

    void StartCommand() override; // asks for the newest offers first

private:
    Engine::Ref<ShopView> m_view;
};

} // namespace Gui::Shop
