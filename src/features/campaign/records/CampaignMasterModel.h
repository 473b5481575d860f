#pragma once

#include "engine/data/Field.h"
#include "records/CampaignType.h"
#include "records/QuestCategory.h"

namespace CoreManager::Campaign {

struct CampaignMainMasterModel {
    int32_t CampaignId{};
    int32_t CampaignType{}; // a CampaignCategory
    std::string CampaignTitle;
    std::string CampaignCaption;
    std::string CampaignDescription;
    std::string CampaignBanner;
    int32_t CampaignMove{}; // where its button leads: a CampaignMoveType
    int32_t AreaId{};
    int32_t GachaId{};
    std::array<int32_t, 2> ShopId{}; // its exchange shops; 0 for none
    int32_t IsMission{};             // whether it has missions
    int32_t WeekType{};              // the day on which it is open: a Core::WeekType
    int32_t PrizeTipsId{};           // 0 for none
    std::string FromDate;            // empty: no limit
    std::string ToDate;

    static const Engine::RecordType Type;
};

// A cost or gain that a campaign changes, and the factor in thousandths.
struct CampaignConstantMasterModel {
    int32_t CampaignId{};
    ::Core::CampaignType CampaignType{};
    int32_t CampaignValue{};
    ::Core::QuestCategory QuestCategory{}; // 0 for all quests

    static const Engine::RecordType Type;
};

// Pictures of a campaign's prizes.
struct CampaignPrizeTipsMasterModel {
    int32_t PrizeTipsId{};
    std::array<std::string, 3> TipsImage{}; // empty for none

    static const Engine::RecordType Type;
};

struct CampaignMasterModel {
    std::vector<CampaignMainMasterModel> CampaignMainMasters;
    std::vector<CampaignConstantMasterModel> CampaignConstantMasters;
    std::vector<CampaignPrizeTipsMasterModel> CampaignPrizeTipsMasters;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Campaign
