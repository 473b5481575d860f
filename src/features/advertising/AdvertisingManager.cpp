#include "features/advertising/AdvertisingManager.h"

#include "features/character/CharacterManager.h"
#include "features/equipment/EquipmentManager.h"
#include "features/item/ItemManager.h"
#include "features/present/PresentManager.h"
#include "framework/JsonUtils.h"
#include "framework/LibraryManager.h"
#include "network/services/ApiCategory.h"
#include "records/ItemType.h"

namespace CoreManager::Advertising {
namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::Advertising);

template <class Reward> void LinkMaster(Reward& reward) {
    switch (static_cast<Core::ItemType>(reward.ItemKind)) {
    case Core::ItemType::Character:
        reward.CharacterMainMaster =
            Core::Library<Character::CharacterManager>()->GetCharacterMasterModel(reward.ItemId);
        break;
    case Core::ItemType::Equipment:
        reward.EquipmentMainMaster =
            Core::Library<Equipment::EquipmentManager>()->GetEquipmentMainMaster(reward.ItemId);
        break;
    default:
        reward.ItemMainMaster = Core::Library<Item::ItemManager>()->GetItemMaster(reward.ItemId);
    }
}

} // namespace

void AdvertisingManager::GetHomeData(DataCallback callback) {
    Request(Service, "getHomeData", {}, OneOf({Status::Expired}),
            [callback = std::move(callback)](int32_t, const Engine::Json& reply) {
                if (!reply["advertisingData"]) return callback(nullptr); // expired
                const auto data =
                    Core::JsonUtils::ParseJsonObject<AdvertisingDataModel>(reply["advertisingData"]);
                data->Lineup = Core::JsonUtils::ParseJsonObjectToList<AdvertisingRewardLineupModel>(
                    reply["advertisingRewardLineup"]);
                for (const auto& reward : data->Lineup) LinkMaster(*reward);
                callback(data);
            });
}

void AdvertisingManager::GetWatchReward(int32_t masterId, RewardCallback callback) {
    Request(Service, "getWatchReward", {{"masterId", masterId}}, OneOf({Status::Expired}),
            [callback = std::move(callback)](int32_t, const Engine::Json& reply) {
                if (!reply["advertisingWatchReward"]) return callback(nullptr); // expired
                const auto reward = Core::JsonUtils::ParseJsonObject<AdvertisingWatchRewardModel>(
                    reply["advertisingWatchReward"]);
                LinkMaster(*reward);
                callback(reward);
            });
}

} // namespace CoreManager::Advertising
