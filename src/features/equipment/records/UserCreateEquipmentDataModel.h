#pragma once

#include "engine/Ptr.h"

#include <cstdint>
#include <string>

namespace CoreManager::Equipment {

struct EquipmentMainMasterModel;
struct EquipmentRecipeMasterModel;
struct UserCreatingEquipmentModel;
struct UserEquipmentRecipeModel;

// An entry in the blacksmith's crafting list: a recipe, or a slot in which a piece is being made.
struct UserCreateEquipmentDataModel {
    Engine::Ptr<const EquipmentMainMasterModel> EquipmentMainMaster; // what it makes
    Engine::Ptr<const EquipmentRecipeMasterModel> EquipmentRecipeMaster;
    Engine::Ptr<UserEquipmentRecipeModel> UserEquipmentRecipe;     // for recipes
    Engine::Ptr<UserCreatingEquipmentModel> UserCreatingEquipment; // for slots

    // From the slot; empty for a recipe.
    std::string ObjectCd() const;
    std::string RegisterDate() const;
    std::string CreateCompleteDate() const;

    int32_t MasterId() const; // the recipe's
    bool IsRecipe() const { return CreateCompleteDate().empty(); }
    bool IsCreated() const; // ready to be collected
};

} // namespace CoreManager::Equipment
