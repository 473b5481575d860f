#include "features/home/widgets/ConfirmExchangePlaceWindowView.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/time/Timers.h"
#include "engine/widgets/Button.h"
#include "features/item/ItemManager.h"
#include "features/shop/ShopUtils.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/LibraryManager.h"
#include "framework/ServerTimer.h"
#include "ui/buttons/UITabButtonController.h"

namespace Gui {

COMPONENT_TYPE(ConfirmExchangeItemHandler, ScrollItemHandler, FIELD("icon", m_icon), FIELD("name", m_name),
               FIELD("owned", m_possession), FIELD("period", m_period), FIELD("button", m_button));
COMPONENT_TYPE(ConfirmExchangePlaceWindowView, PopupWindowBase, FIELD("list", m_list),
               FIELD("tabs", m_TabController), FIELD("empty", m_emptyAlertMessageLabel));

using CoreManager::Shop::ShopExchangeItemModel;
using CoreManager::Shop::ShopTabGroupType;
using CoreManager::Shop::ShopUtils;

namespace {

constexpr ShopTabGroupType Tabs[] = {ShopTabGroupType::NORMAL, ShopTabGroupType::EVENT,
                                     ShopTabGroupType::ITEM, ShopTabGroupType::SPECIAL_TICKET};

int32_t FirstTabOf(const ConfirmExchangePlaceWindowView::Shops& shops) { // the first that isn't empty
    const auto hasShops = [&](ShopTabGroupType group) {
        return std::ranges::any_of(
            shops, [group](const auto& shop) { return shop->MainMaster->ShopTabGroupId == group; });
    };
    const auto tab = std::ranges::find_if(Tabs, hasShops);
    return tab == std::end(Tabs) ? 0 : static_cast<int32_t>(tab - std::begin(Tabs));
}

std::string GetPossessionText(const ShopExchangeItemModel& shop) {
    if (Core::Library<CoreManager::Shop::ShopManager>()->HasSeveralCurrencies(*shop.MainMaster)) return "";
    const auto item = Core::Library<CoreManager::Item::ItemManager>()->GetItemMaster(shop.ExchangeItemId());
    return Engine::Format("{0}：{1}", item ? item->ItemName : "",
                          ShopUtils::GetPossession(shop.ExchangeItemKind(), shop.ExchangeItemId()));
}

std::string GetPeriodMessage(const std::string& end) {
    using Core::ServerTimer;
    if (end.empty()) return "";
    return "期間：〜" + ServerTimer::Parse(end).ToString(ServerTimer::DefaultDateAndDayTimeFormat);
}

} // namespace

void ConfirmExchangeItemHandler::SetItemData(const Shop& shop, Callback onSelect) {
    const auto& master = *shop->MainMaster;
    m_picture.ShowFrom(AssetBundleNameConst::BundleName_ExchangeShopIcon,
                       Engine::Format(AssetBundleNameConst::AssetName_ExchangeShopIcon,
                                      static_cast<int32_t>(master.ShopListType)),
                       /*addUnloadList=*/{}, IntoImage(m_icon));
    m_name->SetText(master.ShopName);
    const std::string possession = GetPossessionText(*shop);
    m_possession->SetText(possession);
    m_possession->Host().SetActive(!possession.empty());
    m_period->SetText(GetPeriodMessage(master.ShopEnd));
    Listen(m_button, std::move(onSelect));
}

void ConfirmExchangePlaceWindowView::OpenWindow(Shops shops, Callback onSelected) {
    m_shopItemData = std::move(shops);
    m_callback = std::move(onSelected);
    const int32_t tab = FirstTabOf(m_shopItemData);
    m_TabController->SetInitIndex(tab);
    m_TabController->SetUp();
    m_TabController->Chosen.RemoveAll();
    m_TabController->Chosen.Add(this, [this](int32_t index) { SelectTab(static_cast<size_t>(index)); });
    Open();
    SelectTab(static_cast<size_t>(tab));
}

void ConfirmExchangePlaceWindowView::SelectTab(size_t index) {
    m_shopsInTab.clear();
    for (const auto& shop : m_shopItemData)
        if (shop->MainMaster->ShopTabGroupId == Tabs[index]) m_shopsInTab.push_back(shop);
    m_emptyAlertMessageLabel->SetActive(m_shopsInTab.empty());
    m_list->GoTo(0);
    m_list->Show<ConfirmExchangeItemHandler>(m_shopsInTab.size(),
                                             [this](auto& cell, size_t row) { ShowRow(cell, row); });
}

void ConfirmExchangePlaceWindowView::ShowRow(ConfirmExchangeItemHandler& cell, size_t row) {
    const auto& shop = m_shopsInTab[row];
    cell.SetItemData(shop, [this, shop] {
        Choose(shop);
        ClosePopupWindow(Host(), [this] { FinishSelection(); });
    });
}

// Does nothing if a return to the title has closed the window meanwhile.
void ConfirmExchangePlaceWindowView::FinishSelection() {
    if (!Host().IsActiveSelf()) return;
    OnClose();
    Engine::Timers::Once(this, 0, m_callback); // next frame, when this window is off the screen
}

void ConfirmExchangePlaceWindowView::Choose(const ConfirmExchangeItemHandler::Shop& shop) {
    Core::DataManager::Instance().SetData(Core::DataTransferKeys::KeyExchangeShopDataStore, shop);
}

} // namespace Gui
