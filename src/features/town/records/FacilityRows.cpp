#include "features/town/records/FacilityRows.h"

#include "engine/data/DataError.h"
#include "framework/JsonUtils.h"

namespace CoreManager::Town {

using Core::JsonUtils;

RECORD(FacilityMasterModel, FIELD("facility_id", FacilityId), FIELD("type", FacilityKind),
       FIELD("name", Name), FIELD("caption", Caption), FIELD("short_caption", ShortCaption),
       FIELD("exp_type", ExpType), FIELD("max_level", MaxLevel), FIELD("level_effect_type", LevelEffectType),
       FIELD("effect_type", EffectType), FIELD("build_area_id", BuildAreaId), FIELD("image_name", ImageName));

RECORD(FacilityExpMasterModel, FIELD("exp_type", ExpType), FIELD("level", Level),
       FIELD("next_gold", NextGold), FIELD("total_gold", TotalGold));

RECORD(FacilityProposalExpMasterModel, FIELD("rarity", Rarity), FIELD("amount", Amount));

RECORD(FacilityLevelProduceMasterModel, FIELD("level_effect_type", LevelEffectType),
       FIELD("per_hour_amount_min", PerHourAmountMin), FIELD("per_hour_amount_max", PerHourAmountMax),
       FIELD("stock_min", StockMin), FIELD("stock_max", StockMax));

RECORD(FacilityLevelStatusMasterModel, FIELD("level_effect_type", LevelEffectType), FIELD("type", Types),
       FIELD("value_min", ValueMin), FIELD("value_max", ValueMax));

RECORD(FacilityLevelConstantMasterModel, FIELD("effect_type", EffectType), FIELD("effect_name", EffectName));

std::vector<int32_t> FacilityLevelStatusMasterModel::types() const {
    return JsonUtils::ParseCommaStringToIntList(Types);
}
std::vector<Core::FacilityEffectType> FacilityLevelStatusMasterModel::effectTypes() const {
    std::vector<Core::FacilityEffectType> effects;
    for (const int32_t type : types()) effects.push_back(static_cast<Core::FacilityEffectType>(type));
    return effects;
}
std::vector<int32_t> FacilityLevelStatusMasterModel::values_min() const {
    return JsonUtils::ParseCommaStringToIntList(ValueMin);
}
std::vector<int32_t> FacilityLevelStatusMasterModel::values_max() const {
    return JsonUtils::ParseCommaStringToIntList(ValueMax);
}
bool FacilityLevelStatusMasterModel::IsReadable() const {
    try {
        const size_t count = types().size();
        return values_min().size() == count && values_max().size() == count;
    } catch (const Engine::DataError&) {
        return false;
    }
}

} // namespace CoreManager::Town
