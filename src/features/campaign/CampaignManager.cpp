#include "features/campaign/CampaignManager.h"

#include "framework/IntegerUtils.h"
#include "framework/ServerTimer.h"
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
void CampaignManager::LoadUserData() {
    FinishWithoutUserData();
}

std::vector<Engine::Ptr<const CampaignMainMasterModel>> CampaignManager::GetOpenCampaigns() const {
    const auto& clock = *Core::ServerTimer::Instance();
    return Core::AllRows(CampaignMaster, &CampaignMasterModel::CampaignMainMasters, [&](const auto& row) {
        return clock.IsValidityDayOfWeek(static_cast<Core::WeekType>(row.WeekType)) &&
               clock.IsValidityDateTime(row.FromDate, row.ToDate);
    });
}

float CampaignManager::GetCampaignRate(Core::CampaignType campaignType,
                                       Core::QuestCategory questCategory) const {
    constexpr Core::QuestCategory Any{};
    const auto open = GetOpenCampaigns();
    const auto constants =
        Core::AllRows(CampaignMaster, &CampaignMasterModel::CampaignConstantMasters, [&](const auto& row) {
            return row.CampaignType == campaignType &&
                   (questCategory == Any || row.QuestCategory == Any || row.QuestCategory == questCategory) &&
                   std::ranges::any_of(
                       open, [&](const auto& campaign) { return campaign->CampaignId == row.CampaignId; });
        });
    float rate = 1;
    for (const auto& constant : constants) {
        const float part = static_cast<float>(constant->CampaignValue) / 1000.0f;
        rate *= part;
    }
    return rate;
}

int32_t CampaignManager::GetStamina(int32_t stamina, Core::QuestCategory questCategory) const {
    const float cost =
        GetCampaignRate(Core::CampaignType::QUEST_STAMINA, questCategory) * static_cast<float>(stamina);
    return Core::IntegerUtils::Truncate(std::ceil(cost));
}

} // namespace CoreManager::Campaign
