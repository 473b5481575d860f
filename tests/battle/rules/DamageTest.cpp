#include "battle/rules/ArmySkillGauge.h"
#include "battle/rules/BattleSkillTargetModel.h"
#include "battle/rules/DamageUtils.h"
#include "battle/session/PlayManageSingleton.h"
#include "battle/units/SkillCommands.h"
#include "engine/Random.h"
#include "features/skill/records/NormalSkillRows.h"
#include "tests/battle/rules/FightWorld.h"

#include <gtest/gtest.h>

namespace Gui::Battle {
namespace {

using enum Core::SkillContentKind;
using Core::SkillBuffType;

struct Blow {
    bool IsStrong = false, IsSkill = false;
    float Scale = 0;
};

int32_t Hit(CharacterBase& attacker, CharacterBase& attacked, Blow blow = {}) {
    return DamageUtils::AttackDamageStart(attacker, attacked, blow.IsStrong, blow.IsSkill, blow.Scale, false);
}

void Give(CharacterBase& unit, BattleSkillType type, Core::SkillContentKind kind, SkillBuffType buff,
          float scale) {
    unit.CharaParam->GetExcep().AddBattleSkilled(
        {.SkillScaleParam = scale, .OnType = type, .SkillType = kind, .SkillBuff = buff});
}

TEST(DamageTest, ConsidersAttackDefenceBuffsAndLimits) {
    struct Case {
        const char* What;
        int32_t Attack, Defence;
        std::function<void(FightWorld&, StillUnit& attacker, StillUnit& attacked)> Change;
        Blow How;
        int32_t Damage;
    };
    using Row = CoreManager::Character::CharacterAttributeMasterModel;
    const auto nothing = [](auto&&...) {};
    const Case cases[] = {
        {"plain", 100, 40, nothing, {}, 60},
        {"never less than 1", 50, 80, nothing, {}, 1},
        {"an advantageous attribute",
         100,
         40,
         [](FightWorld& world, StillUnit& attacker, StillUnit& attacked) {
             attacker.CharaParam->BattleParameters.attribute = Core::AttackAttribute::FIRE;
             attacked.CharaParam->BattleParameters.attribute = Core::AttackAttribute::TREE;
             world.Config->AttributeGroupId = 7;
             world.Affinities->CharacterAttributeMasters.push_back(Row{7, 1, "", {100, 100, 150, 100, 100}});
         },
         {},
         90},
        {"skill buffs multiply, those of EX and awakening skills add up",
         100,
         0,
         [](FightWorld&, StillUnit& attacker, StillUnit&) {
             Give(attacker, BattleSkillType::Skill, BuffUp, SkillBuffType::Attack, 1.2f);
             Give(attacker, BattleSkillType::ExSkill, BuffUp, SkillBuffType::Attack, 1.3f);
             Give(attacker, BattleSkillType::AwakeningSkill, BuffUp, SkillBuffType::Attack, 1.1f);
         },
         {},
         168},
        {"a strong hit by a skill of double strength, third in a combo",
         100,
         0,
         [](FightWorld& world, StillUnit&, StillUnit&) {
             world.Config->StrongAttackDamageMagnification = 1.5;
             world.Config->ComboBonusRate[2] = 1.2;
             world.View.Commands->BattleSkillComboCount = 3;
         },
         {true, true, 2},
         360},
        {"capped",
         9000,
         0,
         [](FightWorld& world, StillUnit&, StillUnit&) { world.Config->TotalDamageMaximum = 999; },
         {},
         999},
        {"a cap of 1 means no cap",
         9000,
         0,
         [](FightWorld& world, StillUnit&, StillUnit&) { world.Config->TotalDamageMaximum = 1; },
         {},
         9000},
        {"limited to 32 bits", 2'000'000'000, 0, nothing, {false, true, 100}, 2'147'483'647},
    };
    for (const Case& one : cases) {
        SCOPED_TRACE(one.What);
        FightWorld world;
        StillUnit& attacker = world.AddArmy(1000, one.Attack);
        StillUnit& attacked = world.AddEnemy(1000, 0, one.Defence);
        one.Change(world, attacker, attacked);
        EXPECT_EQ(Hit(attacker, attacked, one.How), one.Damage);
    }
}

TEST(DamageTest, TotalDamageRateDoesNotApplyToRaidBossAttacks) {
    FightWorld world(Core::BattleTypeState::RaidBoss);
    world.Config->TotalDamageRate = 3;
    StillUnit& army = world.AddArmy();
    StillUnit& boss = world.AddEnemy();
    EXPECT_EQ(Hit(army, boss), 300);
    EXPECT_EQ(Hit(boss, army), 100);
}

TEST(DamageTest, BattlesWithoutAConfigUseTheQuestConfig) {
    FightWorld world(Core::BattleTypeState::Dungeon);
    world.Config->AttackFactor = 2;
    world.Config->BattleConfigType = static_cast<double>(Core::BattleTypeState::Normal);
    EXPECT_EQ(Hit(world.AddArmy(), world.AddEnemy()), 200);
    world.Config->BattleConfigType = 0; // without a quest config either, all factors are 1
    PlayManageSingleton::Instance().BattleDataModelInfo->BattleType = Core::BattleTypeState::RaidBoss;
    EXPECT_EQ(Hit(world.AddArmy(), world.AddEnemy()), 100);
}

TEST(DamageTest, WakesSleepingUnitsButNotDeadOnes) {
    FightWorld world;
    StillUnit& army = world.AddArmy();
    StillUnit& enemy = world.AddEnemy();
    const BattleSkilled sleep{.OnType = BattleSkillType::Skill,
                              .SkillType = ExceptionIn,
                              .SkillExcep = Core::SkillStatusType::Sleepiness};
    enemy.CharaParam->GetExcep().AddBattleSkilled(sleep);
    EXPECT_EQ(Hit(army, enemy), 100);
    EXPECT_FALSE(enemy.CheckExcepActonStop());
    EXPECT_EQ(enemy.ActionState, ActionState::Idle);

    enemy.CharaParam->GetExcep().AddBattleSkilled(sleep);
    enemy.CharaParam->SetHealth(1000, true);
    enemy.ActionState = ActionState::Dead;
    EXPECT_EQ(Hit(army, enemy), 0);
    enemy.CharaParam->GetExcep().CharaDeathRemoveAllSkill();
    EXPECT_EQ(enemy.ActionState, ActionState::Dead); // the end of its sleep doesn't revive it
}

TEST(DamageTest, RandomNumbersDecideHitsAndCriticals) {
    FightWorld world;
    StillUnit& army = world.AddArmy();
    StillUnit& enemy = world.AddEnemy();
    world.Config->CriticalRate = 50;
    world.Config->CriticalAttackDamageMagnification = 2;
    Engine::Random::SetNextResults({0.49, 0.51}); // the 49th and the 51st of 99 numbers
    EXPECT_EQ(Hit(army, enemy), 200);
    EXPECT_EQ(Hit(army, enemy), 100);

    const auto give = [](CharacterBase& unit, Core::SkillStatusType status, float scale) {
        unit.CharaParam->GetExcep().AddBattleSkilled({.SkillScaleParam = scale,
                                                      .OnType = BattleSkillType::Skill,
                                                      .SkillType = ExceptionIn,
                                                      .SkillExcep = status});
    };
    EXPECT_TRUE(DamageUtils::IsHit(army, enemy)); // nothing reduces the hit rate yet
    give(army, Core::SkillStatusType::Darkness, 0.3f);
    give(enemy, Core::SkillStatusType::Mikiri, 0.25f);
    Engine::Random::SetNextResults({0.44, 0.46});
    EXPECT_TRUE(DamageUtils::IsHit(army, enemy));
    EXPECT_FALSE(DamageUtils::IsHit(army, enemy));
}

TEST(DamageTest, HpCarriesOverInTheLabyrinthButNotInQuests) {
    for (const auto& [type, hp] :
         {std::pair{Core::BattleTypeState::Dungeon, 51}, {Core::BattleTypeState::Normal, 101}}) {
        FightWorld world(type);
        EXPECT_EQ(DamageUtils::GetPVPHpValue(101, 0.5f), hp);
    }
}

TEST(SkillGaugeTest, FillsAndStaysFullUntilItIsUsed) {
    FightWorld world;
    world.Config->SkillGaugeUpValue = 1000;
    world.Config->SkillGaugeUpCondition1Rate = 500;
    world.Config->SkillGaugeUpCondition2Rate = 200;
    StillUnit& army = world.AddArmy();
    StillUnit& enemy = world.AddEnemy(1000, 10);
    auto skill = Engine::MakePtr<CoreManager::Skill::CharacterSkillMainMasterModel>();
    skill->SkillGauge = 15500;
    army.CharaParam->BattleParameters.CharaMainModel->SkillMainMaster = skill;
    ArmySkillGauge& gauge = *army.SkillGauge;
    gauge.InitSkillGuage();
    EXPECT_EQ(gauge.MaxSkillGuage(), 15);

    Hit(enemy, army);
    EXPECT_EQ(gauge.SkillGauge(), 1); // rounded down from 1.5
    DamageUtils::SetDeathGaugeBarUp(army);
    EXPECT_EQ(gauge.SkillGauge(), 4);
    gauge.SetSkillInfo(20);
    EXPECT_TRUE(gauge.IsMax());
    EXPECT_EQ(gauge.SkillGauge(), 15);
    gauge.InitSkillGuage();
    EXPECT_EQ(gauge.SkillGauge(), 0);

    world.Config->SkillGaugeUpValue = 0; // without this value, nothing is added
    DamageUtils::SetDeathGaugeBarUp(army);
    EXPECT_EQ(gauge.SkillGauge(), 0);
}

} // namespace
} // namespace Gui::Battle
