#pragma once

#include "battle/units/UnitTypes.h"
#include "engine/Ptr.h"
#include "engine/Ref.h"

#include <vector>

namespace CoreManager::Battle {
struct BattleConfigMasterModel;
}

namespace Gui::Battle {

class CharacterBase;
struct BattleSkillTargetModel;

// Calculates damage, HP and chances, all in single precision. Hit and avoid rates are in percent.
struct DamageUtils {
    // Returns the rules for the current type of battle.
    static const CoreManager::Battle::BattleConfigMasterModel& GetBattleConfig();

    // A unit's values, with all effects on it included.
    static float GetAttackValue(const CharacterBase& attacker);
    static float GetDefenceValue(const CharacterBase& attacked);
    static void GetSpeedValue(CharacterBase& unit); // sets its wait between two attacks
    static float GetHitRate(const CharacterBase& unit);
    static float GetAvoidRate(const CharacterBase& unit);

    // Random rolls for an attack.
    static bool IsHit(const CharacterBase& attacker, const CharacterBase& attacked);
    static bool IsStrongAttack(); // for characters; monsters and bosses always use strong attacks

    // Returns the damage of one hit: at least 1, or 0 without a living target. Also wakes the target and
    // raises its skill gauge. The damage is applied by AttackDamageIn.
    static int32_t AttackDamageStart(CharacterBase& attacker, Engine::Ref<CharacterBase> attacked,
                                     bool isStrong, bool isSkill, float skillScaleParam, bool isShake);

    // Returns the HP with which a unit enters this type of battle. remainHpRate only counts where damage
    // carries over between battles.
    static int32_t GetPVPHpValue(int32_t baseHpValue, float remainHpRate);

    // Take or restore HP, and show it.
    static void SendDamageDown(CharacterBase& unit, int32_t damage, AttackAttr damageAttr);
    static void SendReturnHp(CharacterBase& unit, int32_t hp);
    static void SendDamageMiss(CharacterBase& unit);

    // Put units that have no HP left into their Dead state.
    static void CheckDead(Engine::Ref<CharacterBase> unit);
    static void CheckAllAbilityDead(const std::vector<Engine::Ptr<BattleSkillTargetModel>>& abilities);

    // Raise the unit's skill gauge: after a companion has fallen, and after a cleared wave.
    static void SetDeathGaugeBarUp(CharacterBase& unit);
    static void SetWaveGaugeBarUp(CharacterBase& unit);
};

} // namespace Gui::Battle
