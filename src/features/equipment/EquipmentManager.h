#pragma once

#include "features/equipment/records/EquipmentMasterModel.h"
#include "network/player/GameBaseManager.h"

namespace CoreManager::Equipment {

// All equipment there is, and what the player has of it.
class EquipmentManager : public Application::GameBaseManager {
public:
    Engine::Ptr<const EquipmentMasterModel> EquipmentMaster;

    void Initialize() override;
    void LoadUserData() override;

    Engine::Ptr<const EquipmentMainMasterModel> GetEquipmentMainMaster(int32_t equipmentId) const;
    Engine::Ptr<const EquipmentMainMasterModel> GetRecipeEquipmentMainMaster(int32_t recipeId) const;

    // Hands the player what a reply lists under "addEquipments".
    void AddUserEquipments(const Engine::Json& reply);
};

} // namespace CoreManager::Equipment
