#include "features/shop/screens/shop/ShopSpendView.h"

#include "engine/text/Format.h"
#include "features/advertising/AdRewardUtils.h"
#include "features/item/ItemManager.h"
#include "features/shop/screens/shop/ShopContext.h"
#include "features/shop/screens/shop/ShopSpendConfirmView.h"
#include "features/shop/screens/shop/ShopView.h"
#include "features/shop/widgets/TransactionConfirmPopup.h"
#include "framework/LibraryManager.h"
#include "network/errors/ServiceResultStatus.h"
#include "player/LevelProgress.h"
#include "player/UserManager.h"
#include "texts/CommonMessages.h"
#include "texts/ErrorMessages.h"
#include "texts/ShopMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui::Shop {

COMPONENT_TYPE(ShopSpendView, Core::BaseBehaviour, FIELD("view", m_view), FIELD("confirm", m_confirm),
               FIELD("list", m_list), FIELD("empty", m_emptyAlertMessage));

namespace Texts = MessageConstants;
using Core::ItemType;
using CoreManager::Shop::ShopListType;
using CoreManager::Shop::ShopManager;
using CoreManager::Shop::ShopType;
using CoreManager::User::LevelProgress;
using Engine::Format;

namespace {

// Returns the player's value that an item of this kind increases, such as the deck limit; 0 for other kinds.
// The message after the purchase shows the old and the new value.
int32_t GetUserParam(int32_t itemKind) {
    const auto& user = *CoreManager::User::Player().UserInfo;
    switch (static_cast<ItemType>(itemKind)) {
    case ItemType::Gem:
        return user.TotalGem();
    case ItemType::PaidGem:
        return user.PaidGem;
    case ItemType::ExtendFriendBox:
        return user.FriendMaxCount;
    case ItemType::ExtendCharacterBox:
        return user.CharacterMaxCount;
    case ItemType::ExtendEquipmentBox:
        return user.EquipmentMaxCount;
    case ItemType::ExtendDeckBox:
        return user.DeckMaxCount;
    default:
        return 0;
    }
}

std::string PriceOf(const ShopSpendView::ExchangeItem& item) {
    const auto currency =
        Core::Library<CoreManager::Item::ItemManager>()->GetItemMaster(item->ExchangeItemId());
    return Format(Texts::Shop_ItemNum, currency ? currency->ItemName : "", item->ExchangeItemAmount());
}

} // namespace

void ShopSpendView::OpenSpendShop() {
    m_list->GoTo(0);
    m_list->Show<ShopSpendItemHandler>(/*rows=*/0, [this](auto& cell, size_t row) { ShowRow(cell, row); });
    UpdateScrollItem(); // adds the rows
}

void ShopSpendView::UpdateScrollItem() {
    m_spendShopItemData = Core::Library<ShopManager>()->GetExchangeItemList(
        static_cast<int32_t>(ShopContext::ShopCategory::ConsumeGem), ShopType::Shop, ShopListType::GemSpend);
    m_emptyAlertMessage->SetActive(m_spendShopItemData.empty());
    m_list->Refill(m_spendShopItemData.size());
}

void ShopSpendView::ShowRow(ShopSpendItemHandler& cell, size_t row) {
    const ExchangeItem& item = m_spendShopItemData[row];
    cell.SetItemData(item, PriceOf(item), [this, item] { OnClickBuyButton(item); });
}

void ShopSpendView::OnClickBuyButton(const ExchangeItem& item) {
    const bool isForExperience =
        item->ShopExchangeItem->ShopItemKind == static_cast<int32_t>(ItemType::UserExpUp);
    // At the highest level, there is no experience left to gain.
    if (isForExperience && LevelProgress::Of(*CoreManager::User::Player().UserInfo).Missing == 0)
        return AlertPopupManager::Show(Texts::ErrMsg_OverMaxLevel, {.Button = Texts::Button_Back});

    const auto kind = static_cast<ItemType>(item->ExchangeItemKind());
    const bool isPaidInGems =
        (kind == ItemType::Gem || kind == ItemType::PaidGem) && item->ExchangeItemAmount() > 0;
    const auto details = [item] {
        TransactionConfirmPopup::Instance()->OpenShopSpendGem(*item, PriceOf(item));
    };
    m_confirm->OpenSpendConfirm(
        item, [this, item](int32_t count) { ApplySpendGem(item, count); },
        isPaidInGems ? Callback(details) : Callback());
}

void ShopSpendView::ApplySpendGem(const ExchangeItem& item, int32_t count) {
    const auto exchange = IfAlive([this, item, count] {
        const int32_t kind = item->ShopExchangeItem->ShopItemKind;
        const int32_t before = GetUserParam(kind);
        m_view->Counter().Exchange(item, count, [this, item, kind, before](int32_t status) {
            BuyGoodsFinished(status, item, before, GetUserParam(kind));
        });
    });
    if (item->IsCmExchange())
        AdRewardUtils::ShowAd(exchange);
    else
        exchange();
}

void ShopSpendView::BuyGoodsFinished(int32_t status, const ExchangeItem& item, int32_t before,
                                     int32_t after) {
    using Status = Core::Network::UserActionResultStatus;
    m_view->UpdateGems();
    UpdateScrollItem();

    const auto tell = [](const std::string& message) {
        AlertPopupManager::Show(message, {.Button = Texts::Button_Confirm});
    };
    if (status == Status::OverLimitedDuration) return tell(Texts::ErrMsg_OverLimitedDuration);
    if (status == Status::Expired) return tell(Texts::ErrMsg_ExpiredMessage);
    std::string message = Format(Texts::ServiceResultStatusSuccess, item->ShopListItemName());
    if (before != after)
        message += Format("\n\n{0} {1} → <color=#00FF00>{2}</color>",
                          item->ShopExchangeItem->ShopListItemNickName, before, after);
    tell(message);
}

} // namespace Gui::Shop
