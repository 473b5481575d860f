#pragma once

#include <cstdint>

namespace Gui::Battle {

class CharacterBase;

enum class BattleUnitType : int32_t { None = 0, Army = 1, Enemy = 2 };

// From which family of models a unit was built.
enum class CharaModelType : int32_t {
    None = 0,
    ArmySupp = 1,  // lent by another player
    ArmyEnemy = 2, // a character on the enemy side
    ArmyBoss = 3,
};

// What kind of unit somebody is.
struct BattleUtils {
    static bool IsArmy(BattleUnitType unit, CharaModelType model) {
        return unit == BattleUnitType::Army && model == CharaModelType::None;
    }
    static bool IsSupportArmy(BattleUnitType unit, CharaModelType model) {
        return unit == BattleUnitType::Army && model == CharaModelType::ArmySupp;
    }
    static bool IsEnemy(BattleUnitType unit, CharaModelType model) { // a character on the enemy side
        return unit == BattleUnitType::Enemy && model == CharaModelType::ArmyEnemy;
    }
    static bool IsBossEnemy(BattleUnitType unit, CharaModelType model) { // an enemy proper, boss or not
        return unit == BattleUnitType::Enemy && model == CharaModelType::None;
    }

    static bool IsArmy(const CharacterBase& unit);
    static bool IsSupportArmy(const CharacterBase& unit);
    static bool IsEnemy(const CharacterBase& unit);
    static bool IsBossEnemy(const CharacterBase& unit);
    static bool IsAnyEnemy(const CharacterBase& unit);
};

} // namespace Gui::Battle
