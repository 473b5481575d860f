#pragma once

#include "battle/rules/SkillUtilsBase.h"

namespace CoreManager::Skill {
struct BattleSpSkillMainModel;
}

namespace Gui::Battle {

// Chooses the targets for each ability of a skill when a unit starts to use it. Abilities without a target
// are left out.
struct ArmySkillUtils {
    using AbilityTargets = std::vector<Engine::Ptr<BattleSkillTargetModel>>;

    static AbilityTargets GetArmySkillTargetList(const CharacterBase& unit);
    static AbilityTargets GetArmySpSkillTargetList(const CharacterBase& unit,
                                                   const CoreManager::Skill::BattleSpSkillMainModel& spSkill);
    // Abilities that weaken EX skills are used before all others, in a round of their own (isPreExec).
    static AbilityTargets GetArmyExSkillTargetList(const CharacterBase& unit, bool isPreExec);
    static AbilityTargets GetArmyAwakeningSkillTargetList(const CharacterBase& unit);
    static bool IsPreExecAbility(const CoreManager::Skill::SkillAbilityModel& ability);

    // Chooses new targets for an ability of a normal or special skill. Null if there are none left.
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
