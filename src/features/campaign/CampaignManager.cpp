#include "features/campaign/CampaignManager.h"

#include "framework/IntegerUtils.h"
#include "framework/OpenPeriod.h"
#include "framework/ServerTimer.h"
#include "network/services/ApiCategory.h"
#include "records/MasterRows.h"

#include <algorithm>
#include <cmath>

namespace CoreManager::Campaign {
namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::Campaign);

} // namespace

void CampaignManager::Initialize() {
    LoadMasterData(Service, CampaignMaster);
}

CampaignManager::Campaigns CampaignManager::GetOpenCampaigns() const {
    return Core::AllRows(CampaignMaster, &CampaignMasterModel::CampaignMainMasters, [](const auto& row) {
        return Core::ServerTimer::Instance()->IsValidityDayOfWeek(
                   static_cast<Core::WeekType>(row.WeekType)) &&
               Core::IsOpenNow(row.FromDate, row.ToDate);
    });
}

CampaignManager::Constants CampaignManager::GetCampaignConstants(const Campaigns& openCampaigns,
                                                                 CampaignType campaignType) const {
    return Core::AllRows(CampaignMaster, &CampaignMasterModel::CampaignConstantMasters, [&](const auto& row) {
        return row.CampaignType == campaignType &&
               std::ranges::any_of(openCampaigns, [&](const auto& campaign) {
                   return campaign->CampaignId == row.CampaignId;
               });
    });
}

float CampaignManager::GetCampaignRate(CampaignType campaignType, QuestCategory questCategory) const {
    constexpr QuestCategory Any{};
    float rate = 1;
    for (const auto& constant : GetCampaignConstants(campaignType)) {
        const bool isForCategory = questCategory == Any || constant->QuestCategory == Any ||
                                   constant->QuestCategory == questCategory;
        if (!isForCategory) continue;
        const float factor = static_cast<float>(constant->CampaignValue) / 1000.0f; // from thousandths
        rate *= factor;
    }
    return rate;
}

int32_t CampaignManager::ApplyCampaigns(int32_t cost, CampaignType campaignType,
                                        QuestCategory questCategory) const {
    const float changedCost = GetCampaignRate(campaignType, questCategory) * static_cast<float>(cost);
    return Core::IntegerUtils::Truncate(std::ceil(changedCost));
}

int32_t CampaignManager::GetStamina(int32_t stamina, QuestCategory questCategory) const {
    return ApplyCampaigns(stamina, CampaignType::QUEST_STAMINA, questCategory);
}
int32_t CampaignManager::GetCharacterLevelUpGold(int32_t gold) const {
    return ApplyCampaigns(gold, CampaignType::CHARACTER_LEVELUP_GOLD);
}
int32_t CampaignManager::GetCharacterEvolutionGold(int32_t gold) const {
    return ApplyCampaigns(gold, CampaignType::CHARACTER_EVOLUTION_GOLD);
}
int32_t CampaignManager::GetEquipmentFortifyGold(int32_t gold) const {
    return ApplyCampaigns(gold, CampaignType::EQUIPMENT_FORTIFY_GOLD);
}
int32_t CampaignManager::GetEquipmentCreateGold(int32_t gold) const {
    return ApplyCampaigns(gold, CampaignType::EQUIPMENT_CREATE_GOLD);
}
int32_t CampaignManager::GetEquipmentCreateTime(int32_t seconds) const {
    return ApplyCampaigns(seconds, CampaignType::EQUIPMENT_CREATE_TIME);
}
int32_t CampaignManager::GetExpeditionStartTime(int32_t seconds) const {
    return ApplyCampaigns(seconds, CampaignType::EXPEDITION_START_TIME);
}
int32_t CampaignManager::GetExpeditionStartGold(int32_t gold) const {
    return ApplyCampaigns(gold, CampaignType::EXPEDITION_START_GOLD);
}

Engine::Ptr<const CampaignPrizeTipsMasterModel>
CampaignManager::GetCampaignPrizeTips(int32_t prizeTipsId) const {
    return Core::FirstRow(CampaignMaster, &CampaignMasterModel::CampaignPrizeTipsMasters,
                          [&](const auto& row) { return row.PrizeTipsId == prizeTipsId; });
}

} // namespace CoreManager::Campaign
