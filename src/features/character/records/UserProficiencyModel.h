#pragma once

#include "engine/data/Field.h"

namespace CoreManager::Equipment {
struct EquipmentMainMasterModel;
}

namespace CoreManager::Character {

struct CharacterEquipmentExpGroupMasterModel;

// How well a character knows a kind of equipment.
struct UserProficiencyModel {
    std::string CharacterCd;
    int32_t EquipmentId{};
    int32_t Proficiency{};
    int32_t IsMastered{};

    Engine::Ptr<const Equipment::EquipmentMainMasterModel> EquipmentMainMaster;
    Engine::Ptr<const CharacterEquipmentExpGroupMasterModel> CharacterEquipmentExpGroupMaster;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Character
