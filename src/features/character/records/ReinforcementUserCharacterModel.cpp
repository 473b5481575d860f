#include "features/character/records/ReinforcementUserCharacterModel.h"

#include "features/character/records/CharacterMainMasterModel.h"
#include "features/town/TownManager.h"

namespace CoreManager::Character {

using Core::SpecialEffectType;
using Town::TownManager;

constinit const Engine::RecordType ReinforcementUserCharacterModel::Type{
    .Name = "ReinforcementUserCharacterModel", .Fields = {}, .Base = &UserCharacterModel::Type};
constinit const Engine::RecordType PlayerBattleUserCharacterModel::Type{
    .Name = "PlayerBattleUserCharacterModel", .Fields = {}, .Base = &UserCharacterModel::Type};

int32_t ReinforcementUserCharacterModel::TotalHp() const {
    return static_cast<int32_t>(GetEffect(SpecialEffectType::Hp) + Hp());
}
int32_t ReinforcementUserCharacterModel::TotalAttack() const {
    return static_cast<int32_t>(GetEffect(SpecialEffectType::Attack) + Atk());
}
int32_t ReinforcementUserCharacterModel::TotalDefense() const {
    return static_cast<int32_t>(GetEffect(SpecialEffectType::Defense) + Def());
}

double ReinforcementUserCharacterModel::GetUserEquipmentEffect(SpecialEffectType type) const {
    return SumEquipmentEffect(FilterOwn(Equipments), type);
}

double ReinforcementUserCharacterModel::GetUserEquipmentLinkSkillEffect(SpecialEffectType type) const {
    return SumArtsEffect(FilterOwn(Proficiencies), type);
}

double ReinforcementUserCharacterModel::GetFacilityEffect(SpecialEffectType type) const {
    // Without the other player's buildings, those of the local player count.
    if (!Facilities) return UserCharacterModel::GetFacilityEffect(type);
    const int32_t attribute = MainMaster->Attribute, unitType = MainMaster->BattleUnitType;
    // With a divisor of 1, the "rates" are points to add to the stat.
    switch (type) {
    case SpecialEffectType::Hp:
        return std::trunc(TownManager::GetTownCharacterHpBonusRate(*Facilities, attribute, unitType,
                                                                   /*divisor=*/1));
    case SpecialEffectType::Attack:
        return std::trunc(TownManager::GetTownCharacterAttackBonusRate(*Facilities, attribute, unitType,
                                                                       /*divisor=*/1));
    case SpecialEffectType::Defense:
        return std::trunc(TownManager::GetTownCharacterDefenseBonusRate(*Facilities, attribute, unitType,
                                                                        /*divisor=*/1));
    default:
        return 0;
    }
}

} // namespace CoreManager::Character
