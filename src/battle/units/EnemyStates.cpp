#include "battle/units/EnemyStates.h"

#include "battle/flow/BattleCharacterList.h"
#include "battle/flow/BattlePlayView.h"
#include "battle/rules/BattleCharacterParam.h"
#include "battle/rules/DamageUtils.h"
#include "battle/rules/SPSkillController.h"
#include "battle/units/BattleScreen.h"
#include "battle/units/CharacterAnimState.h"
#include "battle/units/CharacterAnimator.h"
#include "battle/units/EnemyController.h"
#include "battle/units/MoveUtils.h"
#include "battle/units/UnitStates.h"
#include "engine/Log.h"
#include "engine/text/Format.h"
#include "framework/sound/SeType.h"

namespace Gui::Battle {

namespace {

// Walks in; a large boss just appears, after three seconds.
class EnemyAppearState : public AppearState<EnemyController> {
public:
    void Enter(EnemyController& unit) override {
        unit.ActionState = ActionState::Appear;
        const auto enemies = unit.PlayView->CharaList->GetAliveEnemies();
        const bool isFirst = !unit.IsBigBoss() && !enemies.empty() && enemies.front().Get() == &unit;
        const int32_t column = ColumnOf(unit, isFirst);
        unit.SetStartPosition(column);
        if (unit.IsBigBoss()) {
            unit.StartRoutine(Reveal(unit));
            return;
        }
        Show(unit);
        unit.SetPosition({StartX(column), unit.InitPos.Y});
        unit.StartRoutine(WalkIn(unit));
    }

private:
    static Engine::Routine Reveal(EnemyController& unit) {
        co_await Engine::Seconds(RevealDelay);
        Show(unit);
        if (unit.IsAlive()) unit.SetActionState(ActionState::Idle); // a skill may kill it before it appears
        ++BattlePlayManagerView::CharaReadCount;
    }
};

class EnemyAttackState : public State<EnemyController> {
public:
    void Enter(EnemyController& unit) override {
        unit.Animator->ResumeAnimation();
        AttacKeyString = unit.Weapon();
        unit.Attacking = true;
        m_attackRoutine.Stop();
        m_attackRoutine = unit.StartRoutine(PerformAttack(unit));
    }

private:
    // Waits for the unit's turn, then attacks if it still can. The routine ends with the unit, at the latest.
    Engine::Routine PerformAttack(EnemyController& unit) {
        m_hasHit = false;
        co_await WaitForTurn(unit);
        if (!CanAttack(unit)) {
            unit.Attacking = false;
            co_return;
        }

        unit.ActionState = ActionState::Attack;
        unit.AttackWaitElapsed = 0;
        m_hits.Dispose();
        m_hits = unit.Animator->onEvent.Add(unit, [this, &unit](const std::string& event) {
            // A skill that interrupts the attack has "hit" events of its own.
            if (unit.ActionState != ActionState::Attack || event.find("hit") == std::string::npos) return;
            const bool isFirstHit = !std::exchange(m_hasHit, true);
            if (isFirstHit) Hit(unit);
        });
        unit.Animator->RegistEndEvent("attack01", [this, &unit] { End(unit); });
        unit.AnimationState->PlayState("attack01");
        unit.LeapAt(*unit.MoveTarget, unit.Animator->GetLength("attack01"));
    }

    void Hit(EnemyController& unit) {
        constexpr float EffectTime = 0.8f;
        if (!unit.MoveTarget) return;
        CharacterBase& target = *unit.MoveTarget;
        if (unit.IsBigBoss()) {
            unit.PlaySE(Core::SeType::BattleAtkBossHit);
        } else {
            unit.AttackSoundByAttr(AttacKeyString);
            unit.PlayParticleEffectOnce("ef_" + AttacKeyString + "_attackNormal", BattleEffectType::Damage,
                                        EffectTime);
        }
        if (AttacKeyString == "magicfar") unit.PlayParticleMove("ef_magicfar_traceNormal", target);
        if (Engine::Log::IsActive())
            Engine::Log::Debug(Engine::Format("Enemy  avoid:{0:f1}  hitRate:{1:f1}",
                                              DamageUtils::GetAvoidRate(target),
                                              DamageUtils::GetHitRate(unit)));

        if (!DamageUtils::IsHit(unit, target)) return;
        // Monsters and bosses always use strong attacks.
        const int32_t damage = DamageUtils::AttackDamageStart(
            unit, target, /*isStrong=*/true, /*isSkill=*/false, /*skillScaleParam=*/0, /*isShake=*/false);
        if (damage < 1) return;
        target.AttackDamageIn(unit, damage, /*isSkill=*/false);
        unit.Absorption(damage);
        DamageUtils::CheckDead(target);
    }

    void End(EnemyController& unit) {
        m_hits.Dispose();
        if (unit.MoveTarget) DamageUtils::CheckDead(*unit.MoveTarget);
        unit.Attacking = false;
        if (!CharacterBase::ArmySkilling && unit.IsAlive()) unit.SetActionState(ActionState::Idle);
    }

    bool m_hasHit = false;
    std::string AttacKeyString; // the unit's weapon, which names its effects
    Engine::RoutineHandle m_attackRoutine;
    Engine::Subscription m_hits;
};

class EnemySPSkillState : public State<EnemyController> {
public:
    void Enter(EnemyController& unit) override {
        unit.ActionState = ActionState::SPSkill;
        unit.Animator->ResumeAnimation();
        unit.EnemySPSkillCtr->Execute(unit, [&unit] { unit.Attacking = false; });
    }
};

class EnemyDeadState : public State<EnemyController> {
public:
    void Enter(EnemyController& unit) override {
        if (unit.ActionState == ActionState::Dead) return;
        unit.Animator->ResumeAnimation();
        unit.ActionState = ActionState::Dead;
        m_isOver = false;
        unit.PlaySE(unit.IsBigBoss() ? Core::SeType::BattleBossDefeat : Core::SeType::BattleEnemyDefeat);
        unit.Animator->RegistEndEvent("dead_f", [this, &unit] { End(unit); });
        unit.AnimationState->PlayState("dead_f");
        unit.StopParticleEffectLoop();
        unit.OnCheckLastEnemyDeath();
        unit.SetCharaDeathBeforeAnima();
        m_fade.Stop();
        m_fade = unit.StartRoutine(Fade(unit));
    }

private:
    Engine::Routine Fade(EnemyController& unit) {
        constexpr float FallTime = 2, LieTime = 2;
        co_await Engine::Seconds(FallTime);
        if (unit.IsAlive()) co_return; // revived in the meantime
        unit.SetCharaDeathAfterAnima();
        co_await Engine::Seconds(LieTime);
        End(unit);
    }

    // Called at the end of the animation and again by Fade(); only the first call counts.
    void End(EnemyController& unit) {
        const bool wasOver = std::exchange(m_isOver, true);
        if (wasOver || unit.IsAlive()) return;
        unit.Self->SetActive(false);
        const Core::DropType box = unit.CharaParam->BattleParameters.DropType;
        if (box == Core::DropType::NON) return;
        unit.PlaySE(Core::SeType::BattleDropItem);
        unit.OnCreateItemDrop(box);
    }

    bool m_isOver = false;
    Engine::RoutineHandle m_fade;
};

} // namespace

std::map<ActionState, Engine::Ptr<State<EnemyController>>> CreateEnemyStates() {
    return {
        {ActionState::Appear, Engine::MakePtr<EnemyAppearState>()},
        {ActionState::Idle, Engine::MakePtr<IdleState<EnemyController>>()},
        {ActionState::Attack, Engine::MakePtr<EnemyAttackState>()},
        {ActionState::Move, Engine::MakePtr<MoveState<EnemyController>>()},
        {ActionState::Skill, Engine::MakePtr<SkillState<EnemyController>>()},
        {ActionState::SPSkill, Engine::MakePtr<EnemySPSkillState>()},
        {ActionState::EXSkill, Engine::MakePtr<ExSkillState<EnemyController>>()},
        {ActionState::Dead, Engine::MakePtr<EnemyDeadState>()},
    };
}

} // namespace Gui::Battle
