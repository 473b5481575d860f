#pragma once

#include "battle/rules/BattleSkillTargetModel.h"

namespace CoreManager::Skill {
struct SkillAbilityModel;
}

namespace Gui::Battle {

// Chooses the targets of an ability.
struct SkillUtilsBase {
    using Units = std::vector<Engine::Ref<CharacterBase>>;

    // Returns the units that meet the four conditions of an ability, in the same order.
    static Units AddTargetsConditions(const CharacterBase& attacker, const Units& units,
                                      const CoreManager::Skill::SkillAbilityModel& ability);
    // Returns the targets chosen from the pool: choice1 is a Core::SkillTargetChoice1, choice2 is how many.
    static Units AddAbilityTargetList(const CharacterBase& attacker, const Units& pool, int32_t choice1,
                                      int32_t choice2);

    static bool IsHpBarrierKind(Core::SkillContentKind kind);
};

} // namespace Gui::Battle
