#pragma once

#include "engine/Ptr.h"

#include <cstdint>
#include <string>

namespace CoreManager::Equipment {

struct EquipmentMainMasterModel;
struct EquipmentRecipeMasterModel;
struct UserCreatingEquipmentModel;
struct UserEquipmentRecipeModel;

// An entry of the blacksmith's list: a recipe that can be begun, or a place in which one is being made.
struct UserCreateEquipmentDataModel {
    Engine::Ptr<const EquipmentMainMasterModel> EquipmentMainMaster; // what it makes
    Engine::Ptr<const EquipmentRecipeMasterModel> EquipmentRecipeMaster;
    Engine::Ptr<UserEquipmentRecipeModel> UserEquipmentRecipe;     // of a recipe
    Engine::Ptr<UserCreatingEquipmentModel> UserCreatingEquipment; // of a place

    // Those of the place; empty for a recipe.
    std::string ObjectCd() const;
    std::string RegisterDate() const;
    std::string CreateCompleteDate() const;

    int32_t MasterId() const; // the recipe's
    bool IsRecipe() const { return CreateCompleteDate().empty(); }
    bool IsCreated() const; // it can be taken out
};

} // namespace CoreManager::Equipment
