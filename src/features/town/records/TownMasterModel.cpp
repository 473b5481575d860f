#include "features/town/records/TownMasterModel.h"

namespace CoreManager::Town {

RECORD(TownMainMasterModel, FIELD("town_rank", TownRank), FIELD("next_rank_exp", NextRankExp),
       FIELD("total_rank_exp", TotalRankExp));

RECORD(TownPopulationMasterModel, FIELD("population_rank", PopulationRank),
       FIELD("next_rank_exp", NextRankExp), FIELD("total_rank_exp", TotalRankExp),
       FIELD("gift_facility_id", GiftFacilityId), FIELD("amount", Amount),
       FIELD("increase_exp_base", ExpBase), FIELD("increase_exp_bonus", ExpBonus),
       FIELD("dialog_text", DialogText));

RECORD(TownResourceMasterModel, FIELD("town_resources_id", TownResourceId), FIELD("quest_id", RequireQuestId),
       FIELD("town_map_resource", TownMapResource), FIELD("town_facility_resource", TownFacilityResource),
       FIELD("office_resource", OfficeResource));

RECORD(TownSizeMasterModel, FIELD("size_rank", SizeRank), FIELD("require_town_rank", RequireTownRank));

RECORD(TownMapSettingMasterModel, FIELD("size_rank", TownSizeRank), FIELD("grid_x", X), FIELD("grid_y", Y),
       FIELD("area_id", AreaId), FIELD("is_reservation_area", ReservationArea));

RECORD(TownMasterModel, FIELD("TownMain", TownMainMasters), FIELD("TownPopulation", TownPopulationMasters),
       FIELD("TownResource", TownResourceMasters), FIELD("TownSize", TownSizeMasters),
       FIELD("TownMapSetting", TownMapSettingMasters), FIELD("Facility", FacilityMasters),
       FIELD("FacilityExp", FacilityExpMasters), FIELD("FacilityProposalExp", FacilityProposalExpMasters),
       FIELD("FacilityLevelProduce", FacilityLevelProduceMasters),
       FIELD("FacilityLevelStatus", FacilityLevelStatusMasters),
       FIELD("FacilityLevelConstant", FacilityLevelConstantMasters));

} // namespace CoreManager::Town
