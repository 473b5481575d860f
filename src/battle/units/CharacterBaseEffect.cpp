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

Engine::Routine Shake(float power, float duration, float hold) {
    BattleScreen::Current().ActiveShake(true, power, duration);
    co_await Engine::Seconds(hold);
    BattleScreen::Current().ActiveShake(false, 0.1f, -1);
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
    const auto found = s_sounds.find(weapon);
    if (found != s_sounds.end()) PlaySE(found->second);
}

// Only one shake at a time; a new one replaces the last.
void CharacterBaseEffect::OnSkillCameraShakeStart(bool isStrong, bool isSkill) {
    if (!(isStrong || isSkill) || !Screen().ShowsEffects()) return;
    static Engine::RoutineHandle s_cameraRoutine;
    s_cameraRoutine.Stop();
    s_cameraRoutine = PlayView->StartRoutine(isSkill ? Shake(0.2f, 2, 0.8f) : Shake(0.15f, 0.3f, 0.2f));
}

void CharacterBaseEffect::OnSkillCameraGlow(bool isOn) const {
    Screen().ActiveGlow(isOn, 0.15f);
}

void CharacterBaseEffect::OnCheckLastEnemyDeath() {
    if (!PlayView->WaveCtr->IsWon() || !Screen().ShowsEffects()) return;
    OnSkillCameraShakeStart(true, false);

    const float speed = std::max(static_cast<float>(PlayView->GameSpeed), 1.0f);
    const float zoomInTime = 0.4f / speed;
    const auto turnTime = [this](float scale, float seconds) {
        return Engine::Tweens::To(PlayView, Engine::Clock::TimeScale, Engine::Clock::SetTimeScale, scale,
                                  seconds);
    };
    // The enemy's fall plays twice as fast as everything else. `self` may be gone before the camera is back.
    constexpr float Before = 0.3f, FallSpeed = 2;
    const float fallTime = (Animator->GetLength("dead_f") - Before) / FallSpeed;
    const Engine::Ref<CharacterBaseEffect> self = this;
    Engine::Sequence sequence(PlayView);
    sequence.AppendInterval(Before);
    sequence.Append(turnTime(speed * 0.3f, zoomInTime).OnStart([self, zoomInTime] {
        if (self) self->Animator->SetAnimaScale(FallSpeed);
        BattleScreen& screen = BattleScreen::Current();
        screen.ResetZoom(0.25f);
        screen.SetZoom(-CameraWinSize, zoomInTime);
        if (self && self->Self) screen.Transition(self->Position(), zoomInTime);
    }));
    sequence.AppendInterval(std::max(fallTime - zoomInTime, 0.0f)); // the rest of the fall
    sequence.Append(turnTime(1, 0.5f / speed).OnComplete([self] {
        if (self) self->Animator->ResumeAnimation();
        BattleScreen& screen = BattleScreen::Current();
        screen.ResetZoom(0.25f);
        screen.ResetTransition(0.25f);
    }));
}

void CharacterBaseEffect::PlayParticleEffectOnce(const std::string& effectName, BattleEffectType type,
                                                 float seconds, const std::string& part) {
    if (Screen().ShowsEffects()) StartRoutine(PlayParticleEffect(effectName, type, seconds, part));
}

Engine::Routine CharacterBaseEffect::PlayParticleEffect(std::string effectName, BattleEffectType type,
                                                        float seconds, std::string part) {
    const bool isArmy = UnitType == BattleUnitType::Army;
    const bool isAside = !isArmy && type == BattleEffectType::Damage;
    const float aside = -std::min(CharaRendererIdeaY * 0.2f, 1.0f); // where the attack hits the body
    Engine::Vector3 place =
        Model ? Model->LocalPosition() : Engine::Vector3(); // it may have leapt at a target
    if (isAside) place.X += aside;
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
    const bool looksRight = UnitType == BattleUnitType::Army &&
                            !(ModelType == CharaModelType::ArmySupp && support == SupportMoveType::SuportOut);
    mCharaMoveEf = ShowEffect(effectName, {looksRight ? -0.3f : 0.3f, 0.2f});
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
    const int32_t speed = static_cast<int32_t>(Engine::Clock::TimeScale());
    if (mCharaMoveEf && speed != 0 && m_isFastEffect != (speed == 2)) ChangeMoveSpeedEf();
}

void CharacterBaseEffect::ChangeMoveSpeedEf() {
    m_isFastEffect = static_cast<int32_t>(Engine::Clock::TimeScale()) == 2;
    const Engine::SceneObject& effect = mCharaMoveEf->Host();
    if (const auto fast = effect.Find("Fast")) fast->SetActive(m_isFastEffect);
    if (const auto normal = effect.Find("Normal")) normal->SetActive(!m_isFastEffect);
}

void CharacterBaseEffect::PlayParticleMove(const std::string& effectName, CharacterBase& attacked) {
    if (Screen().ShowsEffects()) StartRoutine(PlayParticleMoveTo(effectName, attacked));
}

Engine::Routine CharacterBaseEffect::PlayParticleMoveTo(std::string effectName, CharacterRef attacked) {
    constexpr float UnitsPerSecond = 20;
    const bool isAtArmy = attacked->UnitType == BattleUnitType::Army;
    const Engine::Vector3 offset{isAtArmy ? -1.0f : 1.0f, attacked->IsBigBoss() ? 0.5f : 0.2f};
    const Engine::Ref<ParticleEffect> effect = ShowEffect(effectName, offset);
    if (!effect) co_return;
    effect->Host().SetLocalScale(0.7f);
    effect->ChangeEffectSort("Default", ModelSort + 1);

    const Engine::Vector3 aim = isAtArmy                ? Engine::Vector3(1, 1)
                                : attacked->IsBigBoss() ? Engine::Vector3(0, 2)
                                                        : Engine::Vector3(-1, 1);
    const Engine::Vector2 target = attacked->WorldButtomPos() + aim;
    const float seconds =
        (target - Engine::Vector2(effect->Host().WorldPosition())).Length() / UnitsPerSecond;
    StartRoutine(MoveUtils::EffectMoveAwayByTime(effect->Host(), target, seconds));
    co_await Engine::Seconds(0.5f);
    PlayView->EffectCtr->StopEffect(effectName, effect);
}

} // namespace Gui::Battle
