#pragma once

#include "features/campaign/records/CampaignMasterModel.h"
#include "player/GameBaseManager.h"

namespace CoreManager::Campaign {

// Campaigns, which change costs and gains for a limited time.
class CampaignManager : public Application::GameBaseManager {
public:
    using CampaignType = Core::CampaignType;
    using QuestCategory = Core::QuestCategory;
    using Campaigns = std::vector<Engine::Ptr<const CampaignMainMasterModel>>;
    using Constants = std::vector<Engine::Ptr<const CampaignConstantMasterModel>>;

    Engine::Ptr<const CampaignMasterModel> CampaignMaster;

    void Initialize() override;

    Campaigns GetOpenCampaigns() const;
    Constants GetCampaignConstants(const Campaigns& openCampaigns, CampaignType campaignType) const;
    Constants GetCampaignConstants(CampaignType campaignType) const {
        return GetCampaignConstants(GetOpenCampaigns(), campaignType);
    }
    bool IsOpenCampaign(CampaignType campaignType) const {
        return !GetCampaignConstants(campaignType).empty();
    }

    // Returns the factor that open campaigns apply to a cost or gain of this type. Without a category,
    // campaigns for single quest categories count, too.
    float GetCampaignRate(CampaignType campaignType, QuestCategory questCategory = {}) const;

    // Current costs, with open campaigns applied and rounded up.
    int32_t GetStamina(int32_t stamina, QuestCategory questCategory) const; // of a quest
    int32_t GetCharacterLevelUpGold(int32_t gold) const;
    int32_t GetCharacterEvolutionGold(int32_t gold) const;
    int32_t GetEquipmentFortifyGold(int32_t gold) const;
    int32_t GetEquipmentCreateGold(int32_t gold) const;
    int32_t GetEquipmentCreateTime(int32_t seconds) const;
    int32_t GetExpeditionStartTime(int32_t seconds) const;
    int32_t GetExpeditionStartGold(int32_t gold) const;

    // Returns pictures of the prizes, or null if there are none.
    Engine::Ptr<const CampaignPrizeTipsMasterModel> GetCampaignPrizeTips(int32_t prizeTipsId) const;

private:
    int32_t ApplyCampaigns(int32_t cost, CampaignType campaignType, QuestCategory questCategory = {}) const;
};

} // namespace CoreManager::Campaign
