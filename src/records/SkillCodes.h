#pragma once

#include <cstdint>

namespace Core {

// The codes used in the ability rows of skills.
// Condition 1: which units an ability can target, relative to the unit that uses it (Owner).
enum class SkillTargetCon1Character : int32_t {
    All = 0,
    EnemyAll = 1,
    ArmyAll = 2,
    Owner = 3,
    AllExOwner = 4,
    ArmyExOwner = 5,
};

// Condition 4: the state a target must be in.
enum class SkillTargetCon4 : int32_t {
    None = 0,
    DamageGet = 1,
    HPFull = 2,
    Death = 3,
    ExcepGet = 4,
    Buff = 5,
    Debuff = 6,
};

// How the targets are chosen among those that meet the conditions.
enum class SkillTargetChoice1 : int32_t {
    Random = 0,
    FirstOne = 1,
    Targeting = 2,
    MinHpTarget = 3,
    MaxHpTarget = 4,
    MinHpOwner = 5,
    RandomComplete = 10,
    MinHpTargetComplete = 13,
    MaxHpTargetComplete = 14,
    MinHpOwnerComplete = 15,
};

// How many targets.
enum class SkillTargetChoise2 : int32_t {
    None = 0,
    TargetCount1 = 1,
    TargetCount2 = 2,
    TargetCount3 = 3,
    TargetCount4 = 4,
    TargetCount5 = 5,
    TargetCountAll = 6,
};

// What an ability does.
enum class SkillContentKind : int32_t {
    None = 0,
    Attack = 1,
    Recovery = 2,
    ExceptionIn = 3,
    ExceptionOut = 4,
    BuffUp = 5,
    Debuff = 6,
    BuffUpOut = 7,
    DebuffOut = 8,
    StateBarrierNumber = 9,
    StateBarrierTime = 10,
    ReduceExAbilityEffect = 14,
    FireHpBarrierNumber = 111,
    WaterHpBarrierNumber = 112,
    TreeHpBarrierNumber = 113,
    LightHpBarrierNumber = 114,
    DarkHpBarrierNumber = 115,
    HpBarrierNumber = 119,
    FireHpBarrierEndurance = 121,
    WaterHpBarrierEndurance = 122,
    TreeHpBarrierEndurance = 123,
    LightHpBarrierEndurance = 124,
    DarkHpBarrierEndurance = 125,
    HpBarrierEndurance = 129,
    FireHpBarrierTime = 131,
    WaterHpBarrierTime = 132,
    TreeHpBarrierTime = 133,
    LightHpBarrierTime = 134,
    DarkHpBarrierTime = 135,
    HpBarrierTime = 139,
};

enum class SkillRecoveryType : int32_t {
    None = 0,
    AliveHPBack = 1,
    DeathHPBack = 2,
};

// The unit of an ability's scale: an absolute value, or thousandths.
enum class SkillRecoveryValue : int32_t {
    RealNum = 1,
    CutNum = 2,
};

enum class SkillStatusType : int32_t {
    None = 0,
    Poison = 1,
    Paralysis = 2,
    Confusion = 3,
    Silent = 4,
    Sleepiness = 5,
    Burn = 6,
    Darkness = 7,
    Mikiri = 101,
    Absorption = 102,
};

enum class SkillBuffType : int32_t {
    None = 0,
    Attack = 1,
    Defence = 2,
    Speed = 3,
};

} // namespace Core
