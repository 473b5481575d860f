#include "battle/flow/BattleCharacterList.h"
#include "battle/flow/BattleDeckDataModel.h"
#include "battle/flow/WaveController.h"
#include "battle/hud/AutoModeController.h"
#include "battle/records/BattleProgressBuilder.h"
#include "battle/rules/AttackUtils.h"
#include "battle/rules/ISkillEfficacy.h"
#include "battle/units/ArmyController.h"
#include "battle/units/BattleCharaActionManager.h"
#include "battle/units/CharacterAnimState.h"
#include "battle/units/CharacterAnimator.h"
#include "battle/units/CharacterLoadUtils.h"
#include "battle/units/EnemyController.h"
#include "battle/units/SkillCommands.h"
#include "engine/figure/Figure.h"
#include "engine/stage/Stage.h"
#include "engine/time/Clock.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/EnemyActionRows.h"
#include "features/enemy/records/EnemyCharacterModel.h"
#include "features/skill/records/NormalSkillRows.h"
#include "tests/battle/rules/FightWorld.h"

#include <gtest/gtest.h>

namespace Gui::Battle {
namespace {

using Events = std::vector<Engine::FigureData::KeyEvent>;

constexpr int32_t HP = 1000, Attack = 400;

// A fighter with fixed values, for either side.
template <class Record> struct Fighter : Record {
    int32_t TotalHp() const override { return HP; }
    int32_t TotalAttack() const override { return Attack; }
    int32_t TotalDefense() const override { return 0; }
    float TotalSpeed() const override { return 0.5f; }
    double TotalHitRate() const override { return 1; }
    double TotalAvoid() const override { return 1; }
};

// A battlefield whose units walk and fight.
class BattleUnitTest : public ::testing::Test {
protected:
    FightWorld World;
    std::vector<std::string> Movements{"idle_battle", "walk_battle", "attack01", "skill", "dead_f"};
    Events BlowEvents{{0.5f, "hit"}};

    ArmyController& AddArmy(float x, CharaModelType model = CharaModelType::None) {
        const auto army = Make<ArmyController>(x);
        army->Initialize(World.View, BattleUnitType::Army, model);
        BattleUserCharacterModel member{
            .CharaModel = Engine::MakePtr<Fighter<CoreManager::Character::UserCharacterModel>>()};
        member.CharaModel->MainMaster = Row();
        member.CharaModel->Level = 1;
        auto& list = World.View.CharaList->MainArmieList;
        if (model == CharaModelType::None)
            army->SetMainArmyParameter(member);
        else
            army->SetSupArmyParameter(member, 1);
        (model == CharaModelType::None ? list : World.View.CharaList->SupArmieList).push_back(army);
        return Ready(*army);
    }

    EnemyController& AddEnemy(float x) {
        const auto unit = Make<EnemyController>(x);
        unit->Initialize(World.View, BattleUnitType::Enemy, CharaModelType::None);
        auto enemy = Engine::MakePtr<Fighter<CoreManager::Enemy::EnemyCharacterModel>>();
        enemy->MainMaster = Row();
        enemy->Level = 1;
        enemy->AdjustHp = enemy->AdjustAtk = 1000;
        enemy->EnemyType = Core::EnemyType::ENEMY;
        unit->SetEnemyParameter(enemy, 0);
        World.View.CharaList->Enemies.front().push_back(unit);
        return Ready(*unit);
    }

    void UpdateFor(ArmyController& helper, float time) {
        for (; time > 0.05f; time -= 0.1f) {
            World.Wait(0.1f);
            helper.UpdateProcess();
        }
    }

    static void PutToSleep(ArmyController& army, EnemyController& enemy) {
        constexpr auto Status = Core::SkillContentKind::ExceptionIn;
        ISkillEfficacy::GetEfficacy(Status).Execute(
            enemy,
            *MakeAbility(Status, 0, 10, {army}, BattleSkillType::Skill, Core::SkillBuffType::None, "5"));
        EXPECT_TRUE(army.CheckExcepActonStop());
    }

private:
    static Engine::Ptr<CoreManager::Character::CharacterMainMasterModel> Row() {
        auto row = Engine::MakePtr<CoreManager::Character::CharacterMainMasterModel>();
        row->UnitSkeleton = "Hand";
        row->BattleUnitType = 1;
        row->MinHp = HP;
        row->MinAtk = Attack;
        row->SpecialTriggerId[0] = row->AtkGroupId[0] = 1;
        return row;
    }
    template <class Controller> Engine::Ptr<Controller> Make(float x) {
        auto data = Engine::MakePtr<Engine::FigureData>();
        data->Bones = {{"root", -1, {}, {1, 1}}};
        for (const std::string& name : Movements)
            data->Animations.push_back({name, 1, {}, name == "attack01" ? BlowEvents : Events()});
        Engine::SceneObject& self = Engine::SceneObject::Make("unit", World.View.Host());
        Engine::SceneObject& model = Engine::SceneObject::Make("MainModel", self);
        model.AddComponent<Engine::Figure>().SetCharacter(Engine::MakePtr<Engine::FigureAsset>(
            "still", data, Engine::MakePtr<Engine::Picture>(Engine::Pixels(1, 1))));
        self.SetWorldPosition({x, 0});
        return Engine::MakePtr<Controller>(self, model);
    }
    template <class Controller> static Controller& Ready(Controller& unit) {
        unit.Self->SetActive(true);
        unit.StartOnAction();
        return unit;
    }
};

TEST_F(BattleUnitTest, HitEventsSplitTheDamageButEnemiesHitOnce) {
    BlowEvents = {{0.2f, "hit"}, {0.4f, "hit2"}, {0.5f, "whoosh"}, {0.6f, "lasthit"}};
    ArmyController& army = AddArmy(0);
    EnemyController& enemy = AddEnemy(1);
    army.MoveTarget = enemy;
    army.SetActionState(ActionState::Attack);
    World.Wait(2);
    EXPECT_EQ(enemy.CharaParam->Health(), HP - 3 * Attack / 4);
    EXPECT_EQ(army.ActionState, ActionState::Idle);

    enemy.MoveTarget = army;
    enemy.SetActionState(ActionState::Attack);
    World.Wait(2);
    EXPECT_EQ(army.CharaParam->Health(), HP - Attack);
}

TEST_F(BattleUnitTest, SkillsDoNotRestartTheAttackDelay) {
    ArmyController& army = AddArmy(0);
    EnemyController& enemy = AddEnemy(1);
    army.CharaParam->BattleParameters.atkWaitValue = 2;
    army.MoveTarget = enemy;
    army.SetActionState(ActionState::Attack);
    World.Wait(1.5f);
    CharacterBase::ArmySkilling = true; // everybody stands still
    army.Attacking = false;
    army.SetActionState(ActionState::Idle);
    World.Wait(2);
    CharacterBase::ArmySkilling = false;
    EXPECT_EQ(enemy.CharaParam->Health(), HP);
    army.SetActionState(ActionState::Attack);
    World.Wait(1.3f);
    EXPECT_EQ(enemy.CharaParam->Health(), HP - Attack);
}

TEST_F(BattleUnitTest, UnitWokenDuringAnAttackFinishesIt) {
    ArmyController& army = AddArmy(0);
    EnemyController& enemy = AddEnemy(1);
    army.MoveTarget = enemy;
    army.SetActionState(ActionState::Attack);
    while (army.Animator->CurrentAnimationName() != "attack01") World.Wait(0.1f);
    PutToSleep(army, enemy);
    army.CharaParam->GetExcep().CharaRemoveExcepAndBuffFromUI(Core::SkillStatusType::Sleepiness);
    World.Wait(1.5f);
    EXPECT_EQ(enemy.CharaParam->Health(), HP - Attack);
    EXPECT_FALSE(army.Attacking);
}

// The unit fell asleep when its skill was already due, and is woken by a companion's cure.
TEST_F(BattleUnitTest, UnitWokenDuringItsSkillFinishesItAndUnblocksOthers) {
    ArmyController& army = AddArmy(0);
    PutToSleep(army, AddEnemy(1));
    CharacterBase::ArmySkilling = true;
    army.OnArmySkillStart();
    World.Wait(0.5f);
    army.CharaParam->GetExcep().CharaRemoveExcepAndBuffFromUI(Core::SkillStatusType::Sleepiness);
    World.Wait(1.5f);
    EXPECT_FALSE(CharacterBase::ArmySkilling);
}

// The player taps its card in the middle of the special skill.
TEST_F(BattleUnitTest, SpecialSkillInterruptedByTheUnitsSkillStillHits) {
    Movements.emplace_back("special");
    ArmyController& army = AddArmy(0);
    EnemyController& enemy = AddEnemy(1);
    auto strike = Engine::MakePtr<CoreManager::Skill::CharacterSkillAbilityMasterModel>();
    strike->TargetCondition1 = strike->TargetChoice1 = strike->ContentsKind = 1;
    auto& character = *army.CharaParam->BattleParameters.CharaMainModel;
    character.SkillMainMaster = Engine::MakePtr<CoreManager::Skill::CharacterSkillMainMasterModel>();
    character.SkillAbilityMasters = {strike};

    army.AbilityTargets = {
        MakeAbility(Core::SkillContentKind::Attack, 0.5f, 0, {enemy}, BattleSkillType::SpSkill)};
    army.SetActionState(ActionState::SPSkill);
    World.Wait(0.3f);
    EXPECT_EQ(enemy.CharaParam->Health(), HP);
    CharacterBase::ArmySkilling = true;
    army.OnArmySkillStart();
    World.Wait(2);
    EXPECT_EQ(enemy.CharaParam->Health(), HP - Attack - Attack / 2);
}

// A fallen helper stays on the field for a while.
TEST_F(BattleUnitTest, SpecialSkillOfAFallenUnitHasNoEffect) {
    Movements.emplace_back("special");
    ArmyController& helper = AddArmy(0, CharaModelType::ArmySupp);
    EnemyController& enemy = AddEnemy(1);
    helper.AbilityTargets = {
        MakeAbility(Core::SkillContentKind::Attack, 0.5f, 0, {enemy}, BattleSkillType::SpSkill)};
    helper.SetActionState(ActionState::SPSkill);
    World.Wait(0.3f);
    helper.Dead();
    World.View.PlayManageView->BattleSpSkillCharaCheck(); // as when another unit's skill ends
    EXPECT_EQ(enemy.CharaParam->Health(), HP);
}

TEST_F(BattleUnitTest, HitsDuringASkillAreAppliedAfterwards) {
    ArmyController& army = AddArmy(0);
    EnemyController& enemy = AddEnemy(1);
    for (int hit = 0; hit < 3; ++hit) army.AttackDamageIn(enemy, 100, false);
    EXPECT_EQ(army.CharaParam->Health(), 700);

    army.AnimationState->PlayState("skill");
    for (int hit = 0; hit < 3; ++hit) army.AttackDamageIn(enemy, 100, false);
    EXPECT_EQ(army.CharaParam->Health(), 700);
    army.AnimationState->PlayState("idle_battle");
    army.AttackDamageIn(enemy, 10, false);
    EXPECT_EQ(army.CharaParam->Health(), 600); // the oldest hit first
    World.Wait(1);
    EXPECT_EQ(army.CharaParam->Health(), 390);
}

TEST_F(BattleUnitTest, BarrierBlocksADelayedHitButNotPoison) {
    ArmyController& army = AddArmy(0);
    EnemyController& enemy = AddEnemy(1);
    const auto barrier = MakeAbility(Core::SkillContentKind::HpBarrierTime, 3, 10, {army});
    ISkillEfficacy::GetEfficacy(barrier->SkillType).Execute(army, *barrier);
    army.AnimationState->PlayState("skill");
    army.AttackDamageIn(enemy, 100, false);
    army.AnimationState->PlayState("idle_battle");
    army.EffectDamageIn(enemy, Core::SkillStatusType::Poison, 10);
    World.Wait(1);
    EXPECT_EQ(army.CharaParam->Health(), HP - 10);
}

// The barrier absorbs a part of the hit; the rest waits in the queue like another one.
TEST_F(BattleUnitTest, HitThatBreaksABarrierCountsOnce) {
    ArmyController& army = AddArmy(0);
    EnemyController& enemy = AddEnemy(1);
    const auto barrier = MakeAbility(Core::SkillContentKind::HpBarrierEndurance, 100, 10, {army});
    ISkillEfficacy::GetEfficacy(barrier->SkillType).Execute(army, *barrier);
    army.AttackDamageIn(enemy, 300, false);
    World.Wait(1);
    EXPECT_EQ(army.CharaParam->Health(), HP - 200);
    for (int miss = 0; miss < 2; ++miss) army.AttackDamageIn(enemy, 0, false);
    EXPECT_EQ(army.CharaParam->TakeDamageCount(), 1);
    EXPECT_EQ(army.CharaParam->AvoidCount(), 2);
    EXPECT_EQ(enemy.CharaParam->GiveDamageCount(), 1);
    EXPECT_EQ(enemy.CharaParam->MissCount(), 2);
}

TEST_F(BattleUnitTest, WalksIntoReachAndArrivesAtOnceIfInterrupted) {
    for (const bool isCutShort : {false, true}) {
        ArmyController& army = AddArmy(0);
        EnemyController& enemy = AddEnemy(6.5f);
        army.MoveTarget = enemy;
        army.Moving = true;
        army.SetActionState(ActionState::Move);
        World.Wait(0.5f);
        EXPECT_NEAR(army.Position().X, 1.5f, 0.01f); // at a speed of 3 per second
        CharacterBase::ArmySkilling = isCutShort;
        World.Wait(isCutShort ? 0.1f : 1.2f);
        CharacterBase::ArmySkilling = false;
        EXPECT_FLOAT_EQ(army.Position().X, 4.5f);
        EXPECT_FALSE(army.Moving);
    }
}

TEST_F(BattleUnitTest, WalkingUnitStillStepsForwardForItsSkill) {
    ArmyController& army = AddArmy(-6);
    army.MoveTarget = AddEnemy(3);
    army.Moving = true;
    army.SetActionState(ActionState::Move);
    World.Wait(0.3f);
    CharacterBase::ArmySkilling = true;
    army.OnArmySkillStart();
    World.Wait(0.5f);
    EXPECT_FLOAT_EQ(army.Position().X, -2.5f);
    World.Wait(2);
    EXPECT_FLOAT_EQ(army.Position().X, 1); // its destination
}

TEST_F(BattleUnitTest, UnitWokenWhileWalkingWalksOn) {
    ArmyController& army = AddArmy(-6);
    EnemyController& enemy = AddEnemy(3);
    army.MoveTarget = enemy;
    army.Moving = true;
    army.SetActionState(ActionState::Move);
    World.Wait(0.3f);
    PutToSleep(army, enemy);
    army.CharaParam->GetExcep().CharaRemoveExcepAndBuffFromUI(Core::SkillStatusType::Sleepiness);
    World.Wait(0.3f);
    EXPECT_EQ(army.Animator->CurrentAnimationName(), "walk_battle");
}

TEST_F(BattleUnitTest, UnitFallingBetweenWavesStaysInPlace) {
    ArmyController& army = AddArmy(0);
    army.SetActionState(ActionState::MoveWave);
    World.Wait(0.5f);
    EXPECT_NEAR(army.Position().X, 3, 0.5f);
    const float place = army.Position().X;
    army.Dead();
    World.Wait(0.8f);
    EXPECT_EQ(army.Position().X, place);
}

// A helper may still be fighting from the last wave.
TEST_F(BattleUnitTest, StartOfAFightDoesNotInterruptAttacks) {
    ArmyController& helper = AddArmy(0, CharaModelType::ArmySupp);
    helper.Attacking = true;
    BattlePlayManagerView::CharaReadCount = 1;
    World.View.StartRoutine(World.View.PlayManageView->StartBattleAction(0.5f));
    World.Wait(1);
    EXPECT_TRUE(helper.Attacking);
}

// Time still passes in the frame of the pause. A skill that starts there would be left unfinished if the
// player then gives up.
TEST_F(BattleUnitTest, NoActionStartsInTheFrameOfAPause) {
    World.View.AutoMode = Engine::MakePtr<AutoModeController>();
    ArmyController& army = AddArmy(0);
    AddEnemy(1);
    World.Wait(0.1f);
    Engine::Stage::Current().Step(0.6f);
    Engine::Clock::SetTimeScale(0);
    World.View.PlayManageView->ActionManager().ActionUpdate();
    EXPECT_FALSE(army.Attacking);
    Engine::Clock::SetTimeScale(1);
    World.View.PlayManageView->ActionManager().ActionUpdate();
    EXPECT_TRUE(army.Attacking);
}

TEST_F(BattleUnitTest, WalksOrAttacksDependingOnReach) {
    World.View.AutoMode = Engine::MakePtr<AutoModeController>();
    const struct {
        float Distance;
        ActionState Does;
    } cases[] = {{2.05f, ActionState::Attack}, {2.2f, ActionState::Move}};
    for (const auto& [distance, does] : cases) {
        World.View.CharaList->MainArmieList.clear();
        World.View.CharaList->Enemies.front().clear();
        ArmyController& army = AddArmy(0);
        AddEnemy(distance).PauseOnAction();
        BattleCharaActionManager decisions(World.View);
        for (int frame = 0; frame < 5; ++frame) {
            World.Wait(0.1f);
            decisions.ActionUpdate();
        }
        EXPECT_EQ(army.Moving, does == ActionState::Move);
        EXPECT_EQ(army.Attacking, does == ActionState::Attack);
    }
}

TEST_F(BattleUnitTest, OnlyOneUnitUsesItsSkillAtATime) {
    using namespace CoreManager::Character;
    const CharacterSpTriggerMasterModel always{.TriggerKind = 1, .TriggerValue = 100};
    const CharacterAtkGroupMasterModel skill{.AttackFlag = 2, .SelectCount = 1};
    BattleStageDataModel& stage = *World.View.BattleStageModel;
    stage.EnemyAtkSpecialDic[1] = Engine::MakePtr<const CharacterSpTriggerMasterModel>(always);
    stage.EnemyAtkGroupDic[1] = {Engine::MakePtr<const CharacterAtkGroupMasterModel>(skill)};
    World.View.AutoMode = Engine::MakePtr<AutoModeController>();
    AddArmy(0);
    const EnemyController& first = AddEnemy(1);
    const EnemyController& second = AddEnemy(2);
    BattleCharaActionManager decisions(World.View);
    const auto decide = [&](float seconds) {
        for (float waited = 0; waited < seconds; waited += 0.1f) {
            World.Wait(0.1f);
            decisions.ActionUpdate();
        }
    };
    decide(0.5f);
    EXPECT_EQ(first.ActionState, ActionState::Skill);
    EXPECT_EQ(second.ActionState, ActionState::Idle);
    decide(1.5f); // 1 s for the skill, 0.2 s of rest
    EXPECT_FALSE(CharacterBase::ArmySkilling);
}

TEST_F(BattleUnitTest, OnlyOneSideHasQueuedSkills) {
    World.View.AutoMode = Engine::MakePtr<AutoModeController>();
    auto& armies = World.View.CharaList->MainArmieList;
    ArmyController& opponent = AddArmy(1);
    opponent.UnitType = BattleUnitType::Enemy;
    opponent.ModelType = CharaModelType::ArmyEnemy;
    World.View.CharaList->Enemies.front() = std::exchange(armies, {});
    AddArmy(0);
    SkillCommands& commands = *World.View.Commands;
    commands.PVPEnemySkillStartCombo(0);
    commands.ArmySkillStartCombo(0);
    EXPECT_TRUE(commands.SkillComboArmyList.empty());

    BattleCharaActionManager decisions(World.View);
    Engine::Stage::Current().Step(0.5f);
    decisions.ActionUpdate();
    EXPECT_EQ(opponent.ActionState, ActionState::Skill);
    commands.ArmySkillStartCombo(0);
    commands.PVPEnemySkillStartCombo(0);
    EXPECT_EQ(commands.SkillComboArmyList.size(), 1);
    EXPECT_TRUE(commands.PVPSkillComboEnemyList.empty());
}

TEST_F(BattleUnitTest, MissingAnimationsDoNotBlockTheBattle) {
    Movements = {"idle_battle"};
    ArmyController& army = AddArmy(0);
    CharacterBase::ArmySkilling = true;
    army.OnArmySkillStart();
    World.Wait(1);
    EXPECT_FALSE(CharacterBase::ArmySkilling);

    army.MoveTarget = AddEnemy(1);
    army.Attacking = true;
    army.SetActionState(ActionState::Attack);
    World.Wait(1);
    EXPECT_FALSE(army.Attacking);
}

TEST_F(BattleUnitTest, UnitRemovedDuringItsSkillUnblocksOthers) {
    ArmyController& army = AddArmy(0);
    CharacterBase::ArmySkilling = true;
    army.OnArmySkillStart();
    World.Wait(0.5f);
    EXPECT_TRUE(CharacterBase::ArmySkilling);
    World.View.CharaList->MainArmieList.clear();
    EXPECT_FALSE(CharacterBase::ArmySkilling);
    World.Wait(2);
}

TEST_F(BattleUnitTest, FallenHelperIsRemoved) {
    ArmyController& helper = AddArmy(0, CharaModelType::ArmySupp);
    EnemyController& enemy = AddEnemy(1);
    EXPECT_EQ(World.View.CharaList->GetSupAliveArmies().size(), 1);
    helper.AttackDamageIn(enemy, HP, false);
    EXPECT_EQ(helper.ActionState, ActionState::Dead);
    EXPECT_FALSE(AttackUtils::GetEnemyAttackTargets(enemy)); // no longer a target
    World.Wait(1.5f);
    EXPECT_TRUE(World.View.CharaList->GetSupAliveArmies().empty());
    EXPECT_FALSE(helper.Self->IsActiveSelf());
}

// A helper leaves after thirty seconds.
TEST_F(BattleUnitTest, HelperDefeatedWhileLeavingFallsInPlace) {
    EnemyController& enemy = AddEnemy(1);
    for (const float seconds : {29.8f, 30.5f}) {
        ArmyController& helper = AddArmy(0, CharaModelType::ArmySupp);
        UpdateFor(helper, seconds);
        helper.AttackDamageIn(enemy, HP, false);
        const float place = helper.Position().X;
        UpdateFor(helper, 0.5f);
        EXPECT_EQ(helper.Animator->CurrentAnimationName(), "dead_f");
        EXPECT_EQ(helper.Position().X, place);
        UpdateFor(helper, 1);
        EXPECT_FALSE(helper.Self->IsActiveSelf());
    }
}

// If nobody else is standing, the battle would be lost without the helper.
TEST_F(BattleUnitTest, HelperStaysForTheVictoryEvenIfItsTimeIsUp) {
    World.View.WaveCtr->MaxWave = 1;
    EnemyController& enemy = AddEnemy(1);
    ArmyController& helper = AddArmy(0, CharaModelType::ArmySupp);
    UpdateFor(helper, 29.5f);
    enemy.AttackDamageIn(helper, HP, false);
    UpdateFor(helper, 1);
    EXPECT_TRUE(World.View.CharaList->IsAliveAllArmies());
}

TEST_F(BattleUnitTest, DefeatedEnemyDropsItsBoxOnce) {
    EnemyController& enemy = AddEnemy(1);
    enemy.CharaParam->BattleParameters.DropType = Core::DropType::GOLD;
    World.View.BattleProgressInfo = Engine::MakePtr<BattleProgressBuilder>();
    enemy.AttackDamageIn(AddArmy(0), 2 * HP, false);
    enemy.Dead();
    World.Wait(5);
    EXPECT_EQ(World.View.BattleProgressInfo->highRareDrop, 1);
    EXPECT_FALSE(enemy.Self->IsActiveSelf());
}

TEST_F(BattleUnitTest, RevivedUnitsFightOn) {
    ArmyController& army = AddArmy(0);
    EnemyController& enemy = AddEnemy(1);
    BattleCharacterList& all = *World.View.CharaList;
    for (const float seconds : {0.5f, 5.0f}) { // while falling, and long afterwards
        army.AttackDamageIn(enemy, HP, false);
        enemy.AttackDamageIn(army, HP, false);
        World.Wait(seconds);
        EXPECT_TRUE(army.IsDead() && enemy.IsDead());
        all.ResurrectArmies();
        all.ResurrectEnemy(enemy, HP / 2);
        World.Wait(5);
        EXPECT_EQ(army.CharaParam->Health(), HP);
        EXPECT_EQ(enemy.CharaParam->Health(), HP / 2);
        for (const CharacterBase* unit : std::initializer_list<CharacterBase*>{&army, &enemy})
            EXPECT_TRUE(unit->IsAlive() && unit->CheckAction() && unit->Self->IsActiveSelf());
    }
    all.ResurrectEnemy(army, HP);
    all.ResurrectEnemy({}, HP);
}

TEST(FormationTest, EachUnitTypeHasItsOwnColumn) {
    FightWorld world;
    BattleCharacterParam& param = *world.AddArmy().CharaParam;
    CharacterLoadUtils::ResetCharacterLoadUtils();
    const auto near = [](Engine::Vector3 place, float x, float y) {
        EXPECT_NEAR(place.X, x, 1e-5f);
        EXPECT_NEAR(place.Y, y, 1e-5f);
    };
    near(CharacterLoadUtils::GetMainArmyPosition(1, param), -1.4f, -1);
    EXPECT_FLOAT_EQ(param.disValue(), 0.2f); // its reach grows to make up for the distance
    near(CharacterLoadUtils::GetMainArmyPosition(1, param), -1.5f, -2);
    near(CharacterLoadUtils::GetMainArmyPosition(2, param), -2.4f, 0.25f);
    near(CharacterLoadUtils::GetEnemySetPosition(1, param), 1.4f, -1);
    near(CharacterLoadUtils::GetEnemySetPosition(1, param), 1.5f, -2);
    near(CharacterLoadUtils::GetEnemySetPosition(2, param), 2.4f, -0.15f);
    near(CharacterLoadUtils::GetSuppArmyPosition(3, param), -3.2f, -2.3f);
    near(CharacterLoadUtils::GetSuppArmyPosition(1, param), -2.2f, -2.3f);
    for (int unit = 0; unit < 9; ++unit)
        CharacterLoadUtils::GetMainArmyPosition(1, param); // more than there are places

    const std::pair<int32_t, float> scales[] = {{1150000, 1.5f}, {1230000, 2.3f}, {300, 1},
                                                {315, 1.5f},     {115000, 1},     {0, 1}};
    for (const auto& [id, scale] : scales) EXPECT_FLOAT_EQ(CharacterLoadUtils::GetBossScale(id).X, scale);
}

} // namespace
} // namespace Gui::Battle
