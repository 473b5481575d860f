#include "battle/units/CharacterBaseEffect.h"

#include "battle/flow/BattlePlayView.h"
#include "battle/flow/WaveController.h"
#include "battle/hud/ParticleEffect.h"
#include "battle/units/BattleScreen.h"
#include "battle/units/CharacterAnimator.h"
#include "battle/units/CharacterBase.h"
#include "battle/units/EffectStorage.h"
#include "battle/units/MoveUtils.h"
#include "engine/time/Clock.h"
#include "engine/time/Tween.h"
#include "framework/sound/SeType.h"

#include <algorithm>
#include <cmath>

namespace Gui::Battle {

namespace {

bool IsGameFast() {
    return static_cast<int32_t>(Engine::Clock::TimeScale()) == static_cast<int32_t>(BattleSpeedFactor::Fast);
}

struct CameraShake {
    float Power, Duration;
    float StopAfter; // may cut it short
};
constexpr CameraShake SkillShake{.Power = 0.2f, .Duration = 2, .StopAfter = 0.8f};
constexpr CameraShake StrongHitShake{.Power = 0.15f, .Duration = 0.3f, .StopAfter = 0.2f};

Engine::Routine Shake(CameraShake shake) {
    BattleScreen::Current().ActiveShake(/*isOn=*/true, shake.Power, shake.Duration);
    co_await Engine::Seconds(shake.StopAfter);
    BattleScreen::Current().ActiveShake(/*isOn=*/false, /*power=*/0.1f, /*seconds=*/-1);
}

} // namespace

void CharacterBaseEffect::PlaySE(Core::SeType type) const {
    Screen().PlaySe(type);
}

void CharacterBaseEffect::AttackSoundByAttr(const std::string& weapon) const {
    using Core::SeType;
    static const std::map<std::string, SeType> s_sounds = {
        {"hand", SeType::BattleAtkPunch},           {"lightsingle", SeType::BattleAtkPunch},
        {"lightdouble", SeType::BattleAtkPunch},    {"spear", SeType::BattleAtkSpear},
        {"magic", SeType::BattleAtkMagic},          {"magicfar", SeType::BattleAtkMagic},
        {"BattleAtkSlash", SeType::BattleAtkSlash}, {"BattleAtkBlow", SeType::BattleAtkBlow},
    };
    const auto found = s_sounds.find(weapon); // "heavy" has no sound
    if (found != s_sounds.end()) PlaySE(found->second);
}

// Only one shake at a time; a new one replaces the last.
void CharacterBaseEffect::OnSkillCameraShakeStart(bool isStrong, bool isSkill) {
    if (!(isStrong || isSkill) || !Screen().ShowsEffects()) return;
    static Engine::RoutineHandle s_cameraRoutine;
    s_cameraRoutine.Stop();
    s_cameraRoutine = PlayView->StartRoutine(Shake(isSkill ? SkillShake : StrongHitShake));
}

void CharacterBaseEffect::OnSkillCameraGlow(bool isOn) const {
    Screen().ActiveGlow(isOn, /*seconds=*/0.15f);
}

void CharacterBaseEffect::OnCheckLastEnemyDeath() {
    if (!PlayView->WaveCtr->IsWon() || !Screen().ShowsEffects()) return;
    OnSkillCameraShakeStart(/*isStrong=*/true, /*isSkill=*/false);

    constexpr float Delay = 0.3f, SlowMotion = 0.3f, CameraResetTime = 0.25f;
    constexpr float FallSpeed = 2; // the fall itself plays twice as fast as everything else
    const float speed = std::max(static_cast<float>(PlayView->GameSpeed), 1.0f);
    const float zoomInTime = 0.4f / speed, zoomOutTime = 0.5f / speed;
    const float fallTime = (Animator->GetLength("dead_f") - Delay) / FallSpeed;

    const Engine::Ref<CharacterBaseEffect> self = this; // may be gone before the camera is back
    const auto zoomIn = [self, zoomInTime] {
        if (self) self->Animator->SetAnimaScale(FallSpeed);
        BattleScreen& screen = BattleScreen::Current();
        screen.ResetZoom(CameraResetTime);
        screen.SetZoom(-CameraWinSize, zoomInTime);
        if (self && self->Self) screen.Transition(self->Position(), zoomInTime);
    };
    const auto zoomOut = [self] {
        if (self) self->Animator->ResumeAnimation();
        BattleScreen& screen = BattleScreen::Current();
        screen.ResetZoom(CameraResetTime);
        screen.ResetTransition(CameraResetTime);
    };
    const auto changeTimeScale = [this](float scale, float seconds) {
        return Engine::Tweens::To(PlayView, Engine::Clock::TimeScale, Engine::Clock::SetTimeScale, scale,
                                  seconds);
    };

    Engine::Sequence sequence(PlayView);
    sequence.AppendInterval(Delay);
    sequence.Append(changeTimeScale(speed * SlowMotion, zoomInTime).OnStart(zoomIn));
    sequence.AppendInterval(std::max(fallTime - zoomInTime, 0.0f)); // the rest of the fall
    sequence.Append(changeTimeScale(1, zoomOutTime).OnComplete(zoomOut));
}

void CharacterBaseEffect::PlayParticleEffectOnce(const std::string& effectName, BattleEffectType type,
                                                 float seconds, const std::string& part) {
    if (Screen().ShowsEffects()) StartRoutine(PlayParticleEffect(effectName, type, seconds, part));
}

Engine::Routine CharacterBaseEffect::PlayParticleEffect(std::string effectName, BattleEffectType type,
                                                        float seconds, std::string part) {
    // The figure may have leapt at a target.
    Engine::Vector3 place = Model ? Model->LocalPosition() : Engine::Vector3();
    // On an enemy, hits appear on the side of the army; how far from its middle depends on its size.
    const bool isHitOnEnemy = UnitType != BattleUnitType::Army && type == BattleEffectType::Damage;
    if (isHitOnEnemy) place.X -= std::min(CharaRendererIdeaY * 0.2f, 1.0f);

    const Engine::Ref<ParticleEffect> effect = ShowEffect(effectName, place, part);
    if (!effect) co_return;
    effect->ChangeEffectSort(type == BattleEffectType::Skill ? "Skill" : "Default", ModelSort + 1);
    co_await Engine::Seconds(seconds);
    PlayView->EffectCtr->StopEffect(effectName, effect);
}

// Shows an effect as a child of the unit, facing the same way. Null if there is no such effect or the unit
// isn't visible.
Engine::Ref<ParticleEffect> CharacterBaseEffect::ShowEffect(const std::string& effectName,
                                                            Engine::Vector3 place, const std::string& part) {
    if (!Model || !Model->IsActive()) return {};
    const Engine::Ref<ParticleEffect> effect = PlayView->EffectCtr->PlayEffect(effectName, part, Self, place);
    if (effect) effect->Host().SetLocalRotation({0, UnitType == BattleUnitType::Army ? 0.0f : 180.0f, 0});
    return effect;
}

void CharacterBaseEffect::PlayMoveEffectLoop(const std::string& effectName, SupportMoveType support) {
    if (!Screen().ShowsEffects()) return;
    StopParticleEffectLoop();
    const bool isLeavingHelper =
        ModelType == CharaModelType::ArmySupp && support == SupportMoveType::SuportOut;
    const bool looksRight = UnitType == BattleUnitType::Army && !isLeavingHelper;
    const Engine::Vector3 behindFeet(looksRight ? -0.3f : 0.3f, 0.2f);
    mCharaMoveEf = ShowEffect(effectName, behindFeet);
    if (!mCharaMoveEf) return;
    mCharaMoveEf->Host().SetLocalRotation({0, looksRight ? 0.0f : 180.0f, 0});
    mCharaMoveEf->ChangeEffectSort("Default", std::max(ModelSort - 1, 0));
    ChangeMoveSpeedEf();
}

void CharacterBaseEffect::StopParticleEffectLoop() {
    if (mCharaMoveEf) PlayView->EffectCtr->StopEffect(MoveEffect, mCharaMoveEf);
    mCharaMoveEf = {};
}

void CharacterBaseEffect::BattleUpdateEfSpeed() {
    const bool isPausedOrSlow = Engine::Clock::TimeScale() < 1;
    if (mCharaMoveEf && !isPausedOrSlow && m_isFastEffect != IsGameFast()) ChangeMoveSpeedEf();
}

void CharacterBaseEffect::ChangeMoveSpeedEf() {
    m_isFastEffect = IsGameFast();
    const Engine::SceneObject& effect = mCharaMoveEf->Host();
    if (const auto fast = effect.Find("Fast")) fast->SetActive(m_isFastEffect);
    if (const auto normal = effect.Find("Normal")) normal->SetActive(!m_isFastEffect);
}

void CharacterBaseEffect::PlayParticleMove(const std::string& effectName, CharacterBase& attacked) {
    if (Screen().ShowsEffects()) StartRoutine(PlayParticleMoveTo(effectName, attacked));
}

Engine::Routine CharacterBaseEffect::PlayParticleMoveTo(std::string effectName, CharacterRef attacked) {
    constexpr float UnitsPerSecond = 20, ShowTime = 0.5f;
    const bool isAtArmy = attacked->UnitType == BattleUnitType::Army;
    // In front of the attacker.
    const Engine::Vector3 start{isAtArmy ? -1.0f : 1.0f, attacked->IsBigBoss() ? 0.5f : 0.2f};
    const Engine::Ref<ParticleEffect> effect = ShowEffect(effectName, start);
    if (!effect) co_return;
    effect->Host().SetLocalScale(0.7f);
    effect->ChangeEffectSort("Default", ModelSort + 1);

    Engine::Vector3 aboveFeet(-1, 1);
    if (isAtArmy)
        aboveFeet = {1, 1};
    else if (attacked->IsBigBoss())
        aboveFeet = {0, 2};
    const Engine::Vector2 target = attacked->WorldButtomPos() + aboveFeet;
    const float seconds =
        (target - Engine::Vector2(effect->Host().WorldPosition())).Length() / UnitsPerSecond;
    StartRoutine(MoveUtils::EffectMoveAwayByTime(effect->Host(), target, seconds));
    co_await Engine::Seconds(ShowTime);
    PlayView->EffectCtr->StopEffect(effectName, effect);
}

} // namespace Gui::Battle
