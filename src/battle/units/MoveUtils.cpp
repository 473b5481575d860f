#include "battle/units/MoveUtils.h"

#include "battle/flow/BattlePlayView.h"
#include "battle/rules/BattleCharacterParam.h"
#include "battle/units/CharacterAnimState.h"
#include "battle/units/CharacterAnimator.h"
#include "battle/units/CharacterBase.h"
#include "engine/time/Clock.h"

#include <algorithm>
#include <cmath>

namespace Gui::Battle {

namespace {

constexpr float CharaMoveSpeed = 3;         // units per second
constexpr float WaveLowMoveDistance = 0.5f; // from here on, the steps slow down
constexpr float SlowSteps = 0.5f, SlowestSteps = 0.01f, SlowdownPerFrame = 0.03f;

bool IsWalkBattleAnim(const CharacterBase& unit) {
    return unit.Animator->CurrentAnimationName() == "walk_battle";
}

// The battle may end while the unit is walking; its dust then stops.
void UpdateParticleEffect(CharacterBase& unit) {
    const std::string& animation = unit.Animator->CurrentAnimationName();
    if (animation == "win" || animation == "lose") unit.StopParticleEffectLoop();
}

void StartWalking(CharacterBase& unit, SupportMoveType support) {
    unit.AnimationState->PlayState("walk_battle");
    unit.PlayMoveEffectLoop(unit.MoveEffect, support);
}

float DistanceTo(const CharacterBase& unit, const CharacterBase& target) {
    return std::abs(unit.Position().X - target.Position().X);
}

} // namespace

Engine::Vector2 MoveUtils::MoveLerp(Engine::Vector2 start, Engine::Vector2 target, float seconds,
                                    float elapsed) {
    const float part = seconds > 0 ? std::clamp(elapsed / seconds, 0.0f, 1.0f) : 1;
    return start + (target - start) * part;
}

// Ends within attack range of the target's initial position, even if it is interrupted.
Engine::Routine MoveUtils::MoveToTargeBySpeed(CharacterBase& unit) {
    if (!unit.MoveTarget) co_return;
    const Engine::Vector2 start = unit.Position();
    const float reach = unit.CharaParam->disValue();
    const float forwards = unit.UnitType == BattleUnitType::Army ? 1 : -1;
    float distance = DistanceTo(unit, *unit.MoveTarget);
    const float seconds = distance / CharaMoveSpeed;
    const Engine::Vector2 besideTarget{start.X + forwards * distance, start.Y};
    const Engine::Vector2 withinReach{besideTarget.X - forwards * reach, start.Y};

    unit.WalkDestination = withinReach;
    StartWalking(unit, SupportMoveType::None);
    float animationSpeed = 1;
    unit.Animator->SetAnimaScale(animationSpeed);
    bool isStopping = false;
    for (float elapsed = 0; elapsed < seconds && distance > reach && unit.WalkDestination;
         elapsed += Engine::Clock::GameStep()) {
        UpdateParticleEffect(unit);
        if (IsWalkBattleAnim(unit)) { // it stands still during any other animation
            const bool hasTarget = unit.MoveTarget && unit.MoveTarget->IsAlive();
            if (!hasTarget || !unit.Moving || CharacterBase::ArmySkilling) break;

            if (isStopping) {
                animationSpeed = std::max(animationSpeed - SlowdownPerFrame, SlowestSteps);
                unit.Animator->SetAnimaScale(animationSpeed);
            } else if (distance - reach <= WaveLowMoveDistance) {
                animationSpeed = SlowSteps;
                unit.Animator->SetAnimaScale(animationSpeed);
                isStopping = true;
            }
            unit.SetPosition(MoveLerp(start, besideTarget, seconds, elapsed));
            distance = DistanceTo(unit, *unit.MoveTarget);
        }
        co_await Engine::NextFrame();
    }

    // Usually, the unit's next state resets the speed.
    if (BattlePlayView::BattlePlayStatus == BattleState::Discontinue) unit.Animator->SetAnimaScale(1);
    unit.EndWalk();
    unit.StopParticleEffectLoop();
    if (IsWalkBattleAnim(unit)) unit.AnimationState->PlayState("idle_battle");
}

Engine::Routine MoveUtils::WaveInCharaMove(CharacterBase& unit, Engine::Vector3 target) {
    constexpr float WalkTime = 2;
    const Engine::Vector2 start = unit.Position();
    unit.WalkDestination = target;
    StartWalking(unit, SupportMoveType::None);
    unit.Animator->SetAnimaScale(1);
    for (float elapsed = 0; elapsed < WalkTime && !CharacterBase::ArmySkilling && unit.WalkDestination;
         elapsed += Engine::Clock::GameStep()) {
        UpdateParticleEffect(unit);
        if (IsWalkBattleAnim(unit)) unit.SetPosition(MoveLerp(start, target, WalkTime, elapsed));
        co_await Engine::NextFrame();
    }
    unit.EndWalk();
    unit.StopParticleEffectLoop();
    if (IsWalkBattleAnim(unit)) unit.AnimationState->PlayState("idle_battle");
}

Engine::Routine MoveUtils::WaveOutCharaMove(CharacterBase& unit, Engine::Vector2 target, float seconds) {
    const Engine::Vector2 start = unit.Position();
    StartWalking(unit, SupportMoveType::None);
    for (float elapsed = 0; elapsed < seconds; elapsed += Engine::Clock::GameStep()) {
        UpdateParticleEffect(unit);
        if (IsWalkBattleAnim(unit)) unit.SetPosition(MoveLerp(start, target, seconds, elapsed));
        co_await Engine::NextFrame();
    }
    unit.SetPosition(target);
    unit.StopParticleEffectLoop();
}

// Only death can stop a helper from leaving.
Engine::Routine MoveUtils::SupportMoveAwayByTime(CharacterBase& unit, Engine::Vector2 target, float seconds) {
    const Engine::Vector2 start = unit.Position();
    StartWalking(unit, SupportMoveType::SuportOut);
    unit.Animator->SetAnimaScale(1);
    for (float elapsed = 0; elapsed < seconds; elapsed += Engine::Clock::GameStep()) {
        if (unit.IsDead()) co_return;
        UpdateParticleEffect(unit);
        if (!IsWalkBattleAnim(unit)) unit.AnimationState->PlayState("walk_battle");
        unit.SetPosition(MoveLerp(start, target, seconds, elapsed));
        co_await Engine::NextFrame();
    }
    unit.SetPosition(target);
    unit.StopParticleEffectLoop();
}

Engine::Routine MoveUtils::EffectMoveAwayByTime(Engine::Ref<Engine::SceneObject> effect,
                                                Engine::Vector2 target, float seconds) {
    const Engine::Vector2 start = effect->WorldPosition();
    for (float elapsed = 0; elapsed < seconds && effect; elapsed += Engine::Clock::GameStep()) {
        effect->SetWorldPosition(MoveLerp(start, target, seconds, elapsed));
        co_await Engine::NextFrame();
    }
    if (effect) effect->SetWorldPosition(target);
}

void MoveUtils::SetMoveTargetDirection(CharacterBase& unit, SupportMoveType moveType) {
    if (unit.IsBigBoss()) return; // always looks left
    const bool turnsBack = moveType == SupportMoveType::SuportOut;
    if (!turnsBack && !unit.MoveTarget) return;
    const bool looksLeft = !turnsBack && unit.Position().X > unit.MoveTarget->Position().X;
    unit.Model->SetLocalRotation({0, looksLeft ? 180.0f : 0.0f, 0});
}

} // namespace Gui::Battle
