#include "battle/units/EnemyController.h"

#include "battle/flow/BattlePlayView.h"
#include "battle/rules/ArmySkillGauge.h"
#include "battle/rules/BattleCharacterParam.h"
#include "battle/rules/DamageUtils.h"
#include "battle/rules/EXSkillController.h"
#include "battle/rules/SPSkillController.h"
#include "battle/rules/SkillController.h"
#include "battle/units/BattleScreen.h"
#include "battle/units/CharacterLoadUtils.h"
#include "battle/units/EnemyStates.h"
#include "features/enemy/records/EnemyCharacterModel.h"

namespace Gui::Battle {

EnemyController::EnemyController(Engine::SceneObject& self, Engine::SceneObject& model) {
    InitCharacterBase(self, model);
}

void EnemyController::Initialize(BattlePlayView& view, BattleUnitType unitType, CharaModelType modelType) {
    PlayView = view;
    UnitType = unitType;
    ModelType = modelType;
    EnemySkillCtr = Engine::MakePtr<EnemySkillController>();
    EnemyEXSkillCtr = Engine::MakePtr<EXSkillController>();
    States = CreateEnemyStates();
    SetActionState(::Gui::Battle::ActionState::Idle);
}

void EnemyController::SetEnemyParameter(const Engine::Ptr<CoreManager::Enemy::EnemyCharacterModel>& enemy,
                                        int32_t index) {
    posIndex = index;
    BossType = enemy->EnemyBossType;
    CharaParam = Engine::MakePtr<BattleCharacterParam>(enemy, *this);
    EnemySPSkillCtr = Engine::MakePtr<EnemySPSkillController>(*this);
    // Large bosses are drawn facing left.
    Model->SetLocalRotation({0, IsBigBoss() ? 0.0f : 180.0f, 0});
    ShowHud();
}

void EnemyController::SetStartPosition(int32_t distanceType) {
    if (IsBigBoss()) {
        InitPos = CharacterLoadUtils::GetBossSetPosition(BossType);
        SetScale(CharacterLoadUtils::GetBossScale(CharaParam->BaseParameters.baseId));
    } else {
        InitPos = CharacterLoadUtils::GetEnemySetPosition(distanceType, *CharaParam);
    }
    SetPosition(InitPos);
}

void EnemyController::UpdateProcess() {
    if (!m_canUpdate) return;
    stateMachine.Update();
    if (!CheckAction() || ArmySkilling || CheckExcepActonStop() || CheckExcepSkillStop()) return;
    UpdateSkillGauge();
    EnemySPSkillCtr->Update();
}

void EnemyController::SetActionState(::Gui::Battle::ActionState state) {
    const auto found = States.find(state);
    if (found != States.end()) stateMachine.ChangeState(found->second);
}

void EnemyController::StopAllState() {
    for (const auto& [name, state] : States) state->Stop(*this);
    SetCanUpdate(false);
}

SkillController& EnemyController::Skill() const {
    return *EnemySkillCtr;
}

CharacterBase::ExSkillMain EnemyController::ExSkillMaster() const {
    return CharaParam->BattleParameters.EnemyMainModel->ExSkillMainMaster;
}

CharacterBase::ExSkillRows EnemyController::ExSkillAbilities() const {
    return CharaParam->BattleParameters.EnemyMainModel->ExSkillAbilityMasters;
}

CharacterBase::AwakeningSkillMain EnemyController::AwakeningSkillMaster() const {
    return CharaParam->BattleParameters.EnemyMainModel->AwakeningSkillMainMaster;
}

CharacterBase::AwakeningSkillRows EnemyController::AwakeningSkillAbilities() const {
    return CharaParam->BattleParameters.EnemyMainModel->AwakeningSkillAbilityMasters;
}

void EnemyController::ExecExSkill(bool isPreExec) {
    if (!HasExOrAwakeningSkill()) return;
    const auto end = [this] {
        DamageUtils::CheckAllAbilityDead(AbilityTargets);
        Attacking = false;
    };
    EnemyEXSkillCtr->Execute(*this, end, isPreExec);
}

} // namespace Gui::Battle
