#pragma once

#include "engine/data/Field.h"

namespace CoreManager::Equipment {

struct EquipmentMainMasterModel;
struct EquipmentRecipeMasterModel;

// A recipe that the player has obtained.
struct UserEquipmentRecipeModel {
    int32_t MasterId{};
    Engine::Ptr<const EquipmentMainMasterModel> EquipmentMainMaster;
    Engine::Ptr<const EquipmentRecipeMasterModel> EquipmentRecipeMaster;

    int32_t EquipmentId() const; // what it makes

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Equipment
