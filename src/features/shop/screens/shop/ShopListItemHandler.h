#pragma once

#include "engine/Event.h"
#include "features/shop/ShopManager.h"
#include "ui/AssetPlace.h"
#include "ui/lists/ScrollItemHandler.h"

namespace Engine {
class Button;
class Image;
class Label;
class Picture;
} // namespace Engine

namespace Gui {
class CommonItemDetailPopup;
}

namespace Gui::Shop {

// A row of the shop: what is offered, for how much, how often still and until when. A row has an icon, which
// tells more when it is tapped, or a banner behind it all.
class ShopListItemHandler : public ScrollItemHandler {
    COMPONENT(ShopListItemHandler)
public:
    using PurchaseItem = CoreManager::Shop::ShopManager::PurchaseItem;

    void SetItemData(const PurchaseItem& item, Callback buy);

protected:
    // Remaining: below 1 nothing is said of it.
    void SetItemData(const CoreManager::Shop::IShopListItemModel& offer, const std::string& name,
                     const std::string& price, int32_t remaining, Callback buy);
    virtual void UpdateInterval(); // every second

    Engine::Ref<Engine::Label> m_price;
    Engine::Ref<Engine::Button> m_purchaseButton;

private:
    void OnClickIconButton();

    Engine::Ref<Engine::Image> m_backgroundImage, m_icon;
    Engine::Ref<Engine::Button> m_iconButton;
    Engine::Ref<CommonItemDetailPopup> m_itemDetailPopup;
    Engine::Ref<Engine::Label> m_name, m_description, m_termText, m_remainCountText;
    AssetPlace<Engine::Picture> m_banner{*this}, m_iconPicture{*this};
    CoreManager::Shop::IShopListItemModel m_offer;
    Engine::Subscription m_disposable;
};

// One that is paid with crystals, or with a video. While the player has more experience for a while, that
// can't be bought again.
class ShopSpendItemHandler : public ShopListItemHandler {
    COMPONENT(ShopSpendItemHandler)
public:
    using ExchangeItem = CoreManager::Shop::ShopManager::ExchangeItem;

    void SetItemData(const ExchangeItem& item, const std::string& price, Callback buy);

protected:
    void UpdateInterval() override;

private:
    Engine::Ref<Engine::Button> m_cmWatchButton;
    Engine::Ref<Engine::Label> m_boostText; // in place of the button
    ExchangeItem m_shopData;
};

} // namespace Gui::Shop
