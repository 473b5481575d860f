// Bodies that are still to come.
#include "battle/hud/BattleCameraController.h"
#include "battle/hud/BattleCharacterHUD.h"
#include "battle/hud/BattleUIController.h"
#include "battle/hud/BattleVoiceManager.h"
#include "battle/hud/CommandSelecter.h"
#include "battle/hud/ParticleEffect.h"

namespace Gui::Battle {

class ArmyHPGauge {};
class DamageDisplay {};
class HitPopups {};
class RecoveryDisplay {};
class SupportTimeBar {};
class BattleHudScreen {};
struct BattleCameraStates {};

COMPONENT_TYPE(BattleUIBaseController, Engine::Component);
COMPONENT_TYPE(BattleUIController, BattleUIBaseController);
COMPONENT_TYPE(CommandSelecter, Engine::Component);
COMPONENT_TYPE(GameCameraSizeController, Engine::Component);
COMPONENT_TYPE(BattleCameraController, Engine::Component);
COMPONENT_TYPE(ParticleEffect, Engine::Component);
COMPONENT_TYPE(EffectTimer, Engine::Component);
COMPONENT_TYPE(BattleCharacterHUD, Engine::Component);

void BattleUIBaseController::InitUIBase(BattlePlayView&) {}
void BattleUIBaseController::InitSavedSettings() {}
void BattleUIBaseController::BattleEndResetSound() {}
void BattleUIBaseController::OnClickAuto() {}
void BattleUIBaseController::OnClickSpeed() {}
void BattleUIBaseController::OnClickSkip() {}
void BattleUIBaseController::OnClickSound() {}
void BattleUIBaseController::OnClickSetting() {}
void BattleUIBaseController::OnClickStoping() {}
void BattleUIBaseController::OnClickRetireOpen() {}
void BattleUIBaseController::RetireYesAction() {}
void BattleUIBaseController::RetireNoAction() {}

BattleUIController::BattleUIController() = default;
BattleUIController::~BattleUIController() = default;
void BattleUIController::BattleUIInit(BattlePlayView&) {}
void BattleUIController::InitPVPUi() {}
void BattleUIController::UpdateTimeUi() {}
void BattleUIController::SetWaveUi(int32_t, int32_t) {}
void BattleUIController::SetBoxUi() {}
void BattleUIController::SetComboUi(int32_t) {}
void BattleUIController::SetSupportUi(bool) {}
void BattleUIController::SetSkillUI(bool) {}
void BattleUIController::StopAllAction() {}
void BattleUIController::UpdatePlayerBattleUI(float, float) {}
void BattleUIController::AddWin(bool) {}
void BattleUIController::OnUpdate() {}
BattleUIController::Animation BattleUIController::LoadEndAnim(const std::string&) {
    return {};
}

void CommandSelecter::InitCommandSelecter(BattlePlayView&, Engine::SceneObject&) {}
void CommandSelecter::InitCommandMemberInfo() {}
void CommandSelecter::SetArmySkillFireOpen(int32_t, bool) {}
void CommandSelecter::SetArmySkillUIName(int32_t, const std::string&, BattleSkillType) {}
void CommandSelecter::SetMainArmyDeathUI(int32_t, bool) {}
void CommandSelecter::SetMainArmyGraySkillBarUI(int32_t, bool) {}
void CommandSelecter::SetSkillMaskShow(bool) {}
void CommandSelecter::SetSkillCutinCharacter(int32_t, const Callback& callBack) {
    if (callBack) callBack();
}
void CommandSelecter::SetBossCutinCharacter(int32_t, const Callback& callBack) {
    if (callBack) callBack();
}
void CommandSelecter::SetBossSkillCutinCharacter(int32_t, const Callback& callBack) {
    if (callBack) callBack();
}

void GameCameraSizeController::SetupCamera(float) {}
void GameCameraSizeController::OnStart() {}
BattleCameraController::BattleCameraController() = default;
BattleCameraController::~BattleCameraController() = default;
void BattleCameraController::ActiveGlow(bool, float) {}
void BattleCameraController::ActiveShake(bool, float, float) {}
void BattleCameraController::Transition(Engine::Vector3, float) {}
void BattleCameraController::SetZoom(float, float) {}
void BattleCameraController::ResetZoom(float) {}
void BattleCameraController::ZoomForSkill() {}
void BattleCameraController::OnStart() {}
void BattleCameraController::OnUpdate() {}

void ParticleEffect::CreateInit(Node) {}
void ParticleEffect::SetLocalRotation(float) {}
void ParticleEffect::PlayParticleEffect(const std::string&) {}
void ParticleEffect::PlayAnimaEffect(const std::string&) {}
void ParticleEffect::StopEffect() {}
void ParticleEffect::ResetStopEffect() {}
void ParticleEffect::ChangeEffectSort(const std::string&, int32_t) {}
void EffectTimer::OnStart() {}

BattleCharacterHUD::BattleCharacterHUD() = default;
BattleCharacterHUD::~BattleCharacterHUD() = default;
void BattleCharacterHUD::InitCharacterHUD(BattlePlayView&, CharacterBase&, int32_t) {}
void BattleCharacterHUD::InitCharaHUDPosition(CharacterBase&) {}
void BattleCharacterHUD::SetCharacterHUD(CharacterBase&) {}
void BattleCharacterHUD::SetSkillGauge(float) {}
void BattleCharacterHUD::PVPEnemySkillRootHiden() {}

BattleVoiceManager::BattleVoiceManager(const Characters&) {}
void BattleVoiceManager::Play(int32_t, Core::CharacterVoiceType) {}
void BattleVoiceManager::PlaySkill(int32_t) {}
void BattleVoiceManager::PlayStartVoice() {}
void BattleVoiceManager::PlayBossWaveVoice(const Characters&) {}
void BattleVoiceManager::PlayWinVoice(const Characters&) {}
void BattleVoiceManager::PlayAtRandom(const std::vector<int32_t>&, Core::CharacterVoiceType, size_t, float,
                                      float) {}
void BattleVoiceManager::StopAll() {}
int32_t BattleVoiceManager::PlayingCount() const {
    return 0;
}
void BattleVoiceManager::Dispose() {}

} // namespace Gui::Battle
