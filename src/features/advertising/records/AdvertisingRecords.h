#pragma once

#include "engine/data/Field.h"
#include "records/Rarity.h"

namespace CoreManager::Character {
struct CharacterMainMasterModel;
}

namespace CoreManager::Equipment {
struct EquipmentMainMasterModel;
}

namespace CoreManager::Item {
struct ItemMainMasterModel;
}

namespace CoreManager::Advertising {

// One of the possible rewards for watching a video.
struct AdvertisingRewardLineupModel {
    int32_t ItemKind{};
    int32_t ItemId{};
    int32_t Amount{};
    ::Core::Rarity Rarity{};
    // Only one of these three is set, depending on ItemKind.
    Engine::Ptr<const Character::CharacterMainMasterModel> CharacterMainMaster;
    Engine::Ptr<const Equipment::EquipmentMainMasterModel> EquipmentMainMaster;
    Engine::Ptr<const Item::ItemMainMasterModel> ItemMainMaster;

    static const Engine::RecordType Type;
};

// An offer of rewards for watching videos.
struct AdvertisingDataModel {
    int32_t MasterId{};
    std::string FromDate;
    std::string ToDate;
    std::string LastReceivedDate;
    std::string ReceivableDate; // when the next video can be watched; empty: now
    std::vector<Engine::Ptr<AdvertisingRewardLineupModel>> Lineup;

    static const Engine::RecordType Type;
};

// The reward received for a video.
struct AdvertisingWatchRewardModel {
    int32_t ItemKind{};
    int32_t ItemId{};
    int32_t Amount{};
    // Only one of these three is set, depending on ItemKind.
    Engine::Ptr<const Character::CharacterMainMasterModel> CharacterMainMaster;
    Engine::Ptr<const Equipment::EquipmentMainMasterModel> EquipmentMainMaster;
    Engine::Ptr<const Item::ItemMainMasterModel> ItemMainMaster;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Advertising
