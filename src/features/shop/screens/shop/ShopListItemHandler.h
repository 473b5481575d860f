#pragma once

#include "engine/Event.h"
#include "features/shop/ShopManager.h"
#include "ui/AssetSlot.h"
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

// A row of the shop: the offer, its price, how often it can still be bought, and until when. A row has either
// an icon, which opens the details, or a banner as its background.
class ShopListItemHandler : public ScrollItemHandler {
    COMPONENT(ShopListItemHandler)
public:
    using PurchaseItem = CoreManager::Shop::ShopManager::PurchaseItem;

    void SetItemData(const PurchaseItem& item, Callback buy);

protected:
    // Shows the remaining count only if it is at least 1.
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
    AssetSlot<Engine::Picture> m_banner{*this}, m_iconPicture{*this};
    CoreManager::Shop::IShopListItemModel m_offer;
    Engine::Subscription m_disposable;
};

// An offer that is paid for with crystals or by watching a video. An experience boost can't be bought while
// one is active.
class ShopSpendItemHandler : public ShopListItemHandler {
    COMPONENT(ShopSpendItemHandler)
public:
    using ExchangeItem = CoreManager::Shop::ShopManager::ExchangeItem;

    void SetItemData(const ExchangeItem& item, const std::string& price, Callback buy);

protected:
    void UpdateInterval() override;

private:
    Engine::Ref<Engine::Button> m_cmWatchButton;
    Engine::Ref<Engine::Label> m_boostText; // replaces the button during a boost
    ExchangeItem m_shopData;
};

} // namespace Gui::Shop
