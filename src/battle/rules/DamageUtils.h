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

// The numbers of a fight. Rates are in percent; all is worked out in single precision.
struct DamageUtils {
    // What holds in this kind of battle.
    static const CoreManager::Battle::BattleConfigMasterModel& GetBattleConfig();

    // What a unit is worth with all that lies on it.
    static float GetAttackValue(const CharacterBase& attacker);
    static float GetDefenceValue(const CharacterBase& attacked);
    static void GetSpeedValue(CharacterBase& unit); // sets its wait between two attacks
    static float GetHitRate(const CharacterBase& unit);
    static float GetAvoidRate(const CharacterBase& unit);

    // The dice of a blow.
    static bool IsHit(const CharacterBase& attacker, const CharacterBase& attacked);
    static bool IsStrongAttack(); // of the player's side; enemies always strike with all their strength

    // What one hit does, at least 1; 0 when there is nobody to hit. It wakes who sleeps and fills the gauge
    // of who is hit. The damage is not taken yet: AttackDamageIn sees to that.
    static int32_t AttackDamageStart(CharacterBase& attacker, Engine::Ref<CharacterBase> attacked,
                                     bool isStrong, bool isSkill, float skillScaleParam, bool isShake);

    // How much HP a unit brings into this kind of battle, and how much when it comes wounded.
    static int32_t GetPVPHpValue(int32_t baseHpValue, float remainHpRate);

    // Takes and gives HP, and shows it.
    static void SendDamageDown(CharacterBase& unit, int32_t damage, AttackAttr damageAttr);
    static void SendReturnHp(CharacterBase& unit, int32_t hp);
    static void SendDamageMiss(CharacterBase& unit);

    // Whoever has no HP left falls.
    static void CheckDead(Engine::Ref<CharacterBase> unit);
    static void CheckAllAbilityDead(const std::vector<Engine::Ptr<BattleSkillTargetModel>>& abilities);

    // Skill gauges rise when a companion has fallen and when a wave is cleared.
    static void SetDeathGaugeBarUp(CharacterBase& unit);
    static void SetWaveGaugeBarUp(CharacterBase& unit);
};

} // namespace Gui::Battle
