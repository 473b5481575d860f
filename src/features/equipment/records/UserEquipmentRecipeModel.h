#pragma once

#include "engine/data/Field.h"

namespace CoreManager::Equipment {

struct EquipmentMainMasterModel;
struct EquipmentRecipeMasterModel;

// A recipe that the player has obtained.
struct UserEquipmentRecipeModel {
    int32_t MasterId{};
    Engine::Ptr<const EquipmentMainMasterModel> EquipmentMainMaster; // what it makes
    Engine::Ptr<const EquipmentRecipeMasterModel> EquipmentRecipeMaster;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Equipment
