#pragma once

#include "features/banner/records/BannerMasterModel.h"
#include "network/player/GameBaseManager.h"

namespace CoreManager::Banner {

// The banners on the home screen.
class BannerManager : public Application::GameBaseManager {
public:
    Engine::Ptr<const BannerMasterModel> BannerMaster;

    void Initialize() override;
    void LoadUserData() override;
};

} // namespace CoreManager::Banner
