#pragma once

#include "features/shop/ShopManager.h"
#include "ui/AssetPlace.h"
#include "ui/PopupWindowBase.h"
#include "ui/lists/EndlessList.h"

namespace Engine {
class Image;
class Label;
} // namespace Engine

namespace Gui {

class UITabButtonController;

// A place to exchange at: what it takes, how much of that the player has, and until when it is open.
class ConfirmExchangeItemHandler : public ScrollItemHandler {
    COMPONENT(ConfirmExchangeItemHandler)
public:
    using Shop = Engine::Ptr<CoreManager::Shop::ShopExchangeItemModel>;
    void SetItemData(const Shop& shop, Callback onSelect);

private:
    Engine::Ref<Engine::Image> m_icon;
    Engine::Ref<Engine::Label> m_name, m_possession, m_period;
    Engine::Ref<Engine::Button> m_button;
    AssetPlace<Engine::Picture> m_picture{*this};
};

// Where to exchange, in four tabs. The chosen place waits on the blackboard for the exchange's own screen.
class ConfirmExchangePlaceWindowView : public PopupWindowBase {
    COMPONENT(ConfirmExchangePlaceWindowView)
public:
    using Shops = CoreManager::Shop::ShopManager::ExchangeItems;

    void OpenWindow(Shops shops, Callback onSelected); // which comes when the window has closed

    // "KeyExchangeShopDataStore" tells the exchange's screen where the player goes.
    static void Choose(const ConfirmExchangeItemHandler::Shop& shop);

private:
    Core::SeType CloseSound() const override { return Core::SeType::None; }
    void ShowRow(ConfirmExchangeItemHandler& cell, size_t row);
    void SelectTab(size_t index);
    void GoOn();

    Engine::Ref<EndlessList> m_list;
    Engine::Ref<UITabButtonController> m_TabController;
    Engine::Ref<Engine::SceneObject> m_emptyAlertMessageLabel;
    Shops m_shopItemData, m_shown; // all, and those of the chosen tab
    Callback m_callback;
};

} // namespace Gui
