#include "battle/hud/BattleHudScreen.h"

#include "battle/flow/BattleCharacterList.h"
#include "battle/flow/BattlePlayView.h"
#include "battle/hud/BattleCameraController.h"
#include "battle/hud/BattleCharacterHUD.h"
#include "battle/hud/BattleVoiceManager.h"
#include "battle/hud/CommandSelecter.h"
#include "battle/hud/ExcepEffectController.h"
#include "battle/rules/BattleCharacterParam.h"
#include "battle/units/BattleUtils.h"
#include "battle/units/CharacterBase.h"
#include "engine/draw/Image.h"
#include "framework/sound/SoundManager.h"
#include "ui/animation/AnimatorEventReceiver.h"

namespace Gui::Battle {

namespace {

// Does nothing if the unit has no display.
template <class Act> void WithHud(const CharacterBase& unit, Act act) {
    if (unit.CharaHud) act(*unit.CharaHud);
}

} // namespace

// Banners and cut-ins

void BattleHudScreen::Play(BattleUIController::Animation animation, std::function<void()> seen) {
    animation->Host().SetActive(true);
    animation->GetAnimator().Play("Play");
    animation->AddExitEvent("Play", /*isOneShot=*/true, m_ui, std::move(seen));
}

void BattleHudScreen::PlayBanner(BattleBanner banner, std::function<void()> seen) {
    const BattleUIController::Animation inEnumOrder[] = {m_ui.StartAnim, m_ui.WaveAnim, m_ui.NextAnim};
    Play(inEnumOrder[static_cast<size_t>(banner)], std::move(seen));
}

void BattleHudScreen::SetNextBannerSpeed(float speed) {
    m_ui.NextAnim->GetAnimator().SetSpeed(speed);
}

void BattleHudScreen::PlayBossCutin(int32_t assetName, std::function<void()> seen) {
    m_ui.BattleCommand->SetBossCutinCharacter(assetName);
    Play(m_ui.BossAnim, std::move(seen));
}

void BattleHudScreen::PlayEndAnimation(BattleEnd end, std::function<void()> seen) {
    constexpr const char* NamesInEnumOrder[] = {"Win", "Lose", "Time", "Retire"};
    for (const auto& announced : {m_ui.StartAnim, m_ui.WaveAnim, m_ui.BossAnim})
        announced->Host().SetActive(false);
    Play(m_ui.LoadEndAnim(NamesInEnumOrder[static_cast<size_t>(end)]), std::move(seen));
}

void BattleHudScreen::PlayArmySkillCutin(CharacterBase& unit, std::function<void()> seen) {
    m_ui.BattleCommand->SetSkillCutinCharacter(unit.CharaParam->BattleParameters.assetName);
    Play(m_ui.ArmySkillAnim, std::move(seen));
}

void BattleHudScreen::PlayBossSkillCutin(CharacterBase& unit, std::function<void()> seen) {
    m_ui.BattleCommand->SetBossSkillCutinCharacter(unit.CharaParam->BattleParameters.assetName);
    Play(m_ui.BossSkillAnim, std::move(seen));
}

// Display over a unit

void BattleHudScreen::InitCharacterHUD(CharacterBase& unit, int32_t index) {
    const auto canvas = unit.Self->Find(BattleCharacterConst::CharaParamCanvasKey);
    unit.CharaHud = canvas ? canvas->GetComponent<BattleCharacterHUD>() : nullptr;
    WithHud(unit, [&](BattleCharacterHUD& hud) { hud.InitCharacterHUD(m_view, unit, index); });
}
void BattleHudScreen::InitCharaHUDPosition(CharacterBase& unit) {
    WithHud(unit, [&](BattleCharacterHUD& hud) { hud.InitCharaHUDPosition(unit); });
}
void BattleHudScreen::SetCharacterHUD(CharacterBase& unit) {
    WithHud(unit, [&](BattleCharacterHUD& hud) { hud.SetCharacterHUD(unit); });
}
void BattleHudScreen::SetHpGauge(CharacterBase& unit, int32_t hp) {
    WithHud(unit, [&](BattleCharacterHUD& hud) { hud.HpGauge->SetHpGauge(hp); });
}
void BattleHudScreen::UpdateHpGauge(CharacterBase& unit, int32_t hp) {
    WithHud(unit, [&](BattleCharacterHUD& hud) { hud.HpGauge->UpdateHpGauge(hp); });
}
void BattleHudScreen::SetSkillGauge(CharacterBase& unit, float fill) {
    if (BattleUtils::IsArmy(unit))
        m_ui.BattleCommand->SkillGuageMainAmount.at(static_cast<size_t>(unit.posIndex))->SetFill(fill);
    else
        WithHud(unit, [&](BattleCharacterHUD& hud) { hud.SetSkillGauge(fill); });
}
void BattleHudScreen::DisplayDamage(CharacterBase& unit, int32_t damage, AttackAttr attribute) {
    WithHud(unit, [&](BattleCharacterHUD& hud) { hud.DamageShow->Show(damage, unit, attribute); });
}
void BattleHudScreen::ClearDisplayDamage(CharacterBase& unit) {
    WithHud(unit, [](BattleCharacterHUD& hud) { hud.DamageShow->ClearDisplayDamage(); });
}
void BattleHudScreen::UpdateRecoveryValue(CharacterBase& unit, int32_t value) {
    WithHud(unit, [&](BattleCharacterHUD& hud) { hud.Recovery->UpdateRecoveryValue(value); });
}
void BattleHudScreen::ClearDisplayNumber(CharacterBase& unit) {
    WithHud(unit, [](BattleCharacterHUD& hud) { hud.Recovery->ClearDisplayNumber(); });
}
void BattleHudScreen::DisplayAttackMiss(CharacterBase& unit) {
    WithHud(unit, [](BattleCharacterHUD& hud) { hud.MissDamageDisplay->DisplayAttackMiss(); });
}
void BattleHudScreen::CriticalPlay(CharacterBase& unit) {
    WithHud(unit, [](BattleCharacterHUD& hud) { hud.CriticalParent->Play(); });
}
void BattleHudScreen::BarrierProtectPlay(CharacterBase& unit) {
    WithHud(unit, [](BattleCharacterHUD& hud) { hud.BarrierProtectParent->Play(); });
}
void BattleHudScreen::PVPEnemySkillRootHiden(CharacterBase& unit) {
    WithHud(unit, [](BattleCharacterHUD& hud) { hud.PVPEnemySkillRootHiden(); });
}
void BattleHudScreen::SetHudSorting(CharacterBase& unit, int32_t order) {
    WithHud(unit, [&](BattleCharacterHUD& hud) { hud.SetSorting(order); });
}

void BattleHudScreen::InitSupportTimeBar(CharacterBase& unit, const std::string& playerName) {
    WithHud(unit, [&](BattleCharacterHUD& hud) { hud.SupportChara->InitSupportTimeBar(playerName); });
}
void BattleHudScreen::HidenSupportName(CharacterBase& unit) {
    WithHud(unit, [](BattleCharacterHUD& hud) { hud.SupportChara->HidenSupportName(); });
}
void BattleHudScreen::UpdateSupportTime(CharacterBase& unit, float part) {
    WithHud(unit, [&](BattleCharacterHUD& hud) { hud.SupportChara->UpdateSupportTime(part); });
}
void BattleHudScreen::TimeDownHideAnimation(CharacterBase& unit) {
    WithHud(unit, [](BattleCharacterHUD& hud) { hud.SupportChara->TimeDownHideAnimation(); });
}

// Status effects

void BattleHudScreen::StartExcpEffect(CharacterBase& unit, const std::string& effect, const std::string& icon,
                                      Engine::Vector3 offset) {
    if (const auto controller = ExcepEffectController::GetOrCreate(m_view, unit))
        controller->StartExcpEffect(effect, icon, offset);
}
void BattleHudScreen::StopExcdepEffectAndUI(CharacterBase& unit, const std::string& effect,
                                            const std::string& icon) {
    if (const auto controller = ExcepEffectController::Find(unit))
        controller->StopExcdepEffectAndUI(effect, icon);
}
void BattleHudScreen::UpdateExcepEffectSorting(CharacterBase& unit) {
    if (const auto controller = ExcepEffectController::Find(unit)) controller->UpdateExcepEffectSorting();
}

// Cards

void BattleHudScreen::InitCommandMemberInfo() {
    m_ui.BattleCommand->InitCommandMemberInfo();
}
void BattleHudScreen::SetArmySkillUIName(int32_t slot, const std::string& name, BattleSkillType type) {
    m_ui.BattleCommand->SetArmySkillUIName(slot, name, type);
}
void BattleHudScreen::SetArmySkillFireOpen(int32_t slot, bool isReady) {
    m_ui.BattleCommand->SetArmySkillFireOpen(slot, isReady);
}
void BattleHudScreen::SetMainArmyGraySkillBarUI(int32_t slot, bool isGrey) {
    m_ui.BattleCommand->SetMainArmyGraySkillBarUI(slot, isGrey);
}
void BattleHudScreen::SetMainArmyDeathUI(int32_t slot, bool isDead) {
    m_ui.BattleCommand->SetMainArmyDeathUI(slot, isDead);
}
void BattleHudScreen::SetSkillMaskShow(bool isShown) {
    m_ui.BattleCommand->SetSkillMaskShow(isShown);
}

// Camera

void BattleHudScreen::ActiveShake(bool isOn, float power, float seconds) {
    m_view.CameraController->ActiveShake(isOn, power, seconds);
}
void BattleHudScreen::ActiveGlow(bool isOn, float seconds) {
    m_view.CameraController->ActiveGlow(isOn, seconds);
}
void BattleHudScreen::SetZoom(float force, float seconds) {
    m_view.CameraController->SetZoom(force, seconds);
}
void BattleHudScreen::ResetZoom(float seconds) {
    m_view.CameraController->ResetZoom(seconds);
}
void BattleHudScreen::ZoomForSkill() {
    m_view.CameraController->ZoomForSkill();
}
void BattleHudScreen::Transition(Engine::Vector3 target, float seconds) {
    const Engine::Vector3 placeInView = m_view.Host().WorldTransform().Inverse().Apply(target);
    m_view.CameraController->Transition(placeInView, seconds);
}
void BattleHudScreen::ResetTransition(float seconds) {
    m_view.CameraController->ResetTransition(seconds);
}

// Sounds and voices

void BattleHudScreen::PlaySe(Core::SeType type, bool isLooping) {
    Core::Sound::SoundManager::Instance()->PlaySe(type, isLooping);
}
void BattleHudScreen::StopSe(Core::SeType type) {
    Core::Sound::SoundManager::Instance()->StopSe(type);
}
void BattleHudScreen::PlayBgm(Core::BgmType type) {
    Core::Sound::SoundManager::Instance()->PlayBgm(type);
}
void BattleHudScreen::StopBgm() {
    Core::Sound::SoundManager::Instance()->StopBgm();
}
void BattleHudScreen::PlayVoice(int32_t assetName, Core::CharacterVoiceType type) {
    if (m_view.VoiceManager) m_view.VoiceManager->Play(assetName, type);
}
void BattleHudScreen::PlaySkillVoice(int32_t assetName) {
    if (m_view.VoiceManager) m_view.VoiceManager->PlaySkill(assetName);
}
void BattleHudScreen::PlayStartVoice() {
    if (m_view.VoiceManager) m_view.VoiceManager->PlayStartVoice();
}
void BattleHudScreen::PlayBossWaveVoice() {
    if (m_view.VoiceManager) m_view.VoiceManager->PlayBossWaveVoice(m_view.CharaList->GetMainAliveArmies());
}
void BattleHudScreen::PlayWinVoice() {
    if (m_view.VoiceManager) m_view.VoiceManager->PlayWinVoice(m_view.CharaList->GetMainAliveArmies());
}

} // namespace Gui::Battle
