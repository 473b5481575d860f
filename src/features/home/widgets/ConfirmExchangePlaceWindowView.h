#pragma once

#include "features/shop/ShopManager.h"
#include "ui/AssetPlace.h"
#include "ui/lists/ListViewBase.h"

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
class ConfirmExchangePlaceWindowView : public ListViewBase<ConfirmExchangeItemHandler> {
    COMPONENT(ConfirmExchangePlaceWindowView)
public:
    using Shops = CoreManager::Shop::ShopManager::ExchangeItems;

    void OpenWindow(Shops shops, Callback onSelected);

    // "KeyExchangeShopDataStore" tells the exchange's screen where the player goes.
    static void Choose(const ConfirmExchangeItemHandler::Shop& shop);

protected:
    void OnUpdateItem(int32_t index, ConfirmExchangeItemHandler& item) override;

private:
    void SelectTab(size_t index);

    Engine::Ref<UITabButtonController> m_TabController;
    Engine::Ref<Engine::SceneObject> m_emptyAlertMessageLabel;
    Shops m_shopItemData, m_shown; // all, and those of the chosen tab
    Callback m_callback;
};

} // namespace Gui
