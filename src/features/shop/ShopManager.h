#pragma once

#include "features/shop/records/ShopMasterModel.h"
#include "network/player/GameBaseManager.h"

namespace CoreManager::Shop {

// What is sold and exchanged.
class ShopManager : public Application::GameBaseManager {
public:
    Engine::Ptr<const ShopMasterModel> ShopMaster;

    void Initialize() override;
    void LoadUserData() override;
};

} // namespace CoreManager::Shop
