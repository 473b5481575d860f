#pragma once

#include "engine/data/Field.h"

namespace CoreManager::Battle {

// The numeric rules for a battle type. Chances are percentages; damage and HP rates are factors.
struct BattleConfigMasterModel {
    double BattleConfigId{};
    double BattleConfigType{}; // a Core::BattleTypeState
    double AttackFactor{};
    double DefenceFactor{};
    double CriticalRate{};
    double CriticalAttackDamageMagnification{};
    double StrongAttackRate{};
    double StrongAttackDamageMagnification{};
    double SpecialSkillUpValue{};
    double SkillAttackGaugeUpFactor{};  // seconds per step of the skill gauge
    double SkillDefenceGaugeUpFactor{}; // the same for enemy units
    double SkillGaugeUpValue{};
    double SkillGaugeUpCondition1Rate{}; // damage taken
    double SkillGaugeUpCondition2Rate{}; // a companion has fallen
    double SkillGaugeUpCondition3Rate{}; // a wave is cleared
    double SkillGaugeUpCondition4Rate{};
    double AttackAvoidanceRate{};
    std::array<double, 5> ComboBonusRate{}; // for the first to the fifth skill in a row
    double EnemyAttackFactor{};
    double EnemyDefenceFactor{};
    int32_t EnemyAttackType{};
    double AttackDamageDispersonRate{};
    double BossAttackAttrRate{};
    double BossPoisonDamageRate{};
    double BossHealthReturnRate{};
    double TotalDamageRate{};   // 0 or less means 1
    double TotalHpRate{};       // 0 or less means 1
    int32_t AttributeGroupId{}; // selects the attribute affinities that apply
    int32_t BattleUnitTypeGroupId{};
    int32_t BattleFieldTypeGroupId{};
    int32_t TotalDamageMaximum{}; // limit for one hit; 0 or 1 for none

    static const Engine::RecordType Type;
};

struct BattleMasterModel {
    std::vector<BattleConfigMasterModel> BattleConfigMasters;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Battle
