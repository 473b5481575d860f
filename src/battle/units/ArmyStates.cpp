#include "battle/units/ArmyStates.h"

#include "battle/flow/BattleCharacterList.h"
#include "battle/flow/BattlePlayView.h"
#include "battle/flow/WaveController.h"
#include "battle/rules/BattleCharacterParam.h"
#include "battle/rules/DamageUtils.h"
#include "battle/rules/EXSkillController.h"
#include "battle/rules/SPSkillController.h"
#include "battle/session/PlayManageSingleton.h"
#include "battle/units/ArmyController.h"
#include "battle/units/BattleScreen.h"
#include "battle/units/BattleUtils.h"
#include "battle/units/CharacterAnimState.h"
#include "battle/units/CharacterAnimator.h"
#include "battle/units/MoveUtils.h"
#include "battle/units/SkillCommands.h"
#include "battle/units/UnitStates.h"
#include "framework/sound/SeType.h"

#include <algorithm>

namespace Gui::Battle {

namespace {

class ArmyAppearState : public AppearState<ArmyController> {
public:
    void Enter(ArmyController& unit) override {
        unit.ActionState = ActionState::Appear;
        const bool isArmy = unit.UnitType == BattleUnitType::Army;
        const bool isBoss = unit.CharaParam->BattleParameters.EnemyBossType > Core::EnemyBossType::ARMY_BOSS;
        const BattleCharacterList& all = *unit.PlayView->CharaList;
        const CharacterRefs side = isArmy ? all.GetWaveInAliveArmies() : all.GetAliveEnemies();
        const bool isFirst = !isBoss && !side.empty() && side.front().Get() == &unit;
        const int32_t column = ColumnOf(unit, isFirst);

        // From the second wave on, the army keeps its places; only the unit that is now first moves to the
        // front. Against an event boss, it may be a second deck, which has no places yet.
        const bool keepsPlace = isArmy && !isFirst && unit.PlayView->WaveCtr->MCurrentWave > 1 &&
                                !PlayManageSingleton::Instance().IsEventBossBattle();
        if (!keepsPlace) unit.SetStartPosition(column);

        m_reveal.Stop();
        if (isBoss)
            m_reveal = unit.StartRoutine(Reveal(unit));
        else
            Show(unit);

        const float startX = StartX(column);
        unit.SetPosition({isArmy ? -startX : startX, unit.InitPos.Y});
        m_walk.Stop();
        m_walk = unit.StartRoutine(WalkIn(unit));
    }

    void Stop(ArmyController&) override {
        m_walk.Stop();
        m_reveal.Stop();
    }

private:
    static Engine::Routine Reveal(ArmyController& unit) {
        co_await Engine::Seconds(RevealDelay);
        Show(unit);
        ++BattlePlayManagerView::CharaReadCount;
    }

    Engine::RoutineHandle m_walk, m_reveal;
};

class ArmyAttackState : public State<ArmyController> {
public:
    void Enter(ArmyController& unit) override {
        unit.Animator->ResumeAnimation();
        AttackKeyString = unit.Weapon();
        unit.Attacking = true;
        m_attackRoutine.Stop();
        m_attackRoutine = unit.StartRoutine(PerformAttack(unit));
    }
    void Stop(ArmyController&) override { m_attackRoutine.Stop(); }

private:
    // Waits for the unit's turn, then attacks if it still can. The routine ends with the unit, at the latest.
    Engine::Routine PerformAttack(ArmyController& unit) {
        StrongAttack = false;
        AttackHitCount = 0;
        AttackAllCount = 1;
        co_await WaitForTurn(unit);
        if (!CanAttack(unit)) {
            unit.Attacking = false;
            co_return;
        }

        unit.PlayView->Commands->SetComboUi(unit, /*isArmySkill=*/false); // ends a combo of skills
        unit.ActionState = ActionState::Attack;
        unit.AttackWaitElapsed = 0;
        m_hits.Dispose();
        m_hits = unit.Animator->onEvent.Add(unit, [this, &unit](const std::string& event) {
            // A skill that interrupts the attack has "hit" events of its own.
            if (unit.ActionState == ActionState::Attack && event.find("hit") != std::string::npos) Hit(unit);
        });

        StrongAttack = DamageUtils::IsStrongAttack();
        if (StrongAttack) unit.PlayVoice(Core::CharacterVoiceType::AttackNormal);
        const std::string animation = StrongAttack ? "attack02" : "attack01";
        AttackAllCount = unit.Animator->GetEventCount(animation); // one event for each hit
        unit.Animator->RegistEndEvent(animation, [this, &unit] { End(unit); });
        unit.AnimationState->PlayState(animation);
        unit.LeapAt(*unit.MoveTarget, unit.Animator->GetLength(animation));
    }

    void Hit(ArmyController& unit) {
        constexpr float EffectTime = 0.8f;
        const std::string effect = "ef_" + AttackKeyString;
        ++AttackHitCount;
        const bool isFirst = AttackHitCount == 1;
        if (isFirst) {
            unit.AttackSoundByAttr(AttackKeyString);
            unit.PlayParticleEffectOnce(effect + (StrongAttack ? "_attackStrong" : "_attackNormal"),
                                        BattleEffectType::Attack, EffectTime);
        }
        if (!unit.MoveTarget || !unit.MoveTarget->IsAlive()) return;
        CharacterBase& target = *unit.MoveTarget;
        if (isFirst && AttackKeyString == "magicfar") // there is no "_traceStrong"
            unit.PlayParticleMove(effect + (StrongAttack ? "_attackStrong" : "_traceNormal"), target);

        int32_t damage = 0; // a miss
        if (DamageUtils::IsHit(unit, target)) {
            damage = DamageUtils::AttackDamageStart(unit, target, StrongAttack, /*isSkill=*/false,
                                                    /*skillScaleParam=*/0, /*isShake=*/StrongAttack);
            if (AttackAllCount >= 2) { // the hits share the damage
                const float share = static_cast<float>(damage) / static_cast<float>(AttackAllCount);
                damage = std::max(static_cast<int32_t>(share), 1);
            }
        }
        target.AttackDamageIn(unit, damage, /*isSkill=*/false);
        unit.Absorption(damage);
        DamageUtils::CheckDead(target);
    }

    void End(ArmyController& unit) {
        m_hits.Dispose();
        unit.Attacking = false;
        if (!CharacterBase::ArmySkilling && unit.IsAlive()) unit.SetActionState(ActionState::Idle);
    }

    int32_t AttackHitCount = 0;
    int32_t AttackAllCount = 1; // number of key events in the animation; they share the damage
    bool StrongAttack = false;
    std::string AttackKeyString; // the unit's weapon, which names its effects
    Engine::RoutineHandle m_attackRoutine;
    Engine::Subscription m_hits;
};

class ArmySPSkillState : public State<ArmyController> {
public:
    void Enter(ArmyController& unit) override {
        unit.Animator->ResumeAnimation();
        if (!unit.IsAlive()) return Reset(unit);
        unit.ActionState = ActionState::SPSkill;
        unit.ArmySPSkillCtr->Execute(unit, [&unit] { Reset(unit); });
    }

private:
    static void Reset(ArmyController& unit) {
        if (BattleUtils::IsArmy(unit))
            unit.Screen().SetArmySkillUIName(unit.posIndex, /*name=*/"", BattleSkillType::SpSkill);
        unit.Attacking = false;
    }
};

class ArmyExSkillState : public ExSkillState<ArmyController> {
public:
    void Stop(ArmyController& unit) override { unit.ArmyEXSkillCtr->Stop(); }
};

class ArmyMoveWaveState : public State<ArmyController> {
public:
    void Enter(ArmyController& unit) override {
        constexpr float MoveDis = 6, MoveTime = 1;
        unit.ActionState = ActionState::MoveWave;
        const Engine::Vector2 moveToPos = unit.Position() + Engine::Vector3(MoveDis, 0);
        m_walk.Stop();
        m_walk = unit.StartRoutine(MoveUtils::WaveOutCharaMove(unit, moveToPos, MoveTime));
    }
    // The unit may walk in again, or fall, before it has arrived.
    void Exit(ArmyController&) override { m_walk.Stop(); }
    void Stop(ArmyController&) override { m_walk.Stop(); }

private:
    Engine::RoutineHandle m_walk;
};

class ArmyDeadState : public State<ArmyController> {
public:
    void Enter(ArmyController& unit) override {
        if (unit.ActionState == ActionState::Dead) return;
        unit.ActionState = ActionState::Dead;
        m_isOver = false;
        unit.Animator->ResumeAnimation();
        unit.Animator->RegistEndEvent("dead_f", [this, &unit] { End(unit); });
        unit.AnimationState->PlayState("dead_f");

        if (unit.UnitType == BattleUnitType::Army) {
            unit.PlaySE(Core::SeType::BattleDeath);
        } else {
            unit.OnCheckLastEnemyDeath();
            unit.PlaySE(Core::SeType::BattleEnemyDefeat);
        }
        unit.StopParticleEffectLoop();
        unit.SetCharaDeathBeforeAnima();
        if (BattleUtils::IsArmy(unit)) {
            BattleScreen& screen = unit.Screen();
            screen.SetArmySkillUIName(unit.posIndex, /*name=*/"", BattleSkillType::SpSkill);
            screen.SetMainArmyDeathUI(unit.posIndex, /*isDead=*/true);
            unit.PlayView->Commands->SkillUiPopupReset(unit.posIndex);
        } else if (BattleUtils::IsEnemy(unit)) {
            unit.Screen().PVPEnemySkillRootHiden(unit);
        }
        m_fade.Stop();
        m_fade = unit.StartRoutine(Fade(unit));
    }
    void Stop(ArmyController&) override { m_fade.Stop(); }

private:
    Engine::Routine Fade(ArmyController& unit) {
        constexpr float FallTime = 2, LieTime = 2;
        co_await Engine::Seconds(FallTime);
        if (unit.IsAlive()) co_return; // revived in the meantime
        unit.SetCharaDeathAfterAnima();
        co_await Engine::Seconds(LieTime);
        End(unit);
    }

    // Called at the end of the animation and again by Fade(); only the first call counts.
    void End(ArmyController& unit) {
        const bool wasOver = std::exchange(m_isOver, true);
        if (wasOver || unit.IsAlive()) return;
        const Core::DropType box = unit.CharaParam->BattleParameters.DropType;
        if (BattleUtils::IsEnemy(unit) && box != Core::DropType::NON) {
            unit.PlaySE(Core::SeType::BattleDropItem);
            unit.OnCreateItemDrop(box);
        }
        unit.Self->SetActive(false);

        if (!BattleUtils::IsSupportArmy(unit)) return;
        // A helper leaves at once: otherwise the battle would wait for it, and the next skill or wave would
        // bring it back.
        unit.SupStatus = SuppStatus::SuppOut;
        unit.PlayView->CharaList->DelSupAliveArmie(unit);
        unit.ResetSupportChara();
    }

    bool m_isOver = false;
    Engine::RoutineHandle m_fade;
};

} // namespace

std::map<ActionState, Engine::Ptr<State<ArmyController>>> CreateArmyStates() {
    return {
        {ActionState::Appear, Engine::MakePtr<ArmyAppearState>()},
        {ActionState::Idle, Engine::MakePtr<IdleState<ArmyController>>()},
        {ActionState::Attack, Engine::MakePtr<ArmyAttackState>()},
        {ActionState::Move, Engine::MakePtr<MoveState<ArmyController>>()},
        {ActionState::Skill, Engine::MakePtr<SkillState<ArmyController>>()},
        {ActionState::SPSkill, Engine::MakePtr<ArmySPSkillState>()},
        {ActionState::EXSkill, Engine::MakePtr<ArmyExSkillState>()},
        {ActionState::MoveWave, Engine::MakePtr<ArmyMoveWaveState>()},
        {ActionState::Dead, Engine::MakePtr<ArmyDeadState>()},
    };
}

} // namespace Gui::Battle
