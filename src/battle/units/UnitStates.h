#pragma once

#include "battle/StateMachine.h"
#include "battle/flow/BattlePlayManagerView.h"
#include "battle/units/CharacterAnimState.h"
#include "battle/units/CharacterAnimator.h"
#include "battle/units/MoveUtils.h"

namespace Gui::Battle {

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
