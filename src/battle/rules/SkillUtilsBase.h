#pragma once

#include "battle/rules/BattleSkillTargetModel.h"

namespace CoreManager::Skill {
struct SkillAbilityModel;
}

namespace Gui::Battle {

// Whom an ability reaches. Lists keep the order in which units stand in the roster.
struct SkillUtilsBase {
    using Units = std::vector<Engine::Ref<CharacterBase>>;

    // Those who meet the four conditions of an ability.
    static Units AddTargetsConditions(const CharacterBase& attacker, const Units& units,
                                      const CoreManager::Skill::SkillAbilityModel& ability);
    // Those whom it picks of them: choice1 is a Core::SkillTargetChoice1, choice2 how many.
    static Units AddAbilityTargetList(const CharacterBase& attacker, const Units& pool, int32_t choice1,
                                      int32_t choice2);

    static bool IsHpBarrierKind(Core::SkillContentKind kind);
};

} // namespace Gui::Battle
