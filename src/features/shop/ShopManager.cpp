#include "features/shop/ShopManager.h"

#include "features/item/records/UserItemModel.h"
#include "framework/OpenPeriod.h"
#include "records/MasterRows.h"

#include <algorithm>

namespace CoreManager::Shop {
namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::Shop);

} // namespace

void ShopManager::Initialize() {
    LoadMasterData(Service, ShopMaster);
}
void ShopManager::LoadUserData() {
    LoadUserDataFrom(Service);
}

ShopManager::ExchangeItems ShopManager::GetExchangeShopList(ShopType shopType,
                                                            bool isValidStartTimeCondition) const {
    auto shops = Core::AllRows(ShopMaster, &ShopMasterModel::ShopMainMasters, [&](const auto& shop) {
        return shop.ShopType == shopType &&
               Core::IsOpenNow(isValidStartTimeCondition ? shop.ShopStart : "", shop.ShopEnd);
    });
    std::ranges::stable_sort(shops, std::greater(), [](const auto& shop) { return shop->ShopIdOrder; });
    ExchangeItems items;
    for (const auto& shop : shops)
        if (const auto offer = FirstOfferOf(*shop))
            items.push_back(Engine::MakePtr<ShopExchangeItemModel>(ShopExchangeItemModel{shop, offer}));
    return items;
}

bool ShopManager::TakesSeveralItems(const ShopMainMasterModel& shop) const {
    const auto offers =
        Core::AllRows(ShopMaster, &ShopMasterModel::ShopExchangeMasters,
                      [&](const auto& offer) { return offer.ShopListGroupId == shop.ShopListGroup; });
    return std::ranges::any_of(
        offers, [&](const auto& offer) { return offer->ExchangeItemId != offers.front()->ExchangeItemId; });
}

Engine::Ptr<const IShopExchangeItemModel> ShopManager::FirstOfferOf(const ShopMainMasterModel& shop) const {
    const auto isOffered = [&](const IShopExchangeItemModel& offer) {
        if (offer.ShopListGroupId != shop.ShopListGroup) return false;
        return shop.OpenType == OpenType::AnyTime ||
               (shop.OpenType == OpenType::OpenByItem &&
                std::ranges::any_of(Player().UserItems, [&](const auto& item) {
                    return item->ItemId == offer.ExchangeItemId && item->Count > 0;
                }));
    };
    if (shop.ShopListType == ShopListType::ConvertCharacter)
        return Core::FirstRow(ShopMaster, &ShopMasterModel::ShopConvertCharacterMasters, isOffered);
    return Core::FirstRow(ShopMaster, &ShopMasterModel::ShopExchangeMasters, isOffered);
}

} // namespace CoreManager::Shop
