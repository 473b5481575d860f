#include "features/shop/records/ShopExchangeItemModel.h"

#include "features/character/records/CharacterMainMasterModel.h"
#include "framework/ServerTimer.h"
#include "records/ItemType.h"

namespace CoreManager::Shop {

ShopExchangeItemModel::ShopExchangeItemModel(Engine::Ptr<const ShopMainMasterModel> mainMaster,
                                             Engine::Ptr<const ShopExchangeMasterModel> exchangeMaster,
                                             Engine::Ptr<const UserExchangeHistoryModel> history)
    : MainMaster(std::move(mainMaster)), ShopExchangeItem(exchangeMaster),
      ExchangeMaster(std::move(exchangeMaster)), History(std::move(history)) {}

ShopExchangeItemModel::ShopExchangeItemModel(Engine::Ptr<const ShopMainMasterModel> mainMaster,
                                             Engine::Ptr<const ShopConvertCharacterMasterModel> convertMaster,
                                             Engine::Ptr<const CharacterMainMasterModel> convertedCharacter,
                                             Materials materials)
    : MainMaster(std::move(mainMaster)), ShopExchangeItem(std::move(convertMaster)),
      ConvertedCharacterMainMaster(std::move(convertedCharacter)),
      ConvertCharacterMaterialMasters(std::move(materials)) {}

std::string ShopExchangeItemModel::ShopListItemName() const {
    return ConvertedCharacterMainMaster
               ? ConvertedCharacterMainMaster->Nickname + ConvertedCharacterMainMaster->CharacterName
               : ShopExchangeItem->ShopListItemName;
}

bool ShopExchangeItemModel::IsCmExchange() const {
    return ExchangeItemKind() == static_cast<int32_t>(Core::ItemType::Advertise);
}

int32_t ShopExchangeItemModel::GetDailyRemainCount() const {
    if (!IsCmExchange()) return GetRemainCount();
    const bool isTakenToday = History && Core::ServerTimer::Instance()->IsToday(History->LastExchangeDate);
    return isTakenToday ? 0 : 1;
}

} // namespace CoreManager::Shop
