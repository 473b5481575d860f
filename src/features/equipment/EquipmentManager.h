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
};

} // namespace CoreManager::Equipment
