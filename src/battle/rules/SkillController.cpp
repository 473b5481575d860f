#include "battle/rules/SkillController.h"

#include "battle/flow/BattlePlayManagerView.h"
#include "battle/flow/BattlePlayView.h"
#include "battle/rules/ArmySkillUtils.h"
#include "battle/rules/BattleCharacterParam.h"
#include "battle/rules/ISkillEfficacy.h"
#include "battle/session/PlayManageSingleton.h"
#include "battle/units/BattleScreen.h"
#include "battle/units/CharacterAnimState.h"
#include "battle/units/CharacterAnimator.h"
#include "battle/units/SkillCommands.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "framework/sound/SeType.h"

#include <algorithm>

namespace Gui::Battle {

using Core::SeType;

void SkillController::Execute(CharacterBase& attacker, std::function<void()> cbEndSkill) {
    CallBackEndSkill = std::move(cbEndSkill);
    attacker.ActionState = ActionState::Skill;
    const bool showsCutins = attacker.Screen().SkipIsActive(); // despite its name
    if (!showsCutins) return StartExecuteSkill(attacker);

    PlayCutin(attacker, [this, caster = Engine::Ref<CharacterBase>(attacker)] {
        if (caster) StartExecuteSkill(*caster);
    });
}

void SkillController::StartExecuteSkill(CharacterBase& attacker) {
    OnStart(attacker);
    const bool isRaidBoss = PlayManageSingleton::Instance().IsRaidBattle() && attacker.IsBigBoss();
    attacker.PlaySE(isRaidBoss ? SeType::BattleRaidBossRunWild : SeType::BattleSkillStart);
    attacker.PlayView->PlayManageView->BattleSkillMainCharaAnimaStart(attacker);
    attacker.Animator->RegistEndEvent("skill", [this, &attacker] { OnAnimationEnd(attacker); });
    attacker.AnimationState->PlayState("skill");
}

void SkillController::OnAnimationEnd(CharacterBase& attacker) {
    if (!CallBackEndSkill) return; // it is over already
    OnHit(attacker);
    ApplyAbilities(attacker, attacker.AbilityTargets);
    OnApplied(attacker);
    const std::function<void()> end = std::exchange(CallBackEndSkill, nullptr);
    end();
}

void SkillController::ApplyAbilities(CharacterBase& invoker,
                                     std::vector<Engine::Ptr<BattleSkillTargetModel>>& abilities) {
    // New targets replace the old ones in the list, because the code that ends the skill looks there for the
    // units it reached.
    for (size_t index = 0; index < abilities.size(); ++index) {
        Engine::Ptr<BattleSkillTargetModel>& ability = abilities[index];
        if (!ability) continue;
        const bool hasFallenTarget = std::ranges::any_of(
            ability->SkillTargetList, [](const auto& target) { return !target || target->IsDead(); });
        if (hasFallenTarget) ability = ArmySkillUtils::ChooseAgain(invoker, *ability);

        // A copy of the pointer, in case the effect changes the list.
        if (const Engine::Ptr<BattleSkillTargetModel> present = ability)
            ISkillEfficacy::GetEfficacy(present->SkillType).Execute(invoker, *present);
    }
}

std::vector<CharacterRef> SkillController::GetAffectedUnits(const CharacterBase& attacker) {
    std::vector<CharacterRef> friends, opponents;
    for (const auto& ability : attacker.AbilityTargets)
        if (ability)
            for (const CharacterRef& target : ability->SkillTargetList) {
                if (!target) continue;
                std::vector<CharacterRef>& side = target->UnitType == attacker.UnitType ? friends : opponents;
                if (std::ranges::find(side, target) == side.end()) side.push_back(target);
            }
    return opponents.empty() ? friends : opponents;
}

void ArmySkillController::PlayCutin(CharacterBase& attacker, std::function<void()> seen) {
    attacker.PlaySE(SeType::BattleSpecialCuitn);
    attacker.Screen().PlayArmySkillCutin(attacker, std::move(seen));
}

namespace {

// Returns the effect that introduces a skill whose first ability is of this kind.
const char* GetSkillEffect(Core::SkillContentKind kind) {
    using enum Core::SkillContentKind;
    switch (kind) {
    case Attack:
        return "ef_com_special_all";
    case Recovery:
        return "ef_com_special_allheal";
    case ExceptionIn:
    case Debuff:
        return "ef_com_special_debuff";
    case BuffUp:
        return "ef_com_special_buff";
    case BuffUpOut:
        return "ef_com_peeloffbuff_buff";
    case DebuffOut:
        return "ef_com_peeloffbuff_debuff";
    default:
        return SkillUtilsBase::IsHpBarrierKind(kind) ? "ef_com_special_buff" : nullptr;
    }
}

std::string OwnEffectOf(const CharacterBase& attacker) {
    const auto& row = attacker.CharaParam->BattleParameters.CharaMainModel->MainMaster;
    return row ? ArmySkillController::GetOwnEffect(*row) : "";
}

void SetSkillEffectPlay(CharacterBase& attacker) {
    const std::string own = OwnEffectOf(attacker);
    if (!own.empty())
        return attacker.PlayParticleEffectOnce(own, BattleEffectType::Skill, /*seconds=*/1, "Cast");

    if (attacker.AbilityTargets.empty()) return;
    if (const char* effect = GetSkillEffect(attacker.AbilityTargets.front()->SkillType))
        attacker.PlayParticleEffectOnce(effect, BattleEffectType::Skill, /*seconds=*/2);
}

} // namespace

std::string
ArmySkillController::GetOwnEffect(const CoreManager::Character::CharacterMainMasterModel& character) {
    return character.Rarity > Core::Rarity::R4 ? "ef_skill_" + std::to_string(character.CharacterAssetname)
                                               : "";
}

void ArmySkillController::OnStart(CharacterBase& attacker) {
    attacker.PlayVoice(Core::CharacterVoiceType::SkillName);
    SetSkillEffectPlay(attacker);
    attacker.Screen().ZoomForSkill();
}

void ArmySkillController::OnHit(CharacterBase& attacker) {
    attacker.PlayView->Commands->SetComboUi(attacker, /*isArmySkill=*/true);
}

void ArmySkillController::OnApplied(CharacterBase& attacker) {
    const std::string own = OwnEffectOf(attacker);
    if (own.empty()) return;
    for (const CharacterRef& target : GetAffectedUnits(attacker))
        target->PlayParticleEffectOnce(own, BattleEffectType::Skill, /*seconds=*/1, "Blow");
}

void EnemySkillController::PlayCutin(CharacterBase& attacker, std::function<void()> seen) {
    attacker.PlaySE(SeType::BattleSpecialCuitn);
    attacker.Screen().PlayBossSkillCutin(attacker, std::move(seen));
}

// Large bosses have no weapon effect to mark their hits.
void EnemySkillController::OnApplied(CharacterBase& attacker) {
    if (!attacker.IsBigBoss()) return;
    for (const CharacterRef& target : GetAffectedUnits(attacker))
        if (target->UnitType != attacker.UnitType)
            target->PlayParticleEffectOnce("ef_heavy_hitStrong", BattleEffectType::Skill, /*seconds=*/0.8f);
}

} // namespace Gui::Battle
