#include "battle/rules/AttackUtils.h"

#include "battle/flow/BattleCharacterList.h"
#include "battle/flow/BattlePlayView.h"
#include "battle/rules/BattleCharacterParam.h"
#include "battle/rules/BattleConstant.h"
#include "battle/units/CharacterBase.h"

#include <cmath>

namespace Gui::Battle {

namespace {

// Only the horizontal distance counts.
Engine::Ref<CharacterBase> FindNearest(const CharacterBase& unit, const CharacterRefs& candidates) {
    Engine::Ref<CharacterBase> nearest;
    float least = BattleConstant::Number_1000; // beyond any unit
    for (const auto& candidate : candidates) {
        const float distance = std::abs(candidate->Position().X - unit.Position().X);
        if (distance >= least) continue;
        least = distance;
        nearest = candidate;
    }
    return nearest;
}

bool IsConfused(const CharacterBase& unit) {
    return unit.CharaParam->GetExcep().HasStatus(Core::SkillStatusType::Confusion);
}

} // namespace

Engine::Ref<CharacterBase> AttackUtils::GetArmyAttackTargets(const CharacterBase& army) {
    const BattleCharacterList& roster = *army.PlayView->CharaList;
    return FindNearest(army, IsConfused(army) ? roster.GetStandingArmies() : roster.GetAliveEnemies());
}

Engine::Ref<CharacterBase> AttackUtils::GetEnemyArmyAttackTargets(const CharacterBase& enemy) {
    const BattleCharacterList& roster = *enemy.PlayView->CharaList;
    return FindNearest(enemy, IsConfused(enemy) ? roster.GetAliveEnemies() : roster.GetStandingArmies());
}

Engine::Ref<CharacterBase> AttackUtils::GetEnemyAttackTargets(const CharacterBase& enemy) {
    return FindNearest(enemy, enemy.PlayView->CharaList->GetStandingArmies());
}

} // namespace Gui::Battle
