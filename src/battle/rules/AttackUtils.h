#pragma once

#include "engine/Ref.h"

namespace Gui::Battle {

class CharacterBase;

// Whom a normal attack is for: the nearest opponent. Missing when nobody is there.
struct AttackUtils {
    // A confused one turns on its own side, and finds itself nearest.
    static Engine::Ref<CharacterBase> GetArmyAttackTargets(const CharacterBase& army);
    static Engine::Ref<CharacterBase> GetEnemyArmyAttackTargets(const CharacterBase& enemy);
    // Of an enemy proper, which is never confused.
    static Engine::Ref<CharacterBase> GetEnemyAttackTargets(const CharacterBase& enemy);
};

} // namespace Gui::Battle
