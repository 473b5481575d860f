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

    std::vector<Engine::Ptr<const CampaignMainMasterModel>> GetOpenCampaigns() const;
    // What open campaigns make of a cost or gain of that type. Without a category those for single kinds of
    // quests count, too.
    float GetCampaignRate(Core::CampaignType campaignType, Core::QuestCategory questCategory) const;
    int32_t GetStamina(int32_t stamina, Core::QuestCategory questCategory) const; // of a quest
};

} // namespace CoreManager::Campaign
