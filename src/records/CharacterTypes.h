#pragma once

#include <cstdint>

namespace Core {

// Enumerations that classify characters, with the numbers used in master rows. Some exist twice, because
// battles and labels have their own names for the same numbers.
enum class AttributeType : int32_t {
    Fire = 1,
    Water = 2,
    Wood = 3,
    Light = 4,
    Dark = 5,
    All = 9,
};

// AttributeType under the names used in battles.
enum class AttackAttribute : int32_t {
    NONE = 0,
    FIRE = 1,
    WATER = 2,
    TREE = 3,
    LIGHT = 4,
    DARK = 5,
};

// The battle type: a character's fighting style.
enum class BattleActionType : int32_t {
    None = 0,
    Body = 1,
    Speed = 2,
    Strength = 3,
    Technique = 4,
    Mental = 5,
    Knowledge = 6,
};

// BattleActionType under the names used for labels.
enum class CharacterPotential : int32_t {
    Stamina = 1,
    Speed = 2,
    Power = 3,
    Skill = 4,
    Spirit = 5,
    Wisdom = 6,
};

// QuestBattleFieldType under the names used in battles.
enum class BattleFieldSuitableType : int32_t {
    UNKNOWN = 0,
    NONE = 1,
    GROUND = 2,
    SKY = 3,
    OTHER = 4,
};

// Whether an enemy is defined in the character tables or in the enemy tables.
enum class EnemyType : int32_t {
    CHARACTER = 1,
    ENEMY = 2,
};

// What kind of boss an enemy is. Those above ARMY_BOSS are large and have their own positions in battle.
enum class EnemyBossType : int32_t {
    NONE = 1,
    ARMY_BOSS = 2,
    NORMAL_BOSS7 = 7,
    NORMAL_BOSS8 = 8,
    NORMAL_BOSS9 = 9,
    NORMAL_BOSS10 = 10,
    NORMAL_BOSS11 = 11,
    NORMAL_BOSS12 = 12,
};

// The stat that a recommended deck favours.
enum class CharacterStatus : int32_t {
    General = 0, // total power
    Hp = 1,
    Attack = 2,
    Defense = 3,
};

// What an event boosts for certain characters.
enum class CharacterBoostCategory : int32_t {
    None = 0,
    QuestDrop = 1,
    PlayerBattlePoint = 2,
    RaidDamagePoint = 3,
};

} // namespace Core
