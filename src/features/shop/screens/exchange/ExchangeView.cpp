#include "features/shop/screens/exchange/ExchangeView.h"

#include "engine/Log.h"
#include "features/barrack/preview/CharacterPreviewContext.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/widgets/GachaBannerCharacterDetailPopup.h"
#include "features/shop/screens/exchange/ExchangeContext.h"
#include "features/shop/screens/exchange/ExchangeTopView.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/LibraryManager.h"
#include "network/errors/ServiceResultStatus.h"
#include "player/UserManager.h"
#include "records/ItemType.h"
#include "scenes/LoadingViewManager.h"
#include "scenes/Refusal.h"
#include "scenes/header/CommonHeaderCanvasView.h"
#include "texts/CommonMessages.h"
#include "texts/ErrorMessages.h"
#include "ui/AlertPopupManager.h"

#include <algorithm>

namespace Gui::Shop {

COMPONENT_TYPE(ExchangeView, Core::GameBaseView, FIELD("header", m_commonHeaderView),
               FIELD("panel", m_exchangeTopView), FIELD("character", m_characterDetail));

using Core::DataManager;
using Keys = Core::DataTransferKeys;
using CoreManager::Character::CharacterManager;
using CoreManager::Shop::ShopListType;
using CoreManager::Shop::ShopType;

namespace {

// Returns the code of the player's own character; empty if the player doesn't have it.
std::string OwnCharacterCode(int32_t characterId) {
    const auto& owned = CoreManager::User::Player().UserCharacters;
    const auto found = std::ranges::find_if(
        owned, [&](const auto& character) { return character->MasterId == characterId; });
    return found == owned.end() ? "" : (*found)->ObjectCd;
}

} // namespace

// Shows the offers that are already known at once, and replaces them by the newest ones.
void ExchangeView::LoadInitData() {
    const std::optional<int32_t> shopId = TakeWantedShop();
    SetShop(shopId);
    m_exchangeTopView->Open();
    Core::Library<ShopManager>()->UpdateUserData(IfAlive([this, shopId] {
        SetShop(shopId);
        if (!m_shopMainMaster) Engine::Log::Warning("unregister exchange area.");
        m_exchangeTopView->Show();
        LoadingViewManager::Instance()->CloseLoadingWindow();
    }));
}

// The window with the list of shops passes one of the shop's offers, other screens pass the shop's id.
std::optional<int32_t> ExchangeView::TakeWantedShop() {
    DataManager& data = DataManager::Instance();
    const auto chosen = data.GetDataOnce(Keys::KeyExchangeShopDataStore);
    return chosen ? chosen->ShopId() : data.GetDataOnce(Keys::KeyExchangeShopId);
}

void ExchangeView::SetShop(std::optional<int32_t> shopId) {
    const auto shops = Core::Library<ShopManager>()->GetExchangeShopList(ShopType::Exchange,
                                                                         /*isValidStartTimeCondition=*/true);
    const auto shop =
        std::ranges::find_if(shops, [&](const ExchangeItem& entry) { return entry->ShopId() == shopId; });
    m_shopMainMaster = shop == shops.end() ? nullptr : (*shop)->MainMaster;
    m_commonHeaderView->InitHeader(ExchangeContext::SceneName,
                                   m_shopMainMaster ? m_shopMainMaster->ShopName : "交換所",
                                   [this] { m_exchangeTopView->Close([] { ExchangeContext::Return(); }); });
}

bool ExchangeView::IsConvertCharacterExchangeView() const {
    return m_shopMainMaster && m_shopMainMaster->ShopListType == ShopListType::ConvertCharacter;
}

ExchangeView::ExchangeItems ExchangeView::GetOpeningShops() const {
    if (!m_shopMainMaster) return {};
    ExchangeItems items = Core::Library<ShopManager>()->GetExchangeItemList(
        m_shopMainMaster->ShopId, m_shopMainMaster->ShopType, m_shopMainMaster->ShopListType);
    std::erase_if(items, [this](const ExchangeItem& item) { return !IsDisplayExchangeListItem(item); });
    return items;
}

// Offers can form a chain: one that names another in ShopNextListId appears when that one is sold out, and
// takes its place.
bool ExchangeView::IsDisplayExchangeListItem(const ExchangeItem& item) const {
    const auto& shops = *Core::Library<ShopManager>();
    const auto& offer = *item->ShopExchangeItem;
    const auto rows = shops.GetShopExchangeMasters(*m_shopMainMaster);
    const auto findInGroup = [&](auto fits) {
        return std::ranges::find_if(rows, [&](const auto& row) {
            return row->ShopListGroupId == offer.ShopListGroupId && fits(*row);
        });
    };

    if (item->GetBoughtCount() == offer.ShopLimitCount) {
        const auto successor =
            findInGroup([&](const auto& row) { return row.ShopNextListId == offer.ShopListId; });
        if (successor != rows.end()) return false;
    }

    const bool isSuccessor =
        offer.ShopLimitCount != 0 && offer.ShopListUnlockType != 0 && offer.ShopNextListId != 0;
    if (!isSuccessor) return true;
    const auto found = findInGroup([&](const auto& row) { return row.ShopListId == offer.ShopNextListId; });
    if (found == rows.end()) return false;
    const auto& predecessor = **found;
    if (predecessor.ShopLimitCount == 0) return false;
    const auto history = shops.GetUserExchangeHistory(item->ShopId(), predecessor.ShopListId);
    return history && history->GetQuantity(predecessor.ShopListIdResetType) == predecessor.ShopLimitCount;
}

void ExchangeView::Execute(const ExchangeItem& item, int32_t count, Callback done) {
    using Status = Core::Network::UserActionResultStatus;
    const auto answered = [self = Engine::Ref(this), done = std::move(done)](int32_t status) {
        if (status != Status::Success) {
            ShowRefusal(status, {{Status::OverLimitedDuration, MessageConstants::ErrMsg_OverLimitedDuration},
                                 {Status::Expired, MessageConstants::ErrMsg_ExpiredMessage}});
            if (self) self->m_exchangeTopView->ResetList(); // without expired offers
            return;
        }
        LoadingViewManager::Instance()->CloseLoadingWindow();
        if (self) done();
    };
    LoadingViewManager::Instance()->ActiveLoadingWindow(
        LoadingWindowType::ApiRequestLoading, [item, count, answered] {
            if (item->IsConversion())
                Core::Library<CharacterManager>()->Convert(item->ShopId(), item->ShopListId(),
                                                           OwnCharacterCode(item->ExchangeItemId()), count,
                                                           answered);
            else
                Core::Library<ShopManager>()->Exchange(item->ShopId(), item->ShopListId(), count,
                                                       /*needCheck=*/false, answered);
        });
}

void ExchangeView::OpenInformation(const ExchangeItem& item) {
    const auto& offer = *item->ShopExchangeItem;
    if (offer.ShopItemKind != static_cast<int32_t>(Core::ItemType::Character))
        return AlertPopupManager::Show(offer.ShopListDescription, {.Title = item->ShopListItemName(),
                                                                   .Button = MessageConstants::Button_Close});
    if (!item->IsConversion())
        return m_characterDetail->Open(offer.ShopItemId, ExchangeContext::AddUnloadList);
    Barrack::CharacterPreviewContext::OpenCharacterPreview(MoveScenePoint::Exchange, offer.ShopItemId);
}

} // namespace Gui::Shop
