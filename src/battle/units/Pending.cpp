// The least that links, until each class has its own file.
#include "battle/units/ArmyController.h"
#include "battle/units/BattleCharaActionManager.h"
#include "battle/units/BattleScreen.h"
#include "battle/units/CharacterAnimState.h"
#include "battle/units/CharacterAnimator.h"
#include "battle/units/CharacterLoadUtils.h"
#include "battle/units/EffectStorage.h"
#include "battle/units/EnemyController.h"
#include "battle/units/MoveUtils.h"
#include "battle/units/SkillCommands.h"
#include "engine/figure/Figure.h"
#include "engine/stage/SceneObject.h"

namespace Gui::Battle {

CharacterBaseParam::~CharacterBaseParam() = default;
BattleScreen& CharacterBaseParam::Screen() const {
    return BattleScreen::Current();
}
Engine::RoutineHandle CharacterBaseParam::StartRoutine(Engine::Routine) {
    return {};
}
Engine::Vector3 CharacterBaseParam::Position() const {
    return Self->WorldPosition();
}
void CharacterBaseParam::SetPosition(Engine::Vector3 p) {
    Self->SetWorldPosition({p.X, p.Y, p.Y * 0.5f});
}
Engine::Vector3 CharacterBaseParam::WorldCenterPos() const {
    return Position() + LocalCenterPos();
}
Engine::Vector3 CharacterBaseParam::Scale() const {
    return Self->LocalScale();
}
void CharacterBaseParam::SetScale(Engine::Vector3 scale) {
    Self->SetLocalScale(scale);
}

void CharacterBaseEffect::PlaySE(Core::SeType type) const {
    Screen().PlaySe(type);
}
void CharacterBaseEffect::AttackSoundByAttr(const std::string&) const {}
void CharacterBaseEffect::OnSkillCameraShakeStart(bool, bool) {}
void CharacterBaseEffect::OnSkillCameraGlow(bool) const {}
void CharacterBaseEffect::OnCheckLastEnemyDeath() {}
void CharacterBaseEffect::PlayParticleEffectOnce(const std::string&, BattleEffectType, float) {}
void CharacterBaseEffect::PlayMoveEffectLoop(const std::string&, SupportMoveType) {}
void CharacterBaseEffect::StopParticleEffectLoop() {}
void CharacterBaseEffect::BattleUpdateEfSpeed() {}
void CharacterBaseEffect::PlayParticleMove(const std::string&, CharacterBase&) {}

bool CharacterBase::ArmySkilling = false;
bool CharacterBase::HasExOrAwakeningSkill() const {
    return ExSkillMaster() || AwakeningSkillMaster();
}
bool CharacterBase::CanPlayExSkillEffect() const {
    return HasExOrAwakeningSkill();
}
void CharacterBase::InitWaveResetParam() {
    Moving = Attacking = false;
}
bool CharacterBase::CheckAction() const {
    return CanAction;
}
bool CharacterBase::IsAlive() const {
    return ActionState != ::Gui::Battle::ActionState::Dead;
}
bool CharacterBase::CheckExcepActonStop() const {
    return false;
}
bool CharacterBase::CheckExcepSkillStop() const {
    return false;
}
bool CharacterBase::CheckExcepPoisonAction() {
    return false;
}
bool CharacterBase::CheckExcepBurnAction() {
    return false;
}
void CharacterBase::InactivePoisonAndBurn() {
    Poisoning = Burning = false;
}
void CharacterBase::SetCharaPinchStatus() {}
void CharacterBase::AttackDamageIn(CharacterBase&, int32_t, bool, bool) {}
void CharacterBase::EffectDamageIn(CharacterBase&, Core::SkillStatusType, int32_t) {}
void CharacterBase::Absorption(int32_t) {}
void CharacterBase::ReturnHP(int32_t) {}
void CharacterBase::UpdateSkillGauge() {}
void CharacterBase::PlayDamageColor() {}
void CharacterBase::SetModelShadow(bool) {}
void CharacterBase::PlayVoice(Core::CharacterVoiceType) const {}
void CharacterBase::SetCharaDeathBeforeAnima() {}
void CharacterBase::SetCharaDeathAfterAnima() {}
void CharacterBase::OnCreateItemDrop(Core::DropType) {}
void CharacterBase::InitCharacterBase(Engine::SceneObject& self, Engine::SceneObject& model) {
    Self = self;
    Model = model;
}

ArmyController::ArmyController(Engine::SceneObject& self, Engine::SceneObject& model) {
    InitCharacterBase(self, model);
}
void ArmyController::Initialize(BattlePlayView&, BattleUnitType unitType, CharaModelType modelType) {
    UnitType = unitType;
    ModelType = modelType;
}
void ArmyController::SetMainArmyParameter(const BattleUserCharacterModel&) {}
void ArmyController::SetSupArmyParameter(const BattleUserCharacterModel&, int32_t) {}
void ArmyController::SetEnemyArmyParameter(const Engine::Ptr<CoreManager::Enemy::EnemyCharacterModel>&,
                                           int32_t) {}
void ArmyController::SetPVPEnemyParameter(const BattleUserCharacterModel&, int32_t) {}
void ArmyController::SetStartPosition(int32_t) {}
void ArmyController::UpdateProcess() {}
void ArmyController::SetActionState(::Gui::Battle::ActionState) {}
void ArmyController::StopAllState() {}
CharacterBase::ExSkillMain ArmyController::ExSkillMaster() const {
    return {};
}
CharacterBase::ExSkillRows ArmyController::ExSkillAbilities() const {
    return {};
}
CharacterBase::AwakeningSkillMain ArmyController::AwakeningSkillMaster() const {
    return {};
}
CharacterBase::AwakeningSkillRows ArmyController::AwakeningSkillAbilities() const {
    return {};
}
void ArmyController::ExecExSkill(bool) {}
void ArmyController::OnArmySkillStart() {}
bool ArmyController::OnArmySpSKillAutoStart() {
    return false;
}
void ArmyController::ResetSupportChara() {}

EnemyController::EnemyController(Engine::SceneObject& self, Engine::SceneObject& model) {
    InitCharacterBase(self, model);
}
void EnemyController::Initialize(BattlePlayView&, BattleUnitType unitType, CharaModelType modelType) {
    UnitType = unitType;
    ModelType = modelType;
}
void EnemyController::SetEnemyParameter(const Engine::Ptr<CoreManager::Enemy::EnemyCharacterModel>&,
                                        int32_t) {}
void EnemyController::SetStartPosition(int32_t) {}
void EnemyController::UpdateProcess() {}
void EnemyController::SetActionState(::Gui::Battle::ActionState) {}
void EnemyController::StopAllState() {}
CharacterBase::ExSkillMain EnemyController::ExSkillMaster() const {
    return {};
}
CharacterBase::ExSkillRows EnemyController::ExSkillAbilities() const {
    return {};
}
CharacterBase::AwakeningSkillMain EnemyController::AwakeningSkillMaster() const {
    return {};
}
CharacterBase::AwakeningSkillRows EnemyController::AwakeningSkillAbilities() const {
    return {};
}
void EnemyController::ExecExSkill(bool) {}

void BattleCharaActionManager::ActionUpdate() {}

void SkillCommands::InitCommandMemberInfo() {
    ResetSkillCombo();
}
void SkillCommands::SkillOnclickCheck(int32_t) {}
bool SkillCommands::ArmySkillStartPlaying(int32_t) {
    return false;
}
void SkillCommands::ArmySkillStartCombo(int32_t) {}
void SkillCommands::SkillUiPopupReset(int32_t) {}
void SkillCommands::SetMainArmyGraySkillBarUI(int32_t, bool) {}
void SkillCommands::SetComboUi(const CharacterBase&, bool) {}

Engine::Ref<ParticleEffect> EffectStorage::GetEffect(const std::string&, bool) {
    return {};
}
void EffectStorage::SetEffectBackList(const std::string&, Engine::Ref<ParticleEffect>) {}
void EffectStorage::ClearStorage() {}
Engine::Ref<ParticleEffect> EffectStorage::PlayEffect(const std::string&, const std::string&,
                                                      Engine::Ref<Engine::SceneObject>, Engine::Vector3) {
    return {};
}
void EffectStorage::StopEffect(const std::string&, Engine::Ref<ParticleEffect>) {}

} // namespace Gui::Battle
