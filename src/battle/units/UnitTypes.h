#pragma once

#include <cstdint>

namespace Gui::Battle {

// The side of a unit.
enum class BattleUnitType : int32_t {
    None = 0,
    Army = 1,
    Enemy = 2,
};

// What kind of unit it is on its side.
enum class CharaModelType : int32_t {
    None = 0,      // one of the player's five characters, or a monster or boss
    ArmySupp = 1,  // a helper's character
    ArmyEnemy = 2, // a character that fights for the enemy
    ArmyBoss = 3,
};

// What a unit is doing.
enum class ActionState : int32_t {
    None = 0,
    Appear = 1,
    Idle = 2,
    IdleBattle = 3,
    Move = 4,
    Attack = 5,
    Skill = 6,
    SPSkill = 7,
    EXSkill = 8,
    Dead = 9,
    MoveWave = 10,
};

// How the attacker's attribute fares against the target's. Sets the colour of the damage number.
enum class AttackAttr : int32_t {
    None = 0,
    Normal = 1,
    Advantage = 2,
    Disadvantage = 3,
};

enum class BattleEffectType : int32_t {
    None = 0,
    Normal = 1,
    Attack = 2,
    Skill = 3,
    Damage = 4,
    Move = 5,
};

enum class SupportMoveType : int32_t {
    None = 0,
    SuportIn = 1,
    SuportOut = 2,
};

// The stages of a helper's visit.
enum class SuppStatus : int32_t {
    None = 0,
    CutIn = 1,
    SuppIn = 2,
    SuppOut = 3,
};

// What kind of skill is in use.
enum class BattleSkillType : int32_t {
    None = 0,
    Skill = 1,
    ExSkill = 2,
    SpSkill = 3,
    AwakeningSkill = 4,
    All = 5,
};

} // namespace Gui::Battle
