#include "engine/Log.h"
#include "features/character/CharacterManager.h"
#include "features/item/records/UserItemModel.h"
#include "features/shop/ShopManager.h"
#include "features/shop/ShopUtils.h"
#include "framework/LibraryManager.h"
#include "framework/OpenPeriod.h"
#include "records/MasterRows.h"

#include <algorithm>
#include <set>

// The current offers of the shops.
namespace CoreManager::Shop {
namespace {

using Shops = std::vector<Engine::Ptr<const ShopMainMasterModel>>;

// Returns the matching shops, the highest ShopIdOrder first.
template <class Fits> Shops FindShops(const Engine::Ptr<const ShopMasterModel>& master, Fits fits) {
    Shops shops = Core::AllRows(master, &ShopMasterModel::ShopMainMasters, fits);
    std::ranges::stable_sort(shops, std::greater(), [](const auto& shop) { return shop->ShopIdOrder; });
    return shops;
}

auto IsShop(int32_t shopId, ShopType shopType, ShopListType listType) {
    return [=](const ShopMainMasterModel& shop) {
        return shop.ShopId == shopId && shop.ShopType == shopType && shop.ShopListType == listType;
    };
}

template <class Histories> auto HistoryOf(const Histories& histories, int32_t shopId, int32_t shopListId) {
    const auto found = std::ranges::find_if(histories, [&](const auto& history) {
        return history->ShopId == shopId && history->ShopListId == shopListId;
    });
    return found == histories.end() ? typename Histories::value_type() : *found;
}

// Always true for offers other than packs of login bonuses.
bool IsLoginBonusAvailable(const IShopListItemModel& offer) {
    return !ShopUtils::IsPurchasedLoginBonus(offer) && ShopUtils::IsExistPurchaseableLoginBonus(offer);
}

} // namespace

std::vector<Engine::Ptr<const ShopPurchaseMasterModel>> ShopManager::ShopPurchaseMasters() const {
    return Core::AllRows(ShopMaster, &ShopMasterModel::ShopPurchaseMasters,
                         [](const auto& row) { return !row.GooglePlayPurchaseId.empty(); });
}

Engine::Ptr<const UserPurchaseHistoryModel> ShopManager::GetUserPurchaseHistory(int32_t shopId,
                                                                                int32_t shopListId) const {
    return HistoryOf(Player().UserPurchaseHistories, shopId, shopListId);
}

Engine::Ptr<const UserExchangeHistoryModel> ShopManager::GetUserExchangeHistory(int32_t shopId,
                                                                                int32_t shopListId) const {
    return HistoryOf(Player().UserExchangeHistories, shopId, shopListId);
}

ShopManager::PurchaseItems ShopManager::GetOpeningPaymentData(int32_t shopId, ShopType shopType,
                                                              ShopListType listType) const {
    PurchaseItems items;
    const auto store = IAPManager::Instance();
    if (!store) return items;
    auto rows = ShopPurchaseMasters();
    std::ranges::stable_sort(rows, std::greater(), [](const auto& row) { return row->ShopListOrder; });
    for (const auto& shop : FindShops(ShopMaster, IsShop(shopId, shopType, listType))) {
        if (!Core::IsOpenNow(shop->ShopStart, shop->ShopEnd)) continue;
        for (const auto& row : rows) {
            if (row->ShopListGroupId != shop->ShopListGroup) continue;
            const std::string productId = std::to_string(row->ShopListId);
            const bool isOnSale = store->IsAvailableProduct(productId) &&
                                  ShopUtils::IsAvailableDateTime(*row) && IsLoginBonusAvailable(*row);
            if (!isOnSale) continue;
            const ShopPurchaseItemModel item{shop, row, GetUserPurchaseHistory(shopId, row->ShopListId),
                                             store->GetPriceString(productId)};
            if (!item.IsSoldOut() && IsDisplayPurchaseListItem(shopId, *row))
                items.push_back(Engine::MakePtr<const ShopPurchaseItemModel>(item));
        }
    }
    return items;
}

// An offer may depend on another one, ShopNextListId: it is hidden until that one is sold out.
bool ShopManager::IsDisplayPurchaseListItem(int32_t shopId, const ShopPurchaseMasterModel& row) const {
    const bool isDependent =
        row.ShopLimitCount != 0 && row.ShopListUnlockType != 0 && row.ShopNextListId != 0;
    if (!isDependent) return true;
    for (const auto& required : ShopPurchaseMasters()) {
        if (required->ShopListId != row.ShopNextListId) continue;
        const auto history = GetUserPurchaseHistory(shopId, required->ShopListId);
        return required->ShopLimitCount != 0 && history &&
               history->GetQuantity(required->ShopListIdResetType) == required->ShopLimitCount;
    }
    return false; // the other offer doesn't exist, so it can't sell out
}

// Exchange

std::vector<Engine::Ptr<const IShopExchangeItemModel>>
ShopManager::GetShopExchangeMasters(const ShopMainMasterModel& shop) const {
    std::vector<Engine::Ptr<const IShopExchangeItemModel>> rows;
    if (shop.ShopListType == ShopListType::ConvertCharacter)
        std::ranges::copy(Core::AllRows(ShopMaster, &ShopMasterModel::ShopConvertCharacterMasters),
                          std::back_inserter(rows));
    else
        std::ranges::copy(Core::AllRows(ShopMaster, &ShopMasterModel::ShopExchangeMasters),
                          std::back_inserter(rows));
    return rows;
}

ShopManager::ExchangeItem
ShopManager::CreateExchangeItem(const Engine::Ptr<const ShopMainMasterModel>& shop,
                                const Engine::Ptr<const IShopExchangeItemModel>& offer) const {
    // The casts are safe: GetShopExchangeMasters also chooses the table by the shop's type.
    if (shop->ShopListType != ShopListType::ConvertCharacter) {
        const auto row = std::static_pointer_cast<const ShopExchangeMasterModel>(offer.Shared());
        return Engine::MakePtr<ShopExchangeItemModel>(
            shop, Engine::Ptr<const ShopExchangeMasterModel>(row),
            GetUserExchangeHistory(shop->ShopId, offer->ShopListId));
    }
    const auto row = std::static_pointer_cast<const ShopConvertCharacterMasterModel>(offer.Shared());
    const auto characters = Core::Library<Character::CharacterManager>();
    const auto converted = characters->GetCharacterMasterModel(row->ShopItemId);
    const auto materials =
        characters->GetConvertCharacterMaterials(row->CharacterConvertMaterialGroupId, row->ExchangeItemId);
    if (converted && materials)
        return Engine::MakePtr<ShopExchangeItemModel>(
            shop, Engine::Ptr<const ShopConvertCharacterMasterModel>(row), converted, *materials);
    Engine::Log::Warning("shop offer " + std::to_string(row->ShopListId) +
                         " has an unknown character or unknown materials");
    return nullptr;
}

bool ShopManager::IsOffered(const IShopExchangeItemModel& offer) const {
    return ShopUtils::IsAvailableDateTime(offer) && IsLoginBonusAvailable(offer) &&
           ShopUtils::IsEnableAdRewardShopItem(offer);
}

ShopManager::ExchangeItems ShopManager::GetExchangeItemList(int32_t shopId, ShopType shopType,
                                                            ShopListType listType) const {
    ExchangeItems items;
    for (const auto& shop : FindShops(ShopMaster, IsShop(shopId, shopType, listType))) {
        if (!Core::IsOpenNow(shop->ShopStart, shop->ShopEnd)) continue;
        auto offers = GetShopExchangeMasters(*shop);
        std::ranges::stable_sort(offers, std::greater(), [](const auto& row) { return row->ShopListOrder; });
        for (const auto& offer : offers) {
            if (offer->ShopListGroupId != shop->ShopListGroup || !IsOffered(*offer)) continue;
            const ExchangeItem item = CreateExchangeItem(shop, offer);
            if (!item) continue;
            // Sold-out offers are hidden only in the shop where crystals are spent.
            if (listType == ShopListType::GemSpend && item->IsSoldOut()) continue;
            items.push_back(item);
        }
    }
    return items;
}

ShopManager::ExchangeItems ShopManager::GetExchangeShopList(ShopType shopType,
                                                            bool isValidStartTimeCondition) const {
    const auto isOpen = [&](const ShopMainMasterModel& shop) {
        return shop.ShopType == shopType &&
               Core::IsOpenNow(isValidStartTimeCondition ? shop.ShopStart : "", shop.ShopEnd);
    };
    const auto owns = [&](int32_t itemId) {
        return std::ranges::any_of(
            Player().UserItems, [&](const auto& item) { return item->ItemId == itemId && item->Count > 0; });
    };
    ExchangeItems items;
    for (const auto& shop : FindShops(ShopMaster, isOpen))
        for (const auto& offer : GetShopExchangeMasters(*shop)) {
            if (offer->ShopListGroupId != shop->ShopListGroup) continue;
            const bool isOffered = shop->OpenType == OpenType::AnyTime ||
                                   (shop->OpenType == OpenType::OpenByItem && owns(offer->ExchangeItemId));
            const ExchangeItem item = isOffered ? CreateExchangeItem(shop, offer) : nullptr;
            if (!item) continue;
            items.push_back(item);
            break; // one offer stands for the whole shop
        }
    return items;
}

bool ShopManager::HasSeveralCurrencies(const ShopMainMasterModel& shop) const {
    std::set<int32_t> currencies;
    for (const auto& item : GetExchangeItemList(shop.ShopId, shop.ShopType, shop.ShopListType))
        currencies.insert(item->ExchangeItemId());
    return currencies.size() > 1;
}

} // namespace CoreManager::Shop
