#include "features/shop/screens/exchange/ExchangeTopView.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/Log.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/time/Timers.h"
#include "engine/widgets/Button.h"
#include "features/character/records/CharacterValueRows.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/widgets/StandingCharacter.h"
#include "features/item/widgets/ItemIconScrollView.h"
#include "features/present/PresentManager.h"
#include "features/present/records/UserPresentModel.h"
#include "features/shop/ShopUtils.h"
#include "features/shop/screens/exchange/ExchangeContext.h"
#include "framework/LibraryManager.h"
#include "framework/ServerTimer.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "player/UserManager.h"
#include "texts/CharacterMessages.h"
#include "texts/CommonMessages.h"
#include "texts/ExchangeMessages.h"
#include "ui/AlertPopupManager.h"
#include "ui/buttons/CountPicker.h"
#include "ui/lists/EndlessList.h"

#include <algorithm>

namespace Gui::Shop {

COMPONENT_TYPE(ExchangeItemHandler, Core::BaseBehaviour, FIELD("icon", m_icon), FIELD("stock", m_stock),
               OPTIONAL_FIELD("price", m_price), OPTIONAL_FIELD("unit", m_priceUnit),
               FIELD("button", m_selectButton), FIELD("selected", m_activeWindow),
               FIELD("soldOut", m_exchangeStockErrorWindow), OPTIONAL_FIELD("name", m_exchangeItemName),
               OPTIONAL_FIELD("owned", m_possession));
COMPONENT_TYPE(ExchangeTopView, Core::BaseBehaviour, FIELD("view", m_view), FIELD("left", m_leftWindow),
               FIELD("right", m_rightWindow), FIELD("list", m_list),
               FIELD("exchangeRow", m_scrolExchangeLineItemRC),
               FIELD("conversionRow", m_scrollConvertCharacterLineItemRC),
               FIELD("empty", m_emptyAlertMessage), FIELD("heading", m_ConvertCharcterGroupHeader),
               FIELD("navigator", m_navigator), FIELD("icon", m_selectedIcon),
               FIELD("name", m_selectedItemName), FIELD("owned", m_selectedItemPossession),
               FIELD("price", m_selectedItemPrice), FIELD("needed", m_selectedExchangeItemName),
               FIELD("unit", m_exchangeItemPossessionIcon), FIELD("means", m_exchangeItemPossession),
               FIELD("count", m_exchangeCount), FIELD("reset", m_exchangeItemUpdateTime),
               FIELD("information", m_itemIconButton), FIELD("exchange", m_exchangeButton));

namespace Texts = MessageConstants;
using Core::ItemType;
using Core::Sound::SoundManager;
using CoreManager::Shop::ShopListItemResetType;
using CoreManager::Shop::ShopUtils;
using Engine::Format;

namespace {

constexpr int32_t Brigid = 129;                                      // the shopkeeper
constexpr float LeftSlidePosition = -1000, RightSlidePosition = 800; // off screen
constexpr float SlideInTime = 0.3f, SlideOutTime = 0.2f;

CommonItemModel PriceOf(const ExchangeView::ExchangeItem& item, int32_t count = 1) {
    return {static_cast<ItemType>(item->ExchangeItemKind()), item->ExchangeItemId(),
            item->ExchangeItemAmount() * count};
}

std::string PriceNameOf(const ExchangeView::ExchangeItem& item) {
    const std::string name = PriceOf(item).Name();
    if (name.empty()) Engine::Log::Warning(Format("not imprement item id {0}", item->ExchangeItemId()));
    return name;
}

CommonItemModel GoodsOf(const ExchangeView::ExchangeItem& item) {
    const auto& offer = *item->ShopExchangeItem;
    return {static_cast<ItemType>(offer.ShopItemKind), offer.ShopItemId, offer.ShopItemAmount};
}

int32_t OwnedPriceItems(const ExchangeView::ExchangeItem& item) {
    return ShopUtils::GetPossession(item->ExchangeItemKind(), item->ExchangeItemId());
}

// Further copies of a character break its limits; copies beyond the last limit are useless. Those that wait
// in the present box count as well.
bool IsBeyondTheLimit(const ExchangeView::ExchangeItem& item, int32_t wanted) {
    const auto& offer = *item->ShopExchangeItem;
    if (offer.ShopItemKind != static_cast<int32_t>(ItemType::Character)) return false;
    int32_t newCopies = wanted;
    const auto presents = Core::Library<CoreManager::Present::PresentManager>()->GetReceiveableUserPresents(
        /*descending=*/false);
    for (const auto& present : presents)
        if (present->ItemKind == ItemType::Character && present->MasterId == offer.ShopItemId)
            newCopies += present->Count;
    return std::ranges::any_of(CoreManager::User::Player().UserCharacters, [&](const auto& owned) {
        return owned->MasterId == offer.ShopItemId &&
               owned->ExceedLimitCount + newCopies > owned->MaxExceedLimitCount();
    });
}

// The icon of a currency. Some kinds share one picture.
std::string UnitIconOf(const CommonItemModel& price) {
    constexpr int32_t GoldIcon = 1001, GachaPointIcon = 2070000, PvpItemIcon = 7001900;
    int32_t icon = price.MasterId;
    if (price.ItemType == ItemType::Gold) icon = GoldIcon;
    if (price.ItemType == ItemType::GachaPoint) icon = GachaPointIcon;
    if (price.ItemType == ItemType::ExchangePvpItem) icon = PvpItemIcon;
    return Format(AssetBundleNameConst::AssetName_ShopUnitIcon, icon);
}

} // namespace

// The list

void ExchangeItemHandler::SetItemData(const ExchangeItem& item, bool isSelected, Callback select) {
    const auto& offer = *item->ShopExchangeItem;
    ShowOnTile(*m_icon, item->IsConversion() ? PriceOf(item) : GoodsOf(item), ExchangeContext::AddUnloadList);
    m_icon->SetTapAction(isSelected ? Callback() : select);
    if (!item->IsConversion()) m_icon->SetAmount(offer.ShopItemAmount);
    m_stock->SetText(offer.ShopLimitCount == 0
                         ? Texts::ExchangeStockInf
                         : Format(Texts::ExchangeStock, std::max(0, item->GetRemainCount())));
    m_exchangeStockErrorWindow->SetActive(item->IsSoldOut());
    m_activeWindow->SetActive(isSelected);

    // Cells for exchanges and for conversions have different parts.
    if (m_price) {
        const bool isAffordable = OwnedPriceItems(item) >= item->ExchangeItemAmount();
        m_price->SetText(
            Format(isAffordable ? "{0}" : "<color=#c8402e>{0}</color>", item->ExchangeItemAmount()));
    }
    if (m_priceUnit)
        m_unit.ShowFrom(AssetBundleNameConst::BundleName_ShopUnitIcon, UnitIconOf(PriceOf(item)),
                        /*addUnloadList=*/{}, IntoImage(m_priceUnit));
    if (m_exchangeItemName) m_exchangeItemName->SetText(PriceNameOf(item));
    if (m_possession) {
        const int32_t copies = OwnedPriceItems(item); // the character itself, and its limit breaks
        m_possession->SetText(copies > 0 ? Format(Texts::ExchangeConvertCharacterPossession, copies - 1)
                                         : Texts::ExchangeConvertCharacterNotPossession);
    }

    m_selectButton->SetEnabled(!isSelected);
    Listen(m_selectButton, std::move(select));
}

// The panel

void ExchangeTopView::OnCreated() {
    Listen(m_itemIconButton, [this] { m_view->OpenInformation(m_selectedItem); });
    m_exchangeCount->Changed.Add(this, [this](int32_t) { ShowCount(); });
    m_exchangeCount->SetCheck([this](int32_t wanted) {
        if (IsBeyondTheLimit(m_selectedItem, wanted)) {
            AlertPopupManager::Show(Texts::CharacterNoMoreExceedLimitMessage);
            return false;
        }
        if (!IsExchangeAble(wanted)) {
            AlertPopupManager::Show(m_selectedItem->IsConversion() ? Texts::ExchangeConvertCharacterShortage
                                                                   : Texts::ExchangeItemShortage);
            return false;
        }
        return true;
    });
    Listen(m_exchangeButton, [this] { OnClickBuyItem(); });
    ResetRightWindow();
    Engine::Timers::EveryWhileActive(*this, /*seconds=*/1, [this](int64_t) { RefreshOnNewDay(); });
}

// A new day makes offers available again that were sold out.
void ExchangeTopView::RefreshOnNewDay() {
    const auto shownDay = std::exchange(m_day, Core::ServerTimer::Instance()->GetServerTimeNow().Date());
    if (shownDay && shownDay != m_day) ResetList();
}

void ExchangeTopView::Show() {
    m_list->GoTo(0);
    const bool isConversion = m_view->IsConvertCharacterExchangeView();
    m_list->SetCellTemplate(isConversion ? m_scrollConvertCharacterLineItemRC : m_scrolExchangeLineItemRC);
    if (isConversion && !m_ConvertCharcterGroupHeader->IsActiveSelf()) {
        m_ConvertCharcterGroupHeader->SetActive(true);
        Engine::SceneObject& list = m_list->Host(); // make room for the header
        list.SetSize({list.Size().X, list.Size().Y - m_ConvertCharcterGroupHeader->Size().Y});
    }
    SetItemList();
}

void ExchangeTopView::Open() {
    Show();
    SoundManager::Instance()->PlaySe(Core::SeType::Swipe);
    m_navigator->Appear(Brigid, ExchangeContext::AddUnloadList);
    m_leftWindow->SetLocalPosition({LeftSlidePosition, 0, 0});
    OpenSlideSideMenu(*m_leftWindow, /*x=*/0, /*delay=*/0, SlideInTime);
}

void ExchangeTopView::Close(Callback closed) {
    m_panelSlide.Kill();
    CloseSlideSideMenu(*m_rightWindow, RightSlidePosition, /*delay=*/0, SlideOutTime);
    CloseSlideSideMenu(*m_leftWindow, LeftSlidePosition, /*delay=*/0, SlideOutTime, std::move(closed));
}

void ExchangeTopView::SetItemList() {
    const auto items = m_view->GetOpeningShops();
    m_emptyAlertMessage->SetActive(items.empty());
    m_list->ShowTiles<ExchangeItemHandler>(items.size(), [this, items](auto& cell, size_t index) {
        const ExchangeItem& item = items[index];
        cell.SetItemData(item, item == m_selectedItem, [this, item] { SelectItem(item); });
    });
}

void ExchangeTopView::SelectItem(const ExchangeItem& item) {
    if (item == m_selectedItem) return;
    const bool isPanelOpen = static_cast<bool>(m_selectedItem);
    if (!isPanelOpen) {
        m_rightWindow->SetActive(true);
        m_panelSlide = SlidePanel(*m_rightWindow, /*x=*/0, SlideInTime);
    }
    m_selectedItem = item;
    m_list->Refill();
    ShowOffer();
}

void ExchangeTopView::ResetRightWindow() {
    m_panelSlide.Kill();
    m_rightWindow->SetActive(false);
    m_rightWindow->SetLocalPosition({RightSlidePosition, 0, 0});
    m_selectedItem = nullptr;
}

// The selected offer

int32_t ExchangeTopView::GetAvailableCount() const {
    constexpr int32_t MostExchanges = 99, MostConversions = 1;
    const int32_t mostAtOnce = m_selectedItem->IsConversion() ? MostConversions : MostExchanges;
    const bool isUnlimited = m_selectedItem->ShopExchangeItem->ShopLimitCount == 0;
    return isUnlimited ? mostAtOnce : std::clamp(m_selectedItem->GetRemainCount(), 0, mostAtOnce);
}

bool ExchangeTopView::IsExchangeAble(int32_t count) const {
    if (!m_selectedItem->IsConversion())
        return OwnedPriceItems(m_selectedItem) >= m_selectedItem->ExchangeItemAmount() * count;
    // The character itself is kept; only its limit breaks can be spent.
    const int32_t copies = OwnedPriceItems(m_selectedItem);
    if (copies == 0) return false;
    return std::ranges::all_of(m_selectedItem->ConvertCharacterMaterialMasters, [&](const auto& material) {
        const bool isLimitBreak = material->ItemKind == static_cast<int32_t>(ItemType::Character);
        const int32_t available =
            isLimitBreak ? copies - 1 : ShopUtils::GetPossession(material->ItemKind, material->ItemId);
        return available >= material->Amount * count;
    });
}

void ExchangeTopView::ShowOffer() {
    ShowOnTile(*m_selectedIcon, GoodsOf(m_selectedItem), ExchangeContext::AddUnloadList,
               [this] { m_view->OpenInformation(m_selectedItem); });
    m_selectedItemName->SetText(Format("{0} x{1}", m_selectedItem->ShopListItemName(),
                                       m_selectedItem->ShopExchangeItem->ShopItemAmount));
    m_exchangeItemUpdateTime->SetText(GetResetRestTime());
    m_selectedExchangeItemName->SetText(
        m_selectedItem->IsConversion()
            ? GetMaterialText(Texts::ExchangeConvertCharacterMaterialRequire, /*count=*/1)
            : PriceNameOf(m_selectedItem));
    SetExchangeItemPossession();
    m_exchangeCount->SetRange(0, GetAvailableCount());
    ShowCount();
}

// Shows how much of the price item the player has. For a conversion this is silver (gold in the code), as the
// list already shows the character's limit breaks.
void ExchangeTopView::SetExchangeItemPossession() {
    const CommonItemModel price = m_selectedItem->IsConversion()
                                      ? CommonItemModel(ItemType::Gold, /*masterId=*/0, /*count=*/0)
                                      : PriceOf(m_selectedItem);
    m_unit.ShowFrom(AssetBundleNameConst::BundleName_ShopUnitIcon, UnitIconOf(price), /*addUnloadList=*/{},
                    IntoImage(m_exchangeItemPossessionIcon));
    m_exchangeItemPossession->SetText(
        std::to_string(ShopUtils::GetPossession(static_cast<int32_t>(price.ItemType), price.MasterId)));
}

void ExchangeTopView::ShowCount() {
    const int32_t count = m_exchangeCount->Count();
    m_exchangeButton->SetInteractable(count > 0 && IsExchangeAble(count));
    const auto& offer = *m_selectedItem->ShopExchangeItem;
    const int32_t owned = ShopUtils::GetPossession(offer.ShopItemKind, offer.ShopItemId);
    m_selectedItemPossession->SetText(
        Format(count == 0 ? "所持 {0} → {1}" : "所持 {0} <color=#3f8f3a>→ {1}</color>", owned,
               owned + count * offer.ShopItemAmount));
    m_selectedItemPrice->SetText(m_selectedItem->IsConversion()
                                     ? GetMaterialText(Texts::ExchangeConvertCharacterMaterialSpend, count)
                                     : Format("使用 {0}", PriceOf(m_selectedItem, count).Count));
}

std::string ExchangeTopView::GetMaterialText(const char* prefix, int32_t count) const {
    std::string text;
    for (const auto& material : m_selectedItem->ConvertCharacterMaterialMasters) {
        const bool isLimitBreak = material->ItemKind == static_cast<int32_t>(ItemType::Character);
        const char* const line = isLimitBreak ? Texts::ExchangeConvertCharacterMaterialCharacter
                                              : Texts::ExchangeConvertCharacterMaterialGold;
        text += (text.empty() ? "" : "\n") + Format(line, prefix, material->Amount * count);
    }
    return text;
}

// Returns the time until the purchase count of the offer resets.
std::string ExchangeTopView::GetResetRestTime() const {
    const auto& clock = *Core::ServerTimer::Instance();
    Engine::TimeSpan rest;
    switch (static_cast<ShopListItemResetType>(m_selectedItem->ShopExchangeItem->ShopListIdResetType)) {
    case ShopListItemResetType::MONTHLY:
        rest = clock.GetRestNextMonthLineTime();
        break;
    case ShopListItemResetType::DAILY:
        rest = clock.GetRestNextLineTime();
        break;
    default:
        return "";
    }
    if (rest.Days() > 0) return Format("更新まで {0}日", rest.Days());
    const std::string hours = rest.Hours() > 0 ? Format("{0}時間", rest.Hours()) : "";
    return "更新まで " + hours + Format("{0}分", rest.Minutes());
}

// The exchange

void ExchangeTopView::OnClickBuyItem() {
    const ExchangeItem item = m_selectedItem; // the selection may be cleared at midnight
    const int32_t count = m_exchangeCount->Count();
    const CommonItemModel price = PriceOf(item, count);
    AlertPopupManager::Ask(item->IsConversion() ? Texts::ExchangeConvertCharacterItem
                                                : Format(Texts::ExchangeBuyItem, price.Name(), price.Count),
                           {.Title = item->IsConversion() ? item->ShopListItemName() : "",
                            .Then = IfAlive([this, item, count] {
                                m_view->Execute(item, count, [this, item] { ExchangeFinished(*item); });
                            })});
}

void ExchangeTopView::ResetList() {
    ResetRightWindow();
    SetItemList();
}

void ExchangeTopView::ExchangeFinished(const CoreManager::Shop::ShopExchangeItemModel& item) {
    ResetList();
    for (const auto sound : {Core::SeType::Swipe, Core::SeType::Click})
        SoundManager::Instance()->PlaySe(sound);
    AlertPopupManager::Show(item.IsConversion() ? Texts::ExchangeConvertCharacterFinish
                                                : Texts::ExchangeItemFinish,
                            {.Button = Texts::Button_Confirm});
}

} // namespace Gui::Shop
