#pragma once

#include "battle/units/CharacterBase.h"

namespace Gui::Battle {

// Tells kinds of units apart.
struct BattleUtils {
    // One of the player's five characters.
    static bool IsArmy(BattleUnitType side, CharaModelType model) {
        return side == BattleUnitType::Army && model == CharaModelType::None;
    }
    static bool IsSupportArmy(BattleUnitType side, CharaModelType model) {
        return side == BattleUnitType::Army && model == CharaModelType::ArmySupp;
    }
    // A character that fights for the enemy.
    static bool IsEnemy(BattleUnitType side, CharaModelType model) {
        return side == BattleUnitType::Enemy && model == CharaModelType::ArmyEnemy;
    }
    // A monster or boss, and therefore an EnemyController. All other units are ArmyControllers.
    static bool IsBossEnemy(BattleUnitType side, CharaModelType model) {
        return side == BattleUnitType::Enemy && model == CharaModelType::None;
    }

    static bool IsArmy(const CharacterBase& unit) { return IsArmy(unit.UnitType, unit.ModelType); }
    static bool IsSupportArmy(const CharacterBase& unit) {
        return IsSupportArmy(unit.UnitType, unit.ModelType);
    }
    static bool IsEnemy(const CharacterBase& unit) { return IsEnemy(unit.UnitType, unit.ModelType); }
    static bool IsBossEnemy(const CharacterBase& unit) { return IsBossEnemy(unit.UnitType, unit.ModelType); }
    static bool IsAnyEnemy(const CharacterBase& unit) { return IsEnemy(unit) || IsBossEnemy(unit); }
};

} // namespace Gui::Battle
