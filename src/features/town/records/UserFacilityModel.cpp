#include "features/town/records/UserFacilityModel.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "features/town/records/FacilityRows.h"
#include "framework/IntegerUtils.h"

#include <cmath>

namespace CoreManager::Town {

RECORD(UserFacilityModel, FIELD("objectCd", ObjectCd), FIELD("x", X), FIELD("y", Y),
       FIELD("facilityId", FacilityId), FIELD("level", Level), FIELD("exp", Exp),
       FIELD("lastReceiveDate", LastReceiveDate));

bool UserFacilityModel::MakesGold() const {
    return MainMaster && MainMaster->FacilityKind == static_cast<int32_t>(FacilityType::ProduceGold);
}

int32_t UserFacilityModel::InterpolateByLevel(int32_t least, int32_t most) const {
    if (MainMaster->MaxLevel < 2) return most;
    const float step = static_cast<float>(most - least) / static_cast<float>(MainMaster->MaxLevel - 1);
    const float grown = step * static_cast<float>(std::min(Level, MainMaster->MaxLevel) - 1);
    return least + static_cast<int32_t>(std::ceil(grown));
}

int32_t UserFacilityModel::CurrentProduceAmount() const {
    if (!MakesGold() || !LevelProduceMaster) return 0;
    return InterpolateByLevel(LevelProduceMaster->PerHourAmountMin, LevelProduceMaster->PerHourAmountMax);
}

int32_t UserFacilityModel::CurrentProduceStock() const {
    if (!MakesGold() || !LevelProduceMaster) return 0;
    return InterpolateByLevel(LevelProduceMaster->StockMin, LevelProduceMaster->StockMax);
}

void UserFacilityModel::OutputProduceInfo() const {
    if (!MakesGold()) return;
    Engine::Log::Debug(Engine::Format("id: {0} name: {1} level: {2} produce: {3} stock: {4}", FacilityId,
                                      MainMaster->Name, std::min(Level, MainMaster->MaxLevel),
                                      CurrentProduceAmount(), CurrentProduceStock()));
}

std::vector<int32_t> UserFacilityModel::CurrentStatusValues() const {
    std::vector<int32_t> values;
    if (!MainMaster || MakesGold()) return values;
    for (const LevelStatusModel& status : StatusInfosAt(std::min(Level, MainMaster->MaxLevel)))
        values.push_back(status.currentLevelEffect);
    return values;
}

std::vector<LevelStatusModel> UserFacilityModel::StatusInfosAt(int32_t level) const {
    std::vector<LevelStatusModel> infos;
    if (!MainMaster || !LevelStatusMaster) return infos;
    const std::vector<Core::FacilityEffectType> types = LevelStatusMaster->effectTypes();
    const std::vector<int32_t> least = LevelStatusMaster->values_min();
    const std::vector<int32_t> most = LevelStatusMaster->values_max();
    for (size_t i = 0; i < std::min({types.size(), least.size(), most.size()}); ++i) {
        // Buildings with a single level don't grow.
        const int32_t grown = MainMaster->MaxLevel < 2
                                  ? 0
                                  : Core::IntegerUtils::DivCeiling((most[i] - least[i]) * (level - 1),
                                                                   MainMaster->MaxLevel - 1);
        const bool hasName = i < LevelStatusConstantMasters.size();
        infos.push_back({.effectType = types[i],
                         .minValue = least[i],
                         .maxValue = most[i],
                         .currentLevelEffect = least[i] + grown,
                         .effectName = hasName ? LevelStatusConstantMasters[i]->EffectName : ""});
    }
    return infos;
}

} // namespace CoreManager::Town
