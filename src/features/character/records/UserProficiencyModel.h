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

    // How much of what mastering it takes has been reached, in percent.
    float Rate() const;
    // What the mastered equipment adds for good; 0 for another effect than its own.
    double GetArtsEffect(Core::SpecialEffectType type) const;
    std::string ToString() const; // for the log

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Character
