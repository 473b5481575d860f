#include "battle/units/BattleCharaActionManager.h"

#include "battle/flow/BattleCharacterList.h"
#include "battle/flow/BattleEnemyGroupAttack.h"
#include "battle/flow/BattlePlayView.h"
#include "battle/hud/AutoModeController.h"
#include "battle/rules/ArmySkillGauge.h"
#include "battle/rules/ArmySkillUtils.h"
#include "battle/rules/AttackUtils.h"
#include "battle/rules/BattleCharacterParam.h"
#include "battle/rules/SPSkillController.h"
#include "battle/session/PlayManageSingleton.h"
#include "battle/units/ArmyController.h"
#include "battle/units/BattleUtils.h"
#include "battle/units/EnemyController.h"
#include "battle/units/SkillCommands.h"
#include "engine/time/Clock.h"
#include "features/character/records/EnemyActionRows.h"
#include "features/enemy/records/EnemyCharacterModel.h"
#include "framework/sound/SeType.h"

#include <cmath>

namespace Gui::Battle {

using Core::SkillStatusType;

namespace {

// The values of AttackFlag in an enemy's attack rows.
enum AttackFlag : int32_t { SpecialSkill = 1, CommandSkill = 2 };

bool IsSkillBlocked(const CharacterBase& unit) {
    return unit.CheckExcepActonStop() || unit.CheckExcepSkillStop();
}

// Starts the skill of the first character that can use it now. Returns false if there is none.
bool StartFirstSkill(const CharacterRefs& characters) {
    for (const CharacterRef& unit : characters) {
        if (!unit->IsAlive() || !SkillCommands::IsReady(*unit) || IsSkillBlocked(*unit)) continue;
        unit->SkillGauge->InitSkillGuage();
        CharacterBase::ArmySkilling = true;
        static_cast<ArmyController&>(*unit).OnArmySkillStart();
        return true;
    }
    return false;
}

} // namespace

void BattleCharaActionManager::ActionUpdate() {
    const bool isFighting = BattlePlayView::BattlePlayStatus == BattleState::InBattle &&
                            PlayView.CharaList->IsAliveWaveEnemies() &&
                            PlayView.CharaList->IsAliveAllArmies(); // despite its name, one is enough
    const bool isPaused = Engine::Clock::TimeScale() <= 0;
    if (!isFighting || isPaused || CharacterBase::ArmySkilling) return;
    UpdateCheckTime += Engine::Clock::GameStep();
    if (UpdateCheckTime < ConstCheckTime) return;
    UpdateCheckTime = 0;
    CheckCharaActionUpdate();
}

void BattleCharaActionManager::CheckCharaActionUpdate() {
    const CharacterRefs units = PlayView.CharaList->GetWaveInAliveCharacters();
    for (const CharacterRef& unit : units) CheckBattleExcepStatus(*unit);
    CheckCharaMainSkillCombol();
    CheckCharaAllSkillAuto();

    for (const CharacterRef& unit : units) {
        // A unit that starts a skill stops the others; they decide again when it is over.
        if (CharacterBase::ArmySkilling) return;
        if (!unit->CanAction || unit->Attacking || unit->Moving) continue;
        if (!unit->IsAlive())
            unit->Dead();
        else if (BattleUtils::IsBossEnemy(*unit))
            EnemyExecuteCommand(static_cast<EnemyController&>(*unit));
        else
            ArmyExecuteCommand(static_cast<ArmyController&>(*unit));
    }
}

// Also lets the effects on the unit run out.
void BattleCharaActionManager::CheckBattleExcepStatus(CharacterBase& unit) {
    if (unit.CanAction) {
        unit.SetCharaPinchStatus();
        unit.CharaParam->GetExcep().AdvanceTime(ConstCheckTime);
    }
    if (!BattleUtils::IsArmy(unit)) return;
    SkillCommands& commands = *PlayView.Commands;
    const bool isBlocked = SkillCommands::IsReady(unit) && IsSkillBlocked(unit);
    if (isBlocked && commands.IsQueued(unit)) return; // a queued skill is used in any case
    commands.SetMainArmyGraySkillBarUI(unit.posIndex, isBlocked);
}

// Starts the next queued skill. Units that have fallen are skipped.
void BattleCharaActionManager::CheckCharaMainSkillCombol() {
    SkillCommands& commands = *PlayView.Commands;
    for (SkillCommands::Queue* queue : {&commands.SkillComboArmyList, &commands.PVPSkillComboEnemyList})
        while (!queue->empty() && !CharacterBase::ArmySkilling) {
            const Engine::Ref<ArmyController> unit = queue->front();
            queue->erase(queue->begin());
            if (!unit || !unit->IsAlive()) continue;
            CharacterBase::ArmySkilling = true;
            unit->OnArmySkillStart();
            return;
        }
}

void BattleCharaActionManager::CheckCharaAllSkillAuto() {
    if (CharacterBase::ArmySkilling) return;
    const bool hasMainArmyStarted = CheckMainArmySkillAuto();
    if (hasMainArmyStarted) return;
    const bool hasHelperStarted = StartFirstSkill(PlayView.CharaList->GetSupAliveArmies());
    if (hasHelperStarted) return;

    // Only characters among the enemies: monsters and bosses choose their skills in EnemyExecuteCommand.
    const bool isPvp = PlayManageSingleton::Instance().IsPvp();
    CharacterRefs opponents = PlayView.CharaList->GetAliveEnemies();
    std::erase_if(opponents, [isPvp](const CharacterRef& unit) {
        if (!BattleUtils::IsEnemy(*unit)) return true;
        const auto& enemy = unit->CharaParam->BattleParameters.EnemyMainModel;
        const bool hasSkill = isPvp || (enemy && enemy->EnemySkillLevel > 0);
        return !hasSkill;
    });
    StartFirstSkill(opponents);
}

// In auto mode, starts the first usable skill and queues the others. Returns whether one has started.
bool BattleCharaActionManager::CheckMainArmySkillAuto() {
    if (PlayView.AutoMode->Current != AutoType::AutoAttack) return false;
    SkillCommands& commands = *PlayView.Commands;
    bool hasStarted = false;
    for (const CharacterRef& unit : PlayView.CharaList->GetMainAliveArmies()) {
        if (!commands.IsUsable(*unit)) continue;
        if (hasStarted)
            commands.ArmySkillStartCombo(unit->posIndex);
        else
            hasStarted = commands.ArmySkillStartPlaying(unit->posIndex);
    }
    return hasStarted;
}

// Returns true if the unit can't act: it is asleep or paralysed, or damage from poison or a burn starts now.
bool BattleCharaActionManager::InterruptByStatus(CharacterBase& unit) {
    return unit.CheckExcepActonStop() || unit.CheckExcepPoisonAction() || unit.CheckExcepBurnAction();
}

void BattleCharaActionManager::ArmyExecuteCommand(ArmyController& army) {
    if (InterruptByStatus(army)) return;
    const bool hasSkillStarted = army.OnArmySpSKillAutoStart();
    if (hasSkillStarted) return;

    const bool fightsForEnemy = army.ModelType > CharaModelType::ArmySupp;
    army.MoveTarget = fightsForEnemy ? AttackUtils::GetEnemyArmyAttackTargets(army)
                                     : AttackUtils::GetArmyAttackTargets(army);
    // Against a large boss, all attack from where they stand.
    MoveOrAttack(army, /*mayWalk=*/!BattlePlayManagerView::BossWave);
    army.InactivePoisonAndBurn(); // they hurt it again before its next action
}

void BattleCharaActionManager::EnemyExecuteCommand(EnemyController& enemy) {
    PlayView.Commands->SetComboUi(enemy, /*isArmySkill=*/false); // ends the player's combo of skills
    if (InterruptByStatus(enemy)) return;
    const auto attack = enemy.CharaParam->BattleEnemySkillParam->GetEnemyAttackGroupSelected(enemy);
    if (!attack) return;

    const bool canUseSkills = !enemy.CheckExcepSkillStop();
    if (canUseSkills && attack->AttackFlag == SpecialSkill && enemy.EnemySPSkillCtr->CanExecute()) {
        enemy.PlaySE(Core::SeType::BattleSpecialBoss);
        enemy.AbilityTargets = EnemySkillUtils::GetEnemySpSkillTargetList(enemy);
        Act(enemy, ActionState::SPSkill);
    } else if (canUseSkills && attack->AttackFlag == CommandSkill && enemy.SkillGauge->IsMax()) {
        enemy.PlaySE(Core::SeType::BattleSkillStart);
        CharacterBase::ArmySkilling = true;
        enemy.AbilityTargets = EnemySkillUtils::GetEnemySkillTargetList(enemy);
        Act(enemy, ActionState::Skill);
        enemy.SkillGauge->InitSkillGuage();
    } else { // a normal attack, also in place of a skill that can't be used now
        if (const CharacterRef nearest = AttackUtils::GetEnemyAttackTargets(enemy))
            enemy.MoveTarget = nearest;
        MoveOrAttack(enemy, /*mayWalk=*/!enemy.IsBigBoss());
    }
    enemy.InactivePoisonAndBurn(); // they hurt it again before its next action
}

void BattleCharaActionManager::MoveOrAttack(CharacterBase& unit, bool mayWalk) {
    if (!unit.MoveTarget || !unit.MoveTarget->IsAlive()) {
        unit.StopParticleEffectLoop();
        unit.SetActionState(ActionState::Idle);
        return;
    }
    const float distance = std::abs(unit.Position().X - unit.MoveTarget->Position().X);
    const bool isFar = distance - ConstAtkBuffDis > unit.CharaParam->disValue();
    Act(unit, mayWalk && isFar ? ActionState::Move : ActionState::Attack);
}

void BattleCharaActionManager::Act(CharacterBase& unit, ActionState state) {
    unit.Moving = state == ActionState::Move;
    unit.Attacking = state == ActionState::Attack || state == ActionState::SPSkill;
    if (!unit.Moving) unit.StopParticleEffectLoop();
    unit.SetActionState(state);
}

} // namespace Gui::Battle
