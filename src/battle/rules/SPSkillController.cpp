#include "battle/rules/SPSkillController.h"

#include "battle/flow/BattlePlayView.h"
#include "battle/rules/BattleCharacterParam.h"
#include "battle/rules/BattleConstant.h"
#include "battle/rules/SkillController.h"
#include "battle/units/CharacterAnimState.h"
#include "battle/units/CharacterAnimator.h"
#include "battle/units/SkillCommands.h"
#include "engine/time/Clock.h"
#include "features/enemy/records/EnemyCharacterModel.h"
#include "features/skill/records/SpecialSkillRows.h"

namespace Gui::Battle {

void SPSkillController::Execute(CharacterBase& entity, std::function<void()> cbEndSkill) {
    const auto reached = SkillController::GetAffectedUnits(entity); // while it still has AbilityTargets
    m_unit = entity;
    m_abilities = std::exchange(entity.AbilityTargets, {});
    CallBackEndSkill = std::move(cbEndSkill);
    SpSkilling = true;
    m_hasHit = false;
    OnStart(entity);

    m_events.Dispose();
    m_events = entity.Animator->onEvent.Add(entity, [this, &entity](const std::string& name) {
        // The unit's normal skill may interrupt this one, and has "hit" events of its own.
        const bool isHit = name.find("hit") != std::string::npos;
        if (isHit && !m_hasHit && entity.Animator->CurrentAnimationName() == "special") OnAbilityStart();
    });
    // If the animation is interrupted, this callback only comes when a later "special" ends.
    entity.Animator->RegistEndEvent("special", [this, use = ++m_useCount] {
        if (SpSkilling && use == m_useCount) SpEndCallBack();
    });
    entity.AnimationState->PlayState("special");

    const bool isAttack = !reached.empty() && reached.front()->UnitType != entity.UnitType;
    if (isAttack) entity.LeapAt(*reached.front(), entity.Animator->GetLength("special"));
}

void SPSkillController::OnAbilityStart() {
    m_hasHit = true;
    OnHit(*m_unit);
    SkillController::ApplyAbilities(*m_unit, m_abilities);
}

void SPSkillController::SkillEndSpCheck() {
    if (!SpSkilling) return;
    if (!m_hasHit) OnAbilityStart();
    SpEndCallBack();
}

void SPSkillController::SpEndCallBack() {
    m_events.Dispose();
    SpSkilling = false;
    m_abilities.clear();
    OnEnd();
    const std::function<void()> end = std::exchange(CallBackEndSkill, nullptr);
    end();
}

void ArmySPSkillController::OnStart(CharacterBase& entity) {
    entity.PlayView->Commands->SetComboUi(entity, /*isArmySkill=*/false);
}

void ArmySPSkillController::OnHit(CharacterBase& entity) {
    entity.PlayVoice(Core::CharacterVoiceType::Skill);
}

EnemySPSkillController::EnemySPSkillController(const CharacterBase& entity) {
    const auto& enemy = entity.CharaParam->BattleParameters.EnemyMainModel;
    if (!enemy || !enemy->SpSkillMainMaster) return; // no special skill
    waitTime = static_cast<float>(enemy->SpSkillMainMaster->SpecialSkillTime) / BattleConstant::Number_1000;
    invokingMax = enemy->SpSkillMainMaster->SpecialSkillMax;
}

void EnemySPSkillController::Update() {
    waitElapsedTime += Engine::Clock::GameStep();
}

void EnemySPSkillController::OnEnd() {
    waitElapsedTime = 0;
    ++invokedCount;
}

} // namespace Gui::Battle
