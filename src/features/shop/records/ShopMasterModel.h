#pragma once

#include "engine/data/Field.h"
#include "features/shop/records/ShopListRows.h"
#include "features/shop/records/ShopTypes.h"

namespace CoreManager::Shop {

struct ShopMainMasterModel {
    ::CoreManager::Shop::ShopType ShopType{};
    ::CoreManager::Shop::OpenType OpenType{};
    int32_t ShopId{};
    ShopTabGroupType ShopTabGroupId{};
    int32_t ShopIdOrder{}; // higher ones come first
    std::string ShopName;
    std::string ShopStart; // empty for no limit, as is ShopEnd
    std::string ShopEnd;
    int32_t ShopOpenLevel{};
    int32_t ShopOpenQuestId{};
    int32_t ShopOpenFacilityId{};
    int32_t ShopCloseLevel{};
    ::CoreManager::Shop::ShopListType ShopListType{};
    int32_t ShopListGroup{}; // the group of its offers
    int32_t ReasonCd{};
    int32_t ShopExchangeItemIdCount{}; // always 0: use ShopManager::HasSeveralCurrencies

    static const Engine::RecordType Type;
};

struct ShopMasterModel {
    std::vector<ShopMainMasterModel> ShopMainMasters;
    std::vector<ShopPurchaseMasterModel> ShopPurchaseMasters;
    std::vector<ShopExchangeMasterModel> ShopExchangeMasters;
    std::vector<ShopConvertCharacterMasterModel> ShopConvertCharacterMasters;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Shop
