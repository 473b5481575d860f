#pragma once

#include "battle/rules/SkillUtilsBase.h"

namespace Gui::Battle {

struct BattleSpSkillMainModel;

// The abilities of a skill with their targets, as a unit begins to use it. Abilities that reach nobody are
// left out.
struct ArmySkillUtils {
    using AbilityTargets = std::vector<Engine::Ptr<BattleSkillTargetModel>>;

    static AbilityTargets GetArmySkillTargetList(const CharacterBase& unit);
    static AbilityTargets GetArmySpSkillTargetList(const CharacterBase& unit,
                                                   const BattleSpSkillMainModel& spSkill);
    // The abilities that weaken EX skills come before all others, in a round of their own.
    static AbilityTargets GetArmyExSkillTargetList(const CharacterBase& unit, bool isPreExec);
    static AbilityTargets GetArmyAwakeningSkillTargetList(const CharacterBase& unit);
    static bool IsPreExecAbility(const CoreManager::Skill::SkillAbilityModel& ability);

    // Chooses anew for a normal or special ability; missing when nobody is left.
    static Engine::Ptr<BattleSkillTargetModel> ChooseAgain(const CharacterBase& unit,
                                                           const BattleSkillTargetModel& ability);
};

struct EnemySkillUtils {
    static ArmySkillUtils::AbilityTargets GetEnemySkillTargetList(const CharacterBase& enemy) {
        return ArmySkillUtils::GetArmySkillTargetList(enemy);
    }
    static ArmySkillUtils::AbilityTargets GetEnemySpSkillTargetList(const CharacterBase& enemy);
};

} // namespace Gui::Battle
