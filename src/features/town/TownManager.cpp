#include "features/town/TownManager.h"

#include "features/town/records/UserFacilityModel.h"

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
    FacilityEffectMap = SumEffects(facilities);
}

TownManager::EffectMap TownManager::SumEffects(const Facilities& facilities) {
    EffectMap effects;
    for (const auto& facility : facilities) {
        const bool raisesValues =
            facility->MainMaster &&
            facility->MainMaster->FacilityKind == static_cast<int32_t>(FacilityType::CharaParameterUp);
        if (!raisesValues) continue;
        for (const LevelStatusModel& status : facility->GetLevelStatusInfos())
            effects[status.effectType] += status.currentLevelEffect;
    }
    return effects;
}

double TownManager::GetFacilityEffect(Core::FacilityEffectType type) const {
    const auto found = FacilityEffectMap.find(type);
    return found == FacilityEffectMap.end() ? 0 : found->second;
}

// The numbers of the effects are made of what they raise and for whom.
double TownManager::GetBonus(const EffectMap& effects, Stat stat, int32_t attribute, int32_t unitType) {
    const auto look = [&](int32_t type) {
        const auto found =
            effects.find(static_cast<Core::FacilityEffectType>(10000 + type + static_cast<int32_t>(stat)));
        return found == effects.end() ? 0 : found->second;
    };
    return (attribute >= 1 && attribute <= 5 ? look(attribute * 10) : 0) +
           (unitType >= 1 && unitType <= 6 ? look(unitType * 100) : 0);
}

double TownManager::GetTownCharacterHpBonusRate(int32_t attribute, int32_t unitType, int32_t divisor) const {
    return GetBonus(FacilityEffectMap, Stat::Hp, attribute, unitType) / divisor;
}
double TownManager::GetTownCharacterAttackBonusRate(int32_t attribute, int32_t unitType,
                                                    int32_t divisor) const {
    return GetBonus(FacilityEffectMap, Stat::Attack, attribute, unitType) / divisor;
}
double TownManager::GetTownCharacterDefenseBonusRate(int32_t attribute, int32_t unitType,
                                                     int32_t divisor) const {
    return GetBonus(FacilityEffectMap, Stat::Defense, attribute, unitType) / divisor;
}
double TownManager::GetTownCharacterHpBonusRate(const Facilities& facilities, int32_t attribute,
                                                int32_t unitType, int32_t divisor) {
    return GetBonus(SumEffects(facilities), Stat::Hp, attribute, unitType) / divisor;
}
double TownManager::GetTownCharacterAttackBonusRate(const Facilities& facilities, int32_t attribute,
                                                    int32_t unitType, int32_t divisor) {
    return GetBonus(SumEffects(facilities), Stat::Attack, attribute, unitType) / divisor;
}
double TownManager::GetTownCharacterDefenseBonusRate(const Facilities& facilities, int32_t attribute,
                                                     int32_t unitType, int32_t divisor) {
    return GetBonus(SumEffects(facilities), Stat::Defense, attribute, unitType) / divisor;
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
