#pragma once

#include "engine/Ref.h"

namespace Gui::Battle {

class CharacterBase;

// Finds the target of a normal attack: the nearest opponent, or null if there is none.
struct AttackUtils {
    // A confused unit looks for the nearest unit on its own side, and so attacks itself.
    static Engine::Ref<CharacterBase> GetArmyAttackTargets(const CharacterBase& army);
    static Engine::Ref<CharacterBase> GetEnemyArmyAttackTargets(const CharacterBase& enemy);
    // For monsters and bosses; confusion doesn't change their target.
    static Engine::Ref<CharacterBase> GetEnemyAttackTargets(const CharacterBase& enemy);
};

} // namespace Gui::Battle
