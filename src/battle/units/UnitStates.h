#pragma once

#include "battle/StateMachine.h"
#include "battle/flow/BattlePlayManagerView.h"
#include "battle/rules/BattleCharacterParam.h"
#include "battle/units/CharacterAnimState.h"
#include "battle/units/CharacterAnimator.h"
#include "battle/units/CharacterBase.h"
#include "battle/units/MoveUtils.h"
#include "engine/time/Clock.h"

namespace Gui::Battle {

// Until it is the unit's turn to strike. The time of a skill, in which everybody stands still, doesn't count.
inline Engine::Routine AwaitTurn(CharacterBase& unit) {
    while (unit.Attacking && unit.WaitedToStrike < unit.CharaParam->atkWaitValue()) {
        co_await Engine::NextFrame();
        if (!CharacterBase::ArmySkilling) unit.WaitedToStrike += Engine::Clock::GameStep();
    }
}

// Whether it still can when its turn has come, and whether there is anybody to strike.
inline bool MayStrike(const CharacterBase& unit) {
    return unit.Attacking && !CharacterBase::ArmySkilling && unit.IsAlive() && unit.CanAction &&
           !unit.CheckExcepActonStop() && unit.MoveTarget && unit.MoveTarget->IsAlive();
}

// What the fighters of both sides do alike.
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
        m_walk.Stop();
        m_walk = unit.StartRoutine(Walk(unit));
    }
    void Stop(Unit&) override { m_walk.Stop(); }

private:
    static Engine::Routine Walk(Unit& unit) {
        co_await MoveUtils::MoveToTargeBySpeed(unit);
        unit.Moving = false;
    }

    Engine::RoutineHandle m_walk;
};

template <class Unit> class ExSkillState : public State<Unit> {
public:
    void Enter(Unit& unit) override {
        unit.ActionState = ActionState::EXSkill;
        unit.Animator->ResumeAnimation();
        unit.ExecExSkill(false);
    }
};

template <class Unit> class AppearState : public State<Unit> {
protected:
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
