#include "battle/flow/BattleCharacterList.h"
#include "battle/rules/ArmySkillUtils.h"
#include "battle/rules/AttackUtils.h"
#include "battle/rules/SPSkillController.h"
#include "battle/rules/SkillController.h"
#include "battle/units/CharacterAnimState.h"
#include "battle/units/CharacterAnimator.h"
#include "engine/Random.h"
#include "tests/battle/rules/FightWorld.h"

#include <gtest/gtest.h>

namespace Gui::Battle {
namespace {

using enum Core::SkillContentKind;
using Ability = CoreManager::Skill::SkillAbilityModel;

// The player's units have the numbers 0 to 4, the enemies 5 to 7.
class TargetsTest : public testing::Test {
protected:
    TargetsTest() {
        for (const int32_t hp : {500, 300, 900, 300, 700}) World.AddArmy(hp);
        for (const int32_t hp : {800, 200, 200}) World.AddEnemy(hp);
        All = World.View.CharaList->GetWaveInAliveCharacters();
    }
    std::vector<int> Choose(const Ability& ability, size_t caster = 0) {
        const auto pool = SkillUtilsBase::AddTargetsConditions(*All[caster], All, ability);
        std::vector<int> chosen;
        for (const auto& unit : SkillUtilsBase::AddAbilityTargetList(
                 *All[caster], pool, ability.TargetChoice1, ability.TargetChoice2))
            chosen.push_back(static_cast<int>(std::ranges::find(All, unit) - All.begin()));
        return chosen;
    }

    FightWorld World;
    SkillUtilsBase::Units All;
};

TEST_F(TargetsTest, MatchTheConditionsOfTheAbility) {
    All[1]->CharaParam->BattleParameters.attribute = Core::AttackAttribute::FIRE;
    All[2]->CharaParam->BattleParameters.attribute = Core::AttackAttribute::TREE;
    All[3]->CharaParam->BattleParameters.attribute = Core::AttackAttribute::WATER;
    All[6]->CharaParam->BattleParameters.disValue = 3;
    All[5]->CharaParam->BattleParameters.disValue = All[7]->CharaParam->BattleParameters.disValue = 5;
    All[4]->CharaParam->SetHealth(1, true);
    struct Case {
        const char* What;
        Ability How;
        std::vector<int> Targets;
    };
    const Case cases[] = {
        {"the opponents with the least HP",
         {.TargetCondition1 = 1, .TargetChoice1 = 13, .TargetChoice2 = 2},
         {6, 7}},
        {"the opponent with the most HP",
         {.TargetCondition1 = 1, .TargetChoice1 = 14, .TargetChoice2 = 0},
         {5}},
        {"the caster's side, weakest first",
         {.TargetCondition1 = 2, .TargetChoice1 = 15, .TargetChoice2 = 3},
         {1, 3, 0}},
        {"the caster", {.TargetCondition1 = 3, .TargetChoice1 = 10, .TargetChoice2 = 5}, {0}},
        {"the shortest reach", {.TargetCondition1 = 1, .TargetChoice1 = 1, .TargetChoice2 = 1}, {6}},
        {"fire and wood",
         {.TargetCondition1 = 2, .TargetCondition2 = 13, .TargetChoice1 = 15, .TargetChoice2 = 6},
         {1, 2}},
        {"no attribute and fire",
         {.TargetCondition1 = 2, .TargetCondition2 = 10, .TargetChoice1 = 15, .TargetChoice2 = 6},
         {1, 0, 4}},
        {"wounded units", {.TargetCondition4 = 1, .TargetChoice1 = 15, .TargetChoice2 = 6}, {4}},
        {"dead units are never chosen", {.TargetCondition4 = 3, .TargetChoice1 = 15, .TargetChoice2 = 6}, {}},
        {"an unknown choice", {.TargetChoice1 = 7, .TargetChoice2 = 6}, {}},
        {"further targets may be on either side", {.TargetChoice1 = 4, .TargetChoice2 = 3}, {5, 0, 1}},
        {"no opponents to choose from",
         {.TargetCondition1 = 2, .TargetChoice1 = 1, .TargetChoice2 = 2},
         {0, 1}},
    };
    for (const Case& one : cases) EXPECT_EQ(Choose(one.How), one.Targets) << one.What;

    Engine::Random::SetNextResults({0.6}); // the second of two equally weak units
    EXPECT_EQ(Choose({.TargetCondition1 = 1, .TargetChoice1 = 3, .TargetChoice2 = 1}), (std::vector{7}));
    Engine::Random::SetNextResults({0.99, 0.0});
    EXPECT_EQ(Choose({.TargetCondition1 = 1, .TargetChoice1 = 10, .TargetChoice2 = 2}), (std::vector{7, 5}));
}

TEST(AttackTargetTest, IsTheNearestOpponentUnlessConfused) {
    FightWorld world;
    StillUnit& army = world.Add(BattleUnitType::Army, {.hpValue = 100}, -2);
    world.Add(BattleUnitType::Army, {.hpValue = 100}, 1);
    StillUnit& far = world.Add(BattleUnitType::Enemy, {.hpValue = 100}, 3);
    StillUnit& near = world.Add(BattleUnitType::Enemy, {.hpValue = 100}, 2);
    world.Add(BattleUnitType::Enemy, {.hpValue = 100}, 2);
    EXPECT_EQ(AttackUtils::GetArmyAttackTargets(army), &near);

    const BattleSkilled confusion{.OnType = BattleSkillType::Skill,
                                  .SkillType = ExceptionIn,
                                  .SkillExcep = Core::SkillStatusType::Confusion};
    army.CharaParam->GetExcep().AddBattleSkilled(confusion);
    far.CharaParam->GetExcep().AddBattleSkilled(confusion);
    EXPECT_EQ(AttackUtils::GetArmyAttackTargets(army), &army);
    EXPECT_NE(AttackUtils::GetEnemyAttackTargets(far), &far); // monsters ignore confusion
    EXPECT_EQ(AttackUtils::GetEnemyArmyAttackTargets(far), &far);
    for (const auto& enemy : world.View.CharaList->GetAliveEnemies()) enemy->SetPosition({1000, 0});
    army.CharaParam->GetExcep().CharaDeathRemoveAllSkill();
    EXPECT_FALSE(AttackUtils::GetArmyAttackTargets(army));
}

class SkillUseTest : public testing::Test {
protected:
    FightWorld World;
    StillUnit& Caster = World.AddArmy();
    StillUnit& First = World.AddEnemy();
    StillUnit& Second = World.AddEnemy();
    int Ends = 0;
    std::function<void()> End = [this] { ++Ends; };
};

TEST_F(SkillUseTest, AbilityPicksANewTargetIfTheFirstHasFallen) {
    const auto single = MakeAbility(Attack, 1, 0, {First});
    const auto onBoth = MakeAbility(Attack, 2, 0, {Second});
    auto row = Engine::MakePtr<CoreManager::Skill::GrowingSkillAbilityModel>(*single->SkillAbility);
    row->TargetCondition1 = row->TargetChoice1 = row->TargetChoice2 = 1;
    single->SkillAbility = row;
    Caster.AbilityTargets = {single, nullptr, onBoth};
    ArmySkillController skill;
    skill.Execute(Caster, End);
    First.CharaParam->SetHealth(1000, true);
    World.Wait(0.9f);
    EXPECT_EQ(Second.CharaParam->Health(), 1000); // not before the animation ends
    World.Wait(0.2f);
    EXPECT_EQ(Second.CharaParam->Health(), 700);
    EXPECT_EQ(Ends, 1);
}

TEST_F(SkillUseTest, InterruptedSpecialSkillTakesEffectOnce) {
    Caster.AbilityTargets = {MakeAbility(Attack, 1, 0, {First}, BattleSkillType::SpSkill)};
    ArmySPSkillController special;
    special.Execute(Caster, End);
    World.Wait(0.2f);
    Caster.AnimationState->PlayState("idle_battle"); // as when someone uses a normal skill
    World.Wait(2);
    EXPECT_EQ(First.CharaParam->Health(), 1000);
    special.SkillEndSpCheck();
    special.SkillEndSpCheck();
    EXPECT_EQ(First.CharaParam->Health(), 900);
    EXPECT_EQ(Ends, 1);
    EXPECT_TRUE(Caster.AbilityTargets.empty());

    Caster.Animator->ResumeAnimation(); // "idle_battle" set a random speed
    Caster.AbilityTargets = {MakeAbility(Attack, 1, 0, {First}, BattleSkillType::SpSkill)};
    special.Execute(Caster, End);
    World.Wait(0.6f);
    EXPECT_EQ(First.CharaParam->Health(), 800); // at the moment of the hit
    EXPECT_EQ(Ends, 1);
    World.Wait(0.6f);
    EXPECT_EQ(First.CharaParam->Health(), 800);
    EXPECT_EQ(Ends, 2); // the end of the first use no longer counts
}

} // namespace
} // namespace Gui::Battle
