#include "features/shop/screens/shop/ShopListItemHandler.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/time/Timers.h"
#include "engine/widgets/Button.h"
#include "features/item/widgets/CommonItemDetailPopup.h"
#include "features/shop/ShopUtils.h"
#include "features/shop/screens/shop/ShopContext.h"
#include "framework/ServerTimer.h"
#include "framework/sound/SeType.h"
#include "player/UserBoostModel.h"
#include "player/UserManager.h"
#include "records/ItemType.h"
#include "texts/CommonMessages.h"
#include "texts/QuestMessages.h"

namespace Gui::Shop {

COMPONENT_TYPE(ShopListItemHandler, ScrollItemHandler, OPTIONAL_FIELD("banner", m_backgroundImage),
               OPTIONAL_FIELD("icon", m_icon), OPTIONAL_FIELD("iconButton", m_iconButton),
               OPTIONAL_FIELD("details", m_itemDetailPopup), FIELD("name", m_name),
               FIELD("description", m_description), FIELD("price", m_price), FIELD("term", m_termText),
               FIELD("remaining", m_remainCountText), FIELD("buy", m_purchaseButton));
COMPONENT_TYPE(ShopSpendItemHandler, ShopListItemHandler, FIELD("watch", m_cmWatchButton),
               FIELD("boost", m_boostText));

using CoreManager::Shop::IShopListItemModel;
using CoreManager::Shop::ShopUtils;
using Engine::Format;

namespace {

// Returns the seconds left of the player's experience boost; 0 if there is none.
int32_t SecondsOfExperienceBoost() {
    int32_t seconds = 0;
    for (const auto& boost : CoreManager::User::Player().UserBoosts)
        if (boost->BoostType == CoreManager::User::BoostType::USER_EXP)
            // GetBetweenSecond returns what is left of a period, or 0 outside it.
            seconds = Core::ServerTimer::Instance()->GetBetweenSecond(boost->StartDate, boost->EndDate);
    return seconds;
}

} // namespace

void ShopListItemHandler::SetItemData(const PurchaseItem& item, Callback buy) {
    SetItemData(*item->PurchaseMaster, item->PurchaseMaster->ShopListItemName, item->PriceString,
                item->GetRemainCount(), std::move(buy));
}

void ShopListItemHandler::SetItemData(const IShopListItemModel& offer, const std::string& name,
                                      const std::string& price, int32_t remaining, Callback buy) {
    m_offer = offer;

    // A row has either a banner or an icon.
    if (m_backgroundImage)
        m_banner.Show(Format(AssetBundleNameConst::AssetName_ShopItemBanner, offer.ShopItemId),
                      ShopContext::AddUnloadList, IntoImage(m_backgroundImage));
    if (m_icon)
        m_iconPicture.ShowFrom(AssetBundleNameConst::BundleName_Item,
                               Format(AssetBundleNameConst::AssetName_Item, offer.ShopItemId),
                               /*addUnloadList=*/{}, IntoImage(m_icon));
    if (m_iconButton) Listen(m_iconButton, Core::SeType::None, [this] { OnClickIconButton(); });

    m_name->SetText(name);
    m_description->SetText(offer.ShopListDescription);
    m_price->SetText(price);
    m_remainCountText->SetText(remaining < 1 ? "" : Format(MessageConstants::LimitAvailableCount, remaining));
    Listen(m_purchaseButton, Core::SeType::MenuSelect, std::move(buy));
    UpdateInterval();
    m_disposable.Dispose(); // the timer of the row's previous offer
    m_disposable = Engine::Timers::Every(this, /*seconds=*/1, [this](int64_t) { UpdateInterval(); });
}

void ShopListItemHandler::OnClickIconButton() {
    m_itemDetailPopup->Open(m_icon->Sprite(), m_name->Text(), m_offer.ShopListDescription);
}

void ShopListItemHandler::UpdateInterval() {
    m_termText->SetText(ShopUtils::GetRemainTimeText(m_offer));
}

void ShopSpendItemHandler::SetItemData(const ExchangeItem& item, const std::string& price, Callback buy) {
    m_shopData = item; // before the base class calls UpdateInterval
    Listen(m_cmWatchButton, Core::SeType::MenuSelect, buy);
    m_cmWatchButton->SetInteractable(item->GetDailyRemainCount() > 0);
    ShopListItemHandler::SetItemData(
        *item->ShopExchangeItem,
        Format("{0}x{1}", item->ShopListItemName(), item->ShopExchangeItem->ShopItemAmount), price,
        item->GetDailyRemainCount(), std::move(buy));
}

void ShopSpendItemHandler::UpdateInterval() {
    ShopListItemHandler::UpdateInterval();
    const bool isExperienceBoost =
        m_shopData->ShopExchangeItem->ShopItemKind == static_cast<int32_t>(Core::ItemType::UserExpUp);
    const int32_t boostSeconds = isExperienceBoost ? SecondsOfExperienceBoost() : 0;
    const bool isBoostActive = boostSeconds > 0;
    m_boostText->Host().SetActive(isBoostActive);
    m_boostText->SetText(Format(MessageConstants::CountDownRemain,
                                Core::ServerTimer::GetCountDownRemainderTime(boostSeconds)));
    m_purchaseButton->Host().SetActive(!isBoostActive && !m_shopData->IsCmExchange());
    m_cmWatchButton->Host().SetActive(!isBoostActive && m_shopData->IsCmExchange());
}

} // namespace Gui::Shop
