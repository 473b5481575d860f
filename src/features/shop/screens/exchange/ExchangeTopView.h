#pragma once

#include "engine/text/DateTime.h"
#include "features/shop/screens/exchange/ExchangeView.h"
#include "ui/AssetSlot.h"

namespace Engine {
class Button;
class Image;
class Label;
class Picture;
} // namespace Engine

namespace Gui {
class CommonCharacterIconHandler;
class CountPicker;
class EndlessList;
class StandingCharacter;
} // namespace Gui

namespace Gui::Shop {

// An offer in the list. In a conversion shop it shows the character to be converted.
class ExchangeItemHandler : public Core::BaseBehaviour {
    COMPONENT(ExchangeItemHandler)
public:
    using ExchangeItem = ExchangeView::ExchangeItem;

    void SetItemData(const ExchangeItem& item, bool isSelected, Callback select);

private:
    Engine::Ref<CommonCharacterIconHandler> m_icon;
    Engine::Ref<Engine::Label> m_stock, m_price;
    Engine::Ref<Engine::Image> m_priceUnit;
    Engine::Ref<Engine::Button> m_selectButton;
    Engine::Ref<Engine::SceneObject> m_activeWindow, m_exchangeStockErrorWindow; // marks: selected, sold out
    Engine::Ref<Engine::Label> m_exchangeItemName, m_possession;                 // only for conversions
    AssetSlot<Engine::Picture> m_unit{*this};
};

// The list of offers. Selecting one slides in a panel that shows what the offer gives and costs, and where
// the player chooses how often to take it.
class ExchangeTopView : public Core::BaseBehaviour {
    COMPONENT(ExchangeTopView)
public:
    using ExchangeItem = ExchangeView::ExchangeItem;

    void OnCreated() override;
    void Show();
    void Open(); // like Show, but slides in
    void Close(Callback closed);
    void ResetList(); // rebuilds the list, with nothing selected

private:
    void RefreshOnNewDay();
    void SetItemList();
    void SelectItem(const ExchangeItem& item);
    void ResetRightWindow();

    void ShowOffer();
    void SetExchangeItemPossession();
    void ShowCount();
    int32_t GetAvailableCount() const;
    bool IsExchangeAble(int32_t count) const;
    std::string GetResetRestTime() const;
    std::string GetMaterialText(const char* prefix, int32_t count) const;

    void OnClickBuyItem();
    void ExchangeFinished(const CoreManager::Shop::ShopExchangeItemModel& item);

    Engine::Ref<ExchangeView> m_view;
    Engine::Ref<Engine::SceneObject> m_leftWindow, m_rightWindow;
    Engine::Ref<EndlessList> m_list;
    Engine::Ref<Engine::SceneObject> m_scrolExchangeLineItemRC, m_scrollConvertCharacterLineItemRC;
    Engine::Ref<Engine::SceneObject> m_emptyAlertMessage, m_ConvertCharcterGroupHeader;
    Engine::Ref<StandingCharacter> m_navigator;

    Engine::Ref<CommonCharacterIconHandler> m_selectedIcon;
    Engine::Ref<Engine::Label> m_selectedItemName, m_selectedItemPossession, m_selectedItemPrice,
        m_selectedExchangeItemName, m_exchangeItemPossession, m_exchangeItemUpdateTime;
    Engine::Ref<Engine::Image> m_exchangeItemPossessionIcon;
    AssetSlot<Engine::Picture> m_unit{*this};
    Engine::Ref<CountPicker> m_exchangeCount;
    Engine::Ref<Engine::Button> m_itemIconButton, m_exchangeButton;

    ExchangeItem m_selectedItem;
    std::optional<Engine::DateTime> m_day;
    Engine::Tween m_panelSlide;
};

} // namespace Gui::Shop
