#pragma once

#include "battle/StateMachine.h"
#include "battle/flow/BattlePlayManagerView.h"
#include "battle/flow/BattlePlayView.h"
#include "battle/rules/BattleCharacterParam.h"
#include "battle/rules/DamageUtils.h"
#include "battle/rules/SkillController.h"
#include "battle/session/PlayManageSingleton.h"
#include "battle/units/BattleScreen.h"
#include "battle/units/BattleUtils.h"
#include "battle/units/CharacterAnimState.h"
#include "battle/units/CharacterAnimator.h"
#include "battle/units/CharacterBase.h"
#include "battle/units/MoveUtils.h"
#include "battle/units/SkillCommands.h"
#include "battle/units/SkillLock.h"
#include "engine/time/Clock.h"

#include <algorithm>

namespace Gui::Battle {

// Waits until it is the unit's turn to attack. Time in which a skill holds everyone up doesn't count.
inline Engine::Routine WaitForTurn(CharacterBase& unit) {
    while (unit.Attacking && unit.AttackWaitElapsed < unit.CharaParam->atkWaitValue()) {
        co_await Engine::NextFrame();
        if (!CharacterBase::ArmySkilling) unit.AttackWaitElapsed += Engine::Clock::GameStep();
    }
}

// Returns whether the unit can still attack when its turn comes, and has a target.
inline bool CanAttack(const CharacterBase& unit) {
    return unit.Attacking && !CharacterBase::ArmySkilling && unit.IsAlive() && unit.CheckAction() &&
           !unit.CheckExcepActonStop() && unit.MoveTarget && unit.MoveTarget->IsAlive();
}

// States that characters share with monsters and bosses. A state belongs to its unit and runs its routines on
// it, so a routine or callback can keep references to both.
template <class Unit> class IdleState : public State<Unit> {
public:
    void Enter(Unit& unit) override {
        unit.ActionState = ActionState::Idle;
        unit.AnimationState->PlayState("idle_battle");
    }
};

template <class Unit> class MoveState : public State<Unit> {
public:
    void Enter(Unit& unit) override {
        unit.ActionState = ActionState::Move;
        Stop(unit);
        m_walk = unit.StartRoutine(Walk(unit));
    }
    void Stop(Unit& unit) override {
        m_walk.Stop();
        unit.WalkDestination.reset();
        unit.StopParticleEffectLoop();
    }

private:
    static Engine::Routine Walk(Unit& unit) {
        co_await MoveUtils::MoveToTargeBySpeed(unit);
        unit.Moving = false;
    }

    Engine::RoutineHandle m_walk;
};

// All other units stand still until a skill is over.
template <class Unit> class SkillState : public State<Unit> {
public:
    void Enter(Unit& unit) override {
        m_lock.Take();
        if (!unit.IsAlive()) return Finish(unit);
        unit.ActionState = ActionState::Skill;
        unit.Animator->ResumeAnimation();
        unit.Screen().SetSkillUI(/*canPause=*/false);
        unit.OnSkillCameraGlow(true);
        BattlePlayManagerView& staging = *unit.PlayView->PlayManageView;
        staging.BattleSkillCharaHiden(unit);
        staging.BattleSkillCharaPosition(unit);
        unit.Skill().Execute(unit, [this, &unit, &staging] {
            unit.OnSkillCameraGlow(false);
            staging.BattleSkillCharaResetPosition(unit);
            staging.BattleSkillCharaResetHiden(unit);
            DamageUtils::CheckAllAbilityDead(unit.AbilityTargets);
            Finish(unit);
        });
    }
    void Stop(Unit&) override {
        m_followUp.Stop();
        m_lock.Release();
    }

private:
    void Finish(Unit& unit) {
        m_followUp.Stop();
        m_followUp = unit.StartRoutine(FollowUp(unit));
    }

    Engine::Routine FollowUp(Unit& unit) {
        BattlePlayView& view = *unit.PlayView;
        const bool isCharacter = !BattleUtils::IsBossEnemy(unit);
        if (BattleUtils::IsArmy(unit)) view.Commands->SkillUiPopupReset(unit.posIndex);
        if (isCharacter) co_await Engine::Seconds(0.1f);
        const bool showsCutins = unit.Screen().SkipIsActive(); // despite its name
        const float pause = showsCutins ? 0.5f : 0.2f;
        co_await Engine::Seconds(pause);
        view.PlayManageView->BattleSpSkillCharaCheck();
        unit.Screen().SetSkillUI(/*canPause=*/true);
        m_lock.Release();

        if (!isCharacter || !PlayManageSingleton::Instance().IsRaidBattle()) co_return;
        // The camera stays close for the next unit in the queue, unless it falls before its turn.
        while (view.Commands->IsQueuedSkill() && !CharacterBase::ArmySkilling) co_await Engine::NextFrame();
        if (!CharacterBase::ArmySkilling) unit.Screen().ResetZoom(/*seconds=*/0.25f);
    }

    SkillLock m_lock;
    Engine::RoutineHandle m_followUp;
};

template <class Unit> class ExSkillState : public State<Unit> {
public:
    void Enter(Unit& unit) override {
        unit.ActionState = ActionState::EXSkill;
        unit.Animator->ResumeAnimation();
        unit.ExecExSkill(/*isPreExec=*/false);
    }
};

template <class Unit> class AppearState : public State<Unit> {
protected:
    static constexpr float RevealDelay = 3; // seconds until a large boss appears

    // Units stand in columns by battle type. The first unit of a side always stands in the front column.
    static int32_t ColumnOf(const Unit& unit, bool isFirst) {
        constexpr int32_t Front = 1;
        return isFirst ? Front : static_cast<int32_t>(unit.CharaParam->BattleParameters.unitType);
    }
    // Where a unit begins to walk, off the screen: those with a column further back start further outside.
    static float StartX(int32_t column) { return 5 + static_cast<float>(std::clamp(column, 1, 6)); }

    static void Show(Unit& unit) {
        unit.Self->SetActive(true);
        unit.SetModelShadow(true);
    }
    static Engine::Routine WalkIn(Unit& unit) {
        co_await MoveUtils::WaveInCharaMove(unit, unit.InitPos);
        ++BattlePlayManagerView::CharaReadCount;
    }
};

} // namespace Gui::Battle
