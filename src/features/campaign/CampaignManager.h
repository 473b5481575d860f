#pragma once

#include "features/campaign/records/CampaignMasterModel.h"
#include "network/player/GameBaseManager.h"

namespace CoreManager::Campaign {

// What there is more of for a while.
class CampaignManager : public Application::GameBaseManager {
public:
    Engine::Ptr<const CampaignMasterModel> CampaignMaster;

    void Initialize() override;
    void LoadUserData() override;
};

} // namespace CoreManager::Campaign
