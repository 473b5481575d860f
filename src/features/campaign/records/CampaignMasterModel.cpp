#include "features/campaign/records/CampaignMasterModel.h"

namespace CoreManager::Campaign {

RECORD(CampaignMainMasterModel, FIELD("campaign_id", CampaignId), FIELD("campaign_type", CampaignType),
       FIELD("campaign_title", CampaignTitle), FIELD("campaign_caption", CampaignCaption),
       FIELD("campaign_description", CampaignDescription), FIELD("campaign_banner", CampaignBanner),
       FIELD("campaign_move", CampaignMove), FIELD("area_id", AreaId), FIELD("gacha_id", GachaId),
       FIELDS_1_TO_2("shop_id_", ShopId), FIELD("is_mission", IsMission), FIELD("week_type", WeekType),
       FIELD("prize_tips_id", PrizeTipsId), FIELD("from_date", FromDate), FIELD("to_date", ToDate));

RECORD(CampaignConstantMasterModel, FIELD("campaign_id", CampaignId), FIELD("campaign_type", CampaignType),
       FIELD("campaign_value", CampaignValue), FIELD("quest_category", QuestCategory));

RECORD(CampaignPrizeTipsMasterModel, FIELD("prize_tips_id", PrizeTipsId),
       FIELDS_1_TO_3("tips_image_", TipsImage));

RECORD(CampaignMasterModel, FIELD("CampaignMain", CampaignMainMasters),
       FIELD("CampaignConstant", CampaignConstantMasters),
       FIELD("CampaignPrizeTips", CampaignPrizeTipsMasters));

} // namespace CoreManager::Campaign
