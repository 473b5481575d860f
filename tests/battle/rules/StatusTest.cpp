#include "battle/flow/WaveController.h"
#include "battle/rules/ISkillEfficacy.h"
#include "battle/rules/StatusEffectBase.h"
#include "tests/battle/rules/FightWorld.h"

#include <gtest/gtest.h>

namespace Gui::Battle {
namespace {

using enum Core::SkillContentKind;
using Core::SkillBuffType;
using Core::SkillStatusType;
using Type = BattleSkillType;

class StatusTest : public testing::Test {
protected:
    void Use(const Engine::Ptr<BattleSkillTargetModel>& ability) {
        ISkillEfficacy::GetEfficacy(ability->SkillType).Execute(Caster, *ability);
    }
    void UseOnTarget(Core::SkillContentKind kind, float scale, float seconds = 10, Type type = Type::Skill,
                     SkillBuffType buff = SkillBuffType::None, const std::string& statuses = {}) {
        Use(MakeAbility(kind, scale, seconds, {Target}, type, buff, statuses));
    }
    float Buff(Core::SkillContentKind kind, SkillBuffType buff, Type type = Type::Skill) {
        return Excep.GetBuffValue(type, kind, buff, 0);
    }

    FightWorld World;
    StillUnit& Caster = World.AddArmy();
    StillUnit& Target = World.AddEnemy();
    BattleSkillException& Excep = Target.CharaParam->GetExcep();
};

TEST_F(StatusTest, LastsASecondLongerThanItSays) {
    for (const auto& [seconds, steps] : {std::pair{3.f, 9}, {5.f, 13}, {0.2f, 3}}) {
        SCOPED_TRACE(seconds);
        UseOnTarget(BuffUp, 1.2f, seconds, Type::Skill, SkillBuffType::Attack);
        for (int step = 1; step < steps; ++step) Excep.AdvanceTime(0.5f);
        EXPECT_TRUE(Excep.CheckCharacterBuffAndExcepIn(Type::All, BuffUp));
        Excep.AdvanceTime(0.5f);
        EXPECT_FALSE(Excep.CheckCharacterBuffAndExcepIn(Type::All, BuffUp));
    }
    UseOnTarget(BuffUp, 1.2f, 0, Type::ExSkill, SkillBuffType::Attack);
    for (int step = 0; step < 1000; ++step) Excep.AdvanceTime(0.5f);
    EXPECT_TRUE(Excep.CheckCharacterBuffAndExcepIn(Type::All, BuffUp)); // buffs of EX skills stay
}

TEST_F(StatusTest, RenewingABuffStrengthensButDoesNotRestartIt) {
    struct Case {
        Core::SkillContentKind Kind;
        SkillBuffType Buff;
        float Scale, Twice;
    };
    for (const Case& one :
         {Case{BuffUp, SkillBuffType::Attack, 1.2f, 1.44f}, Case{Debuff, SkillBuffType::Defence, 0.8f, 0.8f},
          Case{BuffUp, SkillBuffType::Speed, 0.5f, 1}}) {
        UseOnTarget(one.Kind, one.Scale, 3, Type::Skill, one.Buff);
        Excep.AdvanceTime(0.5f);
        UseOnTarget(one.Kind, one.Scale, 2, Type::SpSkill, one.Buff); // the same buff as a normal skill's
        EXPECT_FLOAT_EQ(Buff(one.Kind, one.Buff), one.Twice);
    }
    UseOnTarget(BuffUp, 1.1f, 0, Type::ExSkill, SkillBuffType::Attack);
    EXPECT_FLOAT_EQ(Buff(BuffUp, SkillBuffType::Attack, Type::ExSkill), 1.1f); // a separate buff

    for (int step = 0; step < 3; ++step) Excep.AdvanceTime(0.5f);
    UseOnTarget(BuffUp, 1.2f, 3, Type::Skill, SkillBuffType::Attack); // too late to renew it
    EXPECT_FLOAT_EQ(Buff(BuffUp, SkillBuffType::Attack), 1.44f);
    for (int step = 0; step < 3; ++step) Excep.AdvanceTime(0.5f);
    EXPECT_EQ(Buff(BuffUp, SkillBuffType::Attack), 0);
}

TEST_F(StatusTest, SpeedReturnsToNormalWhenTheBuffEnds) {
    Target.CharaParam->BaseParameters.spdValue = 2;
    UseOnTarget(BuffUp, 0.5f, 0.2f, Type::Skill, SkillBuffType::Speed);
    EXPECT_FLOAT_EQ(Target.CharaParam->atkWaitValue(), 1.5f);
    for (int step = 0; step < 3; ++step) Excep.AdvanceTime(0.5f);
    EXPECT_FLOAT_EQ(Target.CharaParam->atkWaitValue(), 2);
    UseOnTarget(Debuff, 9, 5, Type::Skill, SkillBuffType::Speed);
    EXPECT_FLOAT_EQ(Target.CharaParam->atkWaitValue(), 7);
}

TEST_F(StatusTest, BarriersBlockHitsOrDamageByKind) {
    struct Case {
        const char* What;
        Core::SkillContentKind Kind;
        float Scale;
        Type OnType;
        int Hits; // hits of 200 damage that it blocks; 0 if there is no barrier
    };
    for (const Case& one :
         {Case{"a normal skill blocks only whole hits", HpBarrierNumber, 2.7f, Type::Skill, 2},
          Case{"an EX skill also blocks the last fraction", HpBarrierNumber, 2.7f, Type::ExSkill, 3},
          Case{"less than one hit", HpBarrierNumber, 0.4f, Type::Skill, 0},
          Case{"a barrier against damage", HpBarrierEndurance, 500, Type::Skill, 3},
          Case{"the same for an awakening skill", HpBarrierEndurance, 500, Type::AwakeningSkill, 3}}) {
        SCOPED_TRACE(one.What);
        UseOnTarget(one.Kind, one.Scale, 10, one.OnType);
        int hits = 0;
        for (; !Excep.GetHPBarrierList({}).empty(); ++hits) {
            const auto barrier = Excep.GetHPBarrierList({}).front();
            EXPECT_EQ(barrier->StatusEffectObj->DamageToBarrier(barrier, 200), hits == one.Hits - 1);
        }
        EXPECT_EQ(hits, one.Hits);
    }
}

TEST_F(StatusTest, BarriersAreUsedInOrderOfKind) {
    for (const auto kind : {HpBarrierTime, WaterHpBarrierNumber, HpBarrierNumber, WaterHpBarrierEndurance})
        UseOnTarget(kind, 3);
    const auto kinds = [&](Core::AttackAttribute attribute) {
        std::vector<Core::SkillContentKind> kinds;
        for (const auto& barrier : Excep.GetHPBarrierList(attribute)) kinds.push_back(barrier->SkillType);
        return kinds;
    };
    EXPECT_EQ(kinds(Core::AttackAttribute::WATER),
              (std::vector{WaterHpBarrierNumber, HpBarrierNumber, WaterHpBarrierEndurance, HpBarrierTime}));
    EXPECT_EQ(kinds(Core::AttackAttribute::FIRE), (std::vector{HpBarrierNumber, HpBarrierTime}));
}

TEST_F(StatusTest, StatusBarrierBlocksALimitedNumberOfStatuses) {
    UseOnTarget(StateBarrierNumber, 1, 10, Type::Skill, SkillBuffType::None, "1,5");
    UseOnTarget(ExceptionIn, 0.1f, 10, Type::Skill, SkillBuffType::None, "1,5,nonsense,77");
    EXPECT_FALSE(Excep.HasStatus(SkillStatusType::Poison)); // blocked, and the barrier is used up
    EXPECT_TRUE(Excep.HasStatus(SkillStatusType::Sleepiness));
    EXPECT_TRUE(Excep.GetStateBarrierList().empty());

    Target.BossType = static_cast<Core::EnemyBossType>(7);
    UseOnTarget(ExceptionIn, 0.1f, 10, Type::Skill, SkillBuffType::None, "1");
    EXPECT_FALSE(Excep.HasStatus(SkillStatusType::Poison)); // large bosses are immune
}

TEST_F(StatusTest, CuresAndRemovalsTakeEffectAfterASecond) {
    UseOnTarget(ExceptionIn, 0.1f, 10, Type::Skill, SkillBuffType::None, "1,4,2");
    UseOnTarget(BuffUp, 1.2f, 10, Type::Skill, SkillBuffType::Attack);
    UseOnTarget(BuffUp, 1.2f, 10, Type::Skill, SkillBuffType::Defence);
    UseOnTarget(BuffUp, 1.2f, 0, Type::ExSkill, SkillBuffType::Attack);

    UseOnTarget(ExceptionOut, 0, 0, Type::Skill, SkillBuffType::None, "1");
    UseOnTarget(ExceptionOut, 0, 0, Type::Skill, SkillBuffType::None, "4"); // joins the cure in progress
    UseOnTarget(BuffUpOut, 0, 0, Type::Skill, SkillBuffType::Attack);
    World.Wait(0.9f);
    EXPECT_TRUE(Excep.HasStatus(SkillStatusType::Poison));
    EXPECT_NE(Buff(BuffUp, SkillBuffType::Attack), 0);
    World.Wait(0.2f);
    EXPECT_FALSE(Excep.HasStatus(SkillStatusType::Poison));
    EXPECT_FALSE(Excep.HasStatus(SkillStatusType::Silent));
    EXPECT_TRUE(Excep.HasStatus(SkillStatusType::Paralysis));
    EXPECT_EQ(Buff(BuffUp, SkillBuffType::Attack), 0);
    EXPECT_NE(Buff(BuffUp, SkillBuffType::Defence), 0);
    EXPECT_NE(Buff(BuffUp, SkillBuffType::Attack, Type::ExSkill), 0); // buffs of EX skills can't be removed
    EXPECT_FALSE(Excep.CheckCharacterBuffAndExcepIn(Type::All, ExceptionOut));
}

TEST_F(StatusTest, PendingPoisonDamageHitsOnceAfterItsRemoval) {
    UseOnTarget(ExceptionIn, 0.1f, 10, Type::Skill, SkillBuffType::None, "1");
    const auto poison = Excep.GetStatus(SkillStatusType::Poison);
    poison->StatusEffectObj->BeginDamage(poison);
    Excep.CharaDeathRemoveAllSkill();
    World.Wait(1.9f);
    EXPECT_EQ(Target.CharaParam->Health(), 1000);
    World.Wait(0.2f);
    EXPECT_EQ(Target.CharaParam->Health(), 900);

    poison->StatusEffectObj->BeginDamage(poison);
    CharacterBase::ArmySkilling = true; // damage due during a skill is lost
    World.Wait(2.1f);
    CharacterBase::ArmySkilling = false;
    World.Wait(2.1f);
    EXPECT_EQ(Target.CharaParam->Health(), 900);

    poison->StatusEffectObj->BeginDamage(poison);
    BattlePlayBaseView::BattlePlayStatus = BattleState::Win;
    World.Wait(2.1f);
    EXPECT_EQ(Target.CharaParam->Health(), 900); // no damage after the victory
}

TEST_F(StatusTest, PoisonDoesNoDamageWhileTheLastEnemyFalls) {
    World.View.WaveCtr->MaxWave = 1;
    Use(MakeAbility(ExceptionIn, 1, 10, {Caster}, Type::Skill, SkillBuffType::None, "1"));
    const auto poison = Caster.CharaParam->GetExcep().GetStatus(SkillStatusType::Poison);
    poison->StatusEffectObj->BeginDamage(poison);
    Target.CharaParam->SetHealth(Target.CharaParam->Health(), true);
    World.Wait(2.1f);
    EXPECT_EQ(Caster.CharaParam->Health(), 1000);
}

TEST_F(StatusTest, HealingIsAFractionOfTheHealersHp) {
    StillUnit& sturdy = World.Add(BattleUnitType::Army, {.hpValue = 2000});
    StillUnit& fallen = World.AddArmy();
    Target.CharaParam->SetHealth(100, true);
    sturdy.CharaParam->SetHealth(1500, true);
    fallen.CharaParam->SetHealth(1000, true);
    Use(MakeAbility(Recovery, 0.3f, 0, {Target, sturdy, fallen}));
    EXPECT_EQ(Target.CharaParam->Health(), 1000);
    EXPECT_EQ(sturdy.CharaParam->Health(), 800);
    EXPECT_EQ(fallen.CharaParam->Health(), 0);
}

TEST_F(StatusTest, EXSkillsNeitherHurtNorHeal) {
    Target.CharaParam->SetHealth(500, true);
    UseOnTarget(Recovery, 0.1f, 0, Type::ExSkill);
    UseOnTarget(Attack, 1, 0, Type::ExSkill);
    EXPECT_EQ(Target.CharaParam->Health(), 500);
    UseOnTarget(Attack, 1, 0, Type::AwakeningSkill);
    EXPECT_EQ(Target.CharaParam->Health(), 400);
    UseOnTarget(Recovery, 0.1f, 0, Type::AwakeningSkill);
    EXPECT_EQ(Target.CharaParam->Health(), 500);
}

TEST_F(StatusTest, WeakenedEXSkillsHaveLessEffect) {
    for (const auto& [kind, scale, weakened] : {std::tuple{BuffUp, 1.2f, 1100.f},
                                                {Debuff, 0.8f, 900.f},
                                                {HpBarrierNumber, 3.f, 1500.f},
                                                {ReduceExAbilityEffect, 0.5f, 500.f}}) {
        const auto ability = MakeAbility(kind, scale, 0, {}, Type::ExSkill);
        ability->ExSkillScale = 0.5f;
        EXPECT_FLOAT_EQ(ability->GetExSkillScale(), weakened);
    }
}

} // namespace
} // namespace Gui::Battle
