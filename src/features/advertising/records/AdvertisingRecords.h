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

// Something that a rewarded video may give.
struct AdvertisingRewardLineupModel {
    int32_t ItemKind{};
    int32_t ItemId{};
    int32_t Amount{};
    ::Core::Rarity Rarity{};
    Engine::Ptr<const Character::CharacterMainMasterModel>
        CharacterMainMaster; // one of the three, by the kind
    Engine::Ptr<const Equipment::EquipmentMainMasterModel> EquipmentMainMaster;
    Engine::Ptr<const Item::ItemMainMasterModel> ItemMainMaster;

    static const Engine::RecordType Type;
};

// A reward for watching videos.
struct AdvertisingDataModel {
    int32_t MasterId{};
    std::string FromDate;
    std::string ToDate;
    std::string LastReceivedDate;
    std::string ReceivableDate; // when the next video may be watched; empty for now
    std::vector<Engine::Ptr<AdvertisingRewardLineupModel>> Lineup;

    static const Engine::RecordType Type;
};

// What a watched video has given.
struct AdvertisingWatchRewardModel {
    int32_t ItemKind{};
    int32_t ItemId{};
    int32_t Amount{};
    Engine::Ptr<const Character::CharacterMainMasterModel>
        CharacterMainMaster; // one of the three, by the kind
    Engine::Ptr<const Equipment::EquipmentMainMasterModel> EquipmentMainMaster;
    Engine::Ptr<const Item::ItemMainMasterModel> ItemMainMaster;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Advertising
