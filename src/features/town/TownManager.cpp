#include "features/town/TownManager.h"

#include "features/town/records/UserFacilityModel.h"
#include "framework/IntegerUtils.h"
#include "framework/JsonUtils.h"

namespace CoreManager::Town {
namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::Town);

} // namespace

void TownManager::Initialize() {
    LoadMasterData(Service, TownMaster);
}
void TownManager::LoadUserData() {
    LoadUserDataFrom(Service);
}

void TownManager::SetFacilityEffectMap(const PlayerModel::List<UserFacilityModel>& facilities) {
    FacilityEffectMap.clear();
    for (const auto& facility : facilities) {
        const bool raisesValues =
            facility->MainMaster && facility->LevelStatusMaster &&
            facility->MainMaster->FacilityKind == static_cast<int32_t>(FacilityType::CharaParameterUp);
        if (!raisesValues) continue;
        const FacilityLevelStatusMasterModel& status = *facility->LevelStatusMaster;
        const std::vector<int32_t> types = Core::JsonUtils::ParseCommaStringToIntList(status.Types);
        const std::vector<int32_t> least = Core::JsonUtils::ParseCommaStringToIntList(status.ValueMin);
        const std::vector<int32_t> most = Core::JsonUtils::ParseCommaStringToIntList(status.ValueMax);
        for (size_t index = 0; index < std::min({types.size(), least.size(), most.size()}); ++index)
            FacilityEffectMap[static_cast<Core::FacilityEffectType>(types[index])] +=
                least[index] +
                Core::IntegerUtils::DivCeiling((most[index] - least[index]) * (facility->Level - 1),
                                               facility->MainMaster->MaxLevel - 1);
    }
}

double TownManager::GetFacilityEffect(Core::FacilityEffectType type) const {
    const auto found = FacilityEffectMap.find(type);
    return found == FacilityEffectMap.end() ? 0 : found->second;
}

int32_t TownManager::GetTownStaminaMaxBonus() const {
    return static_cast<int32_t>(GetFacilityEffect(Core::FacilityEffectType::UP_USER_MAX_STAMINA));
}

TownManager::PlayerModel::List<UserFacilityModel>
TownManager::GetUserFacilityByType(FacilityType type) const {
    PlayerModel::List<UserFacilityModel> found = Player().UserFacilities;
    std::erase_if(found, [type](const Engine::Ptr<UserFacilityModel>& facility) {
        return !facility->MainMaster || facility->MainMaster->FacilityKind != static_cast<int32_t>(type);
    });
    return found;
}

} // namespace CoreManager::Town
