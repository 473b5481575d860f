#pragma once

#include "features/shop/records/ShopMasterModel.h"
#include "features/shop/records/UserExchangeHistoryModel.h"

#include <vector>

namespace CoreManager::Character {
struct CharacterConvertMaterialMasterModel;
struct CharacterMainMasterModel;
} // namespace CoreManager::Character

namespace CoreManager::Shop {

// An offer of an exchange shop, with its shop. It either trades one item for another, or converts a
// character: the player trades its limit breaks for another form of it, and keeps the original.
struct ShopExchangeItemModel {
    using CharacterMainMasterModel = Character::CharacterMainMasterModel;
    using Materials = std::vector<Engine::Ptr<const Character::CharacterConvertMaterialMasterModel>>;

    ShopExchangeItemModel(Engine::Ptr<const ShopMainMasterModel> mainMaster,
                          Engine::Ptr<const ShopExchangeMasterModel> exchangeMaster,
                          Engine::Ptr<const UserExchangeHistoryModel> history);
    ShopExchangeItemModel(Engine::Ptr<const ShopMainMasterModel> mainMaster,
                          Engine::Ptr<const ShopConvertCharacterMasterModel> convertMaster,
                          Engine::Ptr<const CharacterMainMasterModel> convertedCharacter,
                          Materials materials);

    Engine::Ptr<const ShopMainMasterModel> MainMaster;
    Engine::Ptr<const IShopExchangeItemModel> ShopExchangeItem; // the fields that both kinds share
    Engine::Ptr<const ShopExchangeMasterModel> ExchangeMaster;  // null for a conversion
    Engine::Ptr<const UserExchangeHistoryModel> History;        // null if the player has never taken it
    // Only set for conversions.
    Engine::Ptr<const CharacterMainMasterModel> ConvertedCharacterMainMaster;
    Materials ConvertCharacterMaterialMasters;

    int32_t ShopId() const { return MainMaster->ShopId; }
    int32_t ShopListId() const { return ShopExchangeItem->ShopListId; }
    int32_t ExchangeItemId() const { return ShopExchangeItem->ExchangeItemId; } // the item to pay with
    int32_t ExchangeItemKind() const { return ShopExchangeItem->ExchangeItemKind; }
    int32_t ExchangeItemAmount() const { return ExchangeMaster ? ExchangeMaster->ExchangeItemAmount : 0; }
    std::string ShopListItemName() const;

    bool IsConversion() const { return MainMaster->ShopListType == ShopListType::ConvertCharacter; }
    bool IsCmExchange() const; // paid by watching a video

    // Counted since the limit was last reset. Without a limit, GetRemainCount has no meaning.
    int32_t GetBoughtCount() const {
        return History ? History->GetQuantity(ShopExchangeItem->ShopListIdResetType) : 0;
    }
    int32_t GetRemainCount() const { return ShopExchangeItem->ShopLimitCount - GetBoughtCount(); }
    int32_t GetDailyRemainCount() const; // if paid by video, one a day; otherwise GetRemainCount
    bool IsSoldOut() const { return ShopExchangeItem->ShopLimitCount != 0 && GetRemainCount() < 1; }
};

} // namespace CoreManager::Shop
