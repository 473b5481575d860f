#pragma once

#include "features/campaign/records/CampaignMasterModel.h"
#include "player/GameBaseManager.h"

namespace CoreManager::Campaign {

// What there is more of for a while, and what costs less.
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

    // What open campaigns make of a cost or gain of that type. Without a category those for single kinds of
    // quests count, too.
    float GetCampaignRate(CampaignType campaignType, QuestCategory questCategory = {}) const;

    // Costs as they are now, rounded up.
    int32_t GetStamina(int32_t stamina, QuestCategory questCategory) const; // of a quest
    int32_t GetCharacterLevelUpGold(int32_t gold) const;
    int32_t GetCharacterEvolutionGold(int32_t gold) const;
    int32_t GetEquipmentFortifyGold(int32_t gold) const;
    int32_t GetEquipmentCreateGold(int32_t gold) const;
    int32_t GetEquipmentCreateTime(int32_t seconds) const;
    int32_t GetExpeditionStartTime(int32_t seconds) const;
    int32_t GetExpeditionStartGold(int32_t gold) const;

    // Pictures of what there is to win; missing where there are none.
    Engine::Ptr<const CampaignPrizeTipsMasterModel> GetCampaignPrizeTips(int32_t prizeTipsId) const;

private:
    int32_t Boost(int32_t cost, CampaignType campaignType, QuestCategory questCategory = {}) const;
};

} // namespace CoreManager::Campaign
