#pragma once

#include "engine/data/Field.h"
#include "records/SpecialEffectType.h"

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

    // Progress towards mastering it, in percent.
    float Rate() const;
    // The permanent bonus from mastering it; 0 until then, and for any other type of effect.
    double GetArtsEffect(Core::SpecialEffectType type) const;
    std::string ToString() const; // for the log

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Character
