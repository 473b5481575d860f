#include "battle/units/ArmyController.h"

#include "battle/flow/BattleCharacterList.h"
#include "battle/flow/BattlePlayView.h"
#include "battle/flow/WaveController.h"
#include "battle/rules/ArmySkillGauge.h"
#include "battle/rules/ArmySkillUtils.h"
#include "battle/rules/BattleCharacterParam.h"
#include "battle/rules/DamageUtils.h"
#include "battle/rules/EXSkillController.h"
#include "battle/rules/SPSkillController.h"
#include "battle/rules/SkillController.h"
#include "battle/units/ArmyStates.h"
#include "battle/units/BattleScreen.h"
#include "battle/units/BattleUtils.h"
#include "battle/units/CharacterLoadUtils.h"
#include "battle/units/MoveUtils.h"
#include "engine/time/Clock.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/enemy/records/EnemyCharacterModel.h"
#include "features/skill/records/BattleSpSkillMainModel.h"
#include "features/skill/records/SpecialSkillRows.h"
#include "framework/sound/SeType.h"

namespace Gui::Battle {

ArmyController::ArmyController(Engine::SceneObject& self, Engine::SceneObject& model) {
    InitCharacterBase(self, model);
}

void ArmyController::Initialize(BattlePlayView& view, BattleUnitType unitType, CharaModelType modelType) {
    PlayView = view;
    UnitType = unitType;
    ModelType = modelType;
    ArmySkillCtr = Engine::MakePtr<ArmySkillController>();
    ArmySPSkillCtr = Engine::MakePtr<ArmySPSkillController>();
    ArmyEXSkillCtr = Engine::MakePtr<EXSkillController>();
    States = CreateArmyStates();
}

void ArmyController::SetMainArmyParameter(const BattleUserCharacterModel& character) {
    SetParameter(Engine::MakePtr<BattleCharacterParam>(character, *this), character.posIndex);
}

void ArmyController::SetSupArmyParameter(const BattleUserCharacterModel& character, int32_t supportCount) {
    SetMainArmyParameter(character);
    SupStatus = SuppStatus::CutIn;
    SupportCurrentTime = 0;
    Screen().InitSupportTimeBar(*this, character.playerName);
    const bool isLast = posIndex + 1 == supportCount;
    if (!isLast) return;
    constexpr float BannerTime = 5;
    Screen().SetSupportUi(true);
    PlayView->CallLater(BannerTime, [] { BattleScreen::Current().SetSupportUi(false); });
}

void ArmyController::SetEnemyArmyParameter(const Engine::Ptr<CoreManager::Enemy::EnemyCharacterModel>& enemy,
                                           int32_t index) {
    SetParameter(Engine::MakePtr<BattleCharacterParam>(enemy, *this), index);
}

void ArmyController::SetPVPEnemyParameter(const BattleUserCharacterModel& character, int32_t index) {
    SetParameter(Engine::MakePtr<BattleCharacterParam>(character, *this), index);
}

void ArmyController::SetParameter(Engine::Ptr<BattleCharacterParam> param, int32_t index) {
    CharaParam = std::move(param);
    posIndex = index;
    const bool looksLeft = UnitType != BattleUnitType::Army;
    Model->SetLocalRotation({0, looksLeft ? 180.0f : 0.0f, 0});
    ShowHud();
}

void ArmyController::SetStartPosition(int32_t distanceType) {
    if (UnitType != BattleUnitType::Army)
        InitPos = CharacterLoadUtils::GetEnemySetPosition(distanceType, *CharaParam);
    else if (BattleUtils::IsSupportArmy(*this))
        InitPos = CharacterLoadUtils::GetSuppArmyPosition(distanceType, *CharaParam);
    else
        InitPos = CharacterLoadUtils::GetMainArmyPosition(distanceType, *CharaParam);
    SetPosition(InitPos);
}

void ArmyController::UpdateProcess() {
    if (!m_canUpdate) return;
    stateMachine.Update();
    BattleUpdateTimeDown();
    BattleUpdateSuppTime();
    BattleUpdateEfSpeed();
}

void ArmyController::SetActionState(::Gui::Battle::ActionState state) {
    const auto found = States.find(state);
    if (found != States.end()) stateMachine.ChangeState(found->second);
}

void ArmyController::StopAllState() {
    for (const auto& [name, state] : States) state->Stop(*this);
}

// Skills

SkillController& ArmyController::Skill() const {
    return *ArmySkillCtr;
}

CharacterBase::ExSkillMain ArmyController::ExSkillMaster() const {
    return CharaParam->BattleParameters.CharaMainModel->ExSkillMainMaster;
}

CharacterBase::ExSkillRows ArmyController::ExSkillAbilities() const {
    return CharaParam->BattleParameters.CharaMainModel->ExSkillAbilityMasters;
}

CharacterBase::AwakeningSkillMain ArmyController::AwakeningSkillMaster() const {
    return CharaParam->BattleParameters.CharaMainModel->AwakeningSkillMainMaster;
}

CharacterBase::AwakeningSkillRows ArmyController::AwakeningSkillAbilities() const {
    return CharaParam->BattleParameters.CharaMainModel->AwakeningSkillAbilityMasters;
}

void ArmyController::ExecExSkill(bool isPreExec) {
    if (!HasExOrAwakeningSkill()) return;
    const auto end = [this] {
        if (BattleUtils::IsArmy(*this))
            Screen().SetArmySkillUIName(posIndex, /*name=*/"", BattleSkillType::ExSkill);
        DamageUtils::CheckAllAbilityDead(AbilityTargets);
        Attacking = false;
    };
    ArmyEXSkillCtr->Execute(*this, end, isPreExec);
}

void ArmyController::OnArmySkillStart() {
    AbilityTargets = ArmySkillUtils::GetArmySkillTargetList(*this);
    SetActionState(::Gui::Battle::ActionState::Skill);
}

bool ArmyController::OnArmySpSKillAutoStart() {
    if (SpSkillQueue.empty()) return false;
    const SpSkill skill = SpSkillQueue.front();
    SpSkillQueue.pop_front();
    if (!skill) return false;
    AbilityTargets = ArmySkillUtils::GetArmySpSkillTargetList(*this, *skill);
    if (!AbilityTargets.empty()) {
        if (BattleUtils::IsArmy(*this))
            Screen().SetArmySkillUIName(posIndex, skill->SpSkillMainMaster->SpecialSkillName,
                                        BattleSkillType::SpSkill);
        PlaySE(Core::SeType::BattleSpecialAtk);
    }
    // Without targets, the unit still goes through the motions.
    Attacking = true;
    SetActionState(::Gui::Battle::ActionState::SPSkill);
    return true;
}

// Time in which the unit can't act doesn't count.
void ArmyController::BattleUpdateTimeDown() {
    if (!CheckAction() || ArmySkilling || CheckExcepActonStop() || CheckExcepSkillStop()) return;
    OnArmySpSKillAddList();
    UpdateSkillGauge();
}

// Special skills are due at regular intervals, a limited number of times in each wave.
void ArmyController::OnArmySpSKillAddList() {
    constexpr float CheckInterval = 0.5f;
    WaveSpTotalTime += Engine::Clock::GameStep();
    WaveSpCutTime += Engine::Clock::GameStep();
    if (WaveSpCutTime < CheckInterval) return;
    WaveSpCutTime = 0;
    for (const auto& skill : CharaParam->BattleParameters.CharaMainModel->UserSpSkillList) {
        if (skill->SpCurrentCount >= skill->SpSkillMainMaster->SpecialSkillMax) continue;
        const float dueTime = skill->SpSkillLoopTime * static_cast<float>(skill->SpCurrentCount + 1);
        if (WaveSpTotalTime < dueTime) continue;
        ++skill->SpCurrentCount;
        SpSkillQueue.push_back(skill);
    }
}

// A helper's visit

void ArmyController::BattleUpdateSuppTime() {
    const bool isVisiting = SupStatus == SuppStatus::CutIn || SupStatus == SuppStatus::SuppIn;
    if (!isVisiting || !CheckAction() || IsDead()) return;
    if (PlayView->WaveCtr->IsWon()) return; // already true while the last enemy is falling
    if (SupStatus == SuppStatus::CutIn) {
        Screen().HidenSupportName(*this);
        SupStatus = SuppStatus::SuppIn;
    }
    if (SupportCurrentTime <= SupportConstTime && !ArmySkilling) {
        SupportCurrentTime += Engine::Clock::GameStep();
        Screen().UpdateSupportTime(*this, SupportCurrentTime / SupportConstTime);
    }
    if (SupportCurrentTime < SupportConstTime) return;

    SupStatus = SuppStatus::SuppOut;
    Screen().TimeDownHideAnimation(*this);
    StartRoutine(LeaveField());
}

Engine::Routine ArmyController::LeaveField() {
    constexpr float WalkTime = 2;
    Model->SetLocalRotation({0, 180, 0}); // looks left
    // With an empty gauge, it can't use its skill any more.
    SkillGauge->InitSkillGuage();
    PauseOnAction();
    const Engine::Vector2 outside{-13, Position().Y};
    co_await MoveUtils::SupportMoveAwayByTime(*this, outside, WalkTime);
    if (IsDead()) co_return; // its Dead state takes it off the field
    SetActionState(::Gui::Battle::ActionState::Idle);
    Self->SetActive(false);
    PlayView->CharaList->DelSupAliveArmie(*this);
}

void ArmyController::ResetSupportChara() {
    if (!PlayView->CharaList->GetSupAliveArmies().empty()) return;
    constexpr float Delay = 1;
    PlayView->CallLater(Delay, [] { BattleScreen::Current().SetSupportUi(false); });
}

} // namespace Gui::Battle
