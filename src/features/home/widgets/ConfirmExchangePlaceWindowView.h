#pragma once

#include "features/shop/ShopManager.h"
#include "ui/AssetSlot.h"
#include "ui/PopupWindowBase.h"
#include "ui/lists/EndlessList.h"

namespace Engine {
class Image;
class Label;
} // namespace Engine

namespace Gui {

class UITabButtonController;

// An exchange in the list: how much the player has of the item it takes, and when it closes.
class ConfirmExchangeItemHandler : public ScrollItemHandler {
    COMPONENT(ConfirmExchangeItemHandler)
public:
    using Shop = Engine::Ptr<CoreManager::Shop::ShopExchangeItemModel>;
    void SetItemData(const Shop& shop, Callback onSelect);

private:
    Engine::Ref<Engine::Image> m_icon;
    Engine::Ref<Engine::Label> m_name, m_possession, m_period;
    Engine::Ref<Engine::Button> m_button;
    AssetSlot<Engine::Picture> m_picture{*this};
};

// Lists the exchanges in four tabs. The chosen one is left in the DataManager for the exchange screen.
class ConfirmExchangePlaceWindowView : public PopupWindowBase {
    COMPONENT(ConfirmExchangePlaceWindowView)
public:
    using Shops = CoreManager::Shop::ShopManager::ExchangeItems;

    void OpenWindow(Shops shops, Callback onSelected); // `onSelected` runs once the window has closed

    // Stores the choice as "KeyExchangeShopDataStore", where the exchange screen finds it.
    static void Choose(const ConfirmExchangeItemHandler::Shop& shop);

private:
    Core::SeType CloseSound() const override { return Core::SeType::None; }
    void ShowRow(ConfirmExchangeItemHandler& cell, size_t row);
    void SelectTab(size_t index);
    void FinishSelection();

    Engine::Ref<EndlessList> m_list;
    Engine::Ref<UITabButtonController> m_TabController;
    Engine::Ref<Engine::SceneObject> m_emptyAlertMessageLabel;
    Shops m_shopItemData, m_shopsInTab; // all of them, and those in the chosen tab
    Callback m_callback;
};

} // namespace Gui
