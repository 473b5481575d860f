#include "battle/flow/BattlePlayManagerView.h"

#include "battle/flow/BattleCharacterList.h"
#include "battle/flow/BattlePlayView.h"
#include "battle/rules/BattleCharacterParam.h"
#include "battle/rules/BattleSkillTargetModel.h"
#include "battle/rules/SPSkillController.h"
#include "battle/units/ArmyController.h"
#include "battle/units/BattleCharaActionManager.h"
#include "battle/units/BattleScreen.h"
#include "battle/units/BattleUtils.h"
#include "battle/units/CharacterAnimator.h"
#include "battle/units/EnemyController.h"
#include "engine/draw/SpriteRenderer.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/skill/records/BattleSpSkillMainModel.h"

namespace Gui::Battle {

namespace {

using Units = BattleCharacterList::CharacterRefs;

// Draws a unit in front of the darkened field, until PutBack() is called.
void BringToFront(CharacterBase& unit, int32_t order) {
    unit.Animator->cRenderer().SetLayer("Skill"); // seen by another camera
    unit.Animator->cRenderer().SetSorting("Skill", order);
}
void PutBack(CharacterBase& unit) {
    unit.Animator->cRenderer().SetLayer("Default");
    unit.Animator->cRenderer().SetSorting("Default", unit.ModelSort);
}

void DrawLowerUnitsInFront(Units units) {
    std::ranges::stable_sort(units, std::greater(),
                             [](const CharacterRef& unit) { return unit->Position().Y; });
    int32_t order = 0;
    for (const CharacterRef& unit : units) {
        order += 2; // leaves room for the unit's display and effects
        unit->ModelSort = order;
        unit->Animator->cRenderer().SetSorting("Default", order);
        // During a skill, all its targets have the same order. Then the later sibling is in front.
        if (unit->Self) unit->Self->SetAsLastSibling();
        unit->Screen().SetHudSorting(*unit, order + 1);
        unit->Screen().UpdateExcepEffectSorting(*unit);
    }
}

bool IsFlinching(const CharacterBase& unit) {
    const std::string& animation = unit.Animator->CurrentAnimationName();
    return animation == "damage" || animation == "damage2";
}

void StepTo(CharacterBase& unit, Engine::Vector3 place) {
    if (unit.IsBigBoss()) return; // large bosses stay where they are
    unit.SkillTargetPos = unit.Position();
    unit.SetPosition(place);
}

void StepBack(CharacterBase& unit) {
    if (!unit.IsBigBoss()) unit.SetPosition(unit.SkillTargetPos);
}

// The living units on which the caster's current skill has an effect, without the caster.
Units LivingTargetsOf(const CharacterBase& caster) {
    Units targets;
    for (const auto& ability : caster.AbilityTargets) {
        if (!ability) continue;
        for (const CharacterRef& target : ability->SkillTargetList) {
            if (!target || target.Get() == &caster || target->IsDead()) continue;
            if (std::ranges::find(targets, target) == targets.end()) targets.push_back(target);
        }
    }
    return targets;
}

} // namespace

BattlePlayManagerView::BattlePlayManagerView(BattlePlayView& view)
    : PlayView(view), charaActionManager(Engine::MakePtr<BattleCharaActionManager>(view)) {
    ItemList.clear();
}
BattlePlayManagerView::~BattlePlayManagerView() = default;

void BattlePlayManagerView::CheckAndSetBossWave() {
    BossWave = false;
    BossAssetName = 0;
    for (const CharacterRef& enemy : PlayView.CharaList->GetAliveEnemies()) {
        if (!enemy->IsBigBoss()) continue;
        BossWave = true;
        BossAssetName = enemy->CharaParam->BaseParameters.assetName;
        return;
    }
}

void BattlePlayManagerView::BattleArmyModelSortChange() {
    DrawLowerUnitsInFront(PlayView.CharaList->GetWaveInAliveArmies());
}

void BattlePlayManagerView::BattleEnemyModelSortChange() {
    DrawLowerUnitsInFront(PlayView.CharaList->GetAliveEnemies());
}

Engine::Routine BattlePlayManagerView::StartBattleAction(float waitTime) {
    constexpr float CheckInterval = 0.1f;
    co_await Engine::Seconds(waitTime);
    bool hasEveryoneArrived = false;
    while (!hasEveryoneArrived) {
        hasEveryoneArrived =
            CharaReadCount >= static_cast<int32_t>(PlayView.CharaList->GetStandingCharacters().size());
        co_await Engine::Seconds(CheckInterval);
    }

    for (const CharacterRef& unit : PlayView.CharaList->GetStandingCharacters()) {
        if (!unit->CanAction) unit->InitWaveResetParam(); // a support may be acting already
        unit->StartOnAction();
        unit->SetCanUpdate(true);
    }
}

void BattlePlayManagerView::BattleWaveEndCharaAction() {
    for (const CharacterRef& unit : PlayView.CharaList->GetMainAliveArmies()) {
        unit->SetActionState(ActionState::Idle);
        unit->PauseOnAction();
        unit->WaveSpTotalTime = 0;
        unit->SpSkillQueue.clear();
        for (const auto& skill : unit->CharaParam->BattleParameters.CharaMainModel->UserSpSkillList)
            skill->SpCurrentCount = 0;
        unit->Screen().SetArmySkillUIName(unit->posIndex, /*name=*/"", BattleSkillType::ExSkill);
    }
}

void BattlePlayManagerView::SetItemBoxReset() {
    for (const Engine::Ptr<ItemDropModel>& box : ItemList) {
        if (!box->isShow) continue;
        box->isShow = false;
        if (!box->ItemTrans) continue;
        box->ItemTrans->SetWorldPosition({});
        box->ItemTrans->SetActive(false);
        if (const auto sprite = box->ItemTrans->GetComponent<Engine::SpriteRenderer>())
            sprite->SetColour(Engine::Colour()); // opaque again
    }
}

void BattlePlayManagerView::BattleSkillCharaHiden(CharacterBase& mainChara) {
    // The boss may still be in front from the last skill.
    if (m_putBackRoutine.IsRunning() && m_bossInFront) PutBack(*m_bossInFront);
    m_putBackRoutine.Stop();
    mainChara.Screen().SetSkillMaskShow(true);
    mainChara.SkillTargets = LivingTargetsOf(mainChara);

    for (const CharacterRef& unit : PlayView.CharaList->GetWaveInAliveCharacters()) {
        unit->Moving = unit->Attacking = false;
        unit->EndWalk(); // otherwise it would walk away from its place in the skill scene
        unit->CancelLeap();
        unit->StopParticleEffectLoop();
        if (unit->IsDead()) continue;

        const bool isCaster = unit.Get() == &mainChara;
        const bool isTarget = std::ranges::find(mainChara.SkillTargets, unit) != mainChara.SkillTargets.end();
        if (isCaster || isTarget) BringToFront(*unit, /*order=*/0);
        if (isTarget) unit->SetModelShadow(false);
        if (!isCaster) unit->Animator->PlayAnimation("idle_battle", /*setupPose=*/true, /*isLoop=*/false);
        unit->Animator->SetAnimaScale(0); // stands still
    }
}

void BattlePlayManagerView::BattleSkillCharaPosition(CharacterBase& mainChara) {
    constexpr float CasterX = 2.5f, TargetX = 2, SceneY = -1; // X: towards the unit's own side
    const auto direction = [](const CharacterBase& unit) {
        return unit.UnitType == BattleUnitType::Army ? -1.0f : 1.0f;
    };
    StepTo(mainChara, {CasterX * direction(mainChara), SceneY});

    const auto isOpponent = [&](const CharacterRef& unit) { return unit->UnitType != mainChara.UnitType; };
    const bool isDuel = std::ranges::count_if(mainChara.SkillTargets, isOpponent) == 1;
    for (const CharacterRef& target : mainChara.SkillTargets) {
        const bool facesCaster = isDuel && isOpponent(target);
        StepTo(*target,
               facesCaster ? Engine::Vector3(TargetX * direction(*target), SceneY) : target->InitPos);
    }
}

void BattlePlayManagerView::BattleSkillMainCharaAnimaStart(CharacterBase& chara) {
    BringToFront(chara, /*order=*/1); // also in front of its targets
    chara.Animator->SetAnimaScale(1);
}

void BattlePlayManagerView::BattleSkillCharaResetPosition(CharacterBase& mainChara) {
    StepBack(mainChara);
    for (const CharacterRef& target : mainChara.SkillTargets) {
        if (!target) continue;
        if (target->IsDead())
            EndHighlight(*target); // it stays where it fell
        else
            StepBack(*target);
    }
}

void BattlePlayManagerView::BattleSkillCharaResetHiden(CharacterBase& mainChara) {
    mainChara.Screen().SetSkillMaskShow(false);
    for (const CharacterRef& unit : PlayView.CharaList->GetStandingCharacters()) {
        unit->Self->SetActive(true);
        unit->SetModelShadow(true);
        unit->Moving = false;
        if (!IsFlinching(*unit)) unit->SetActionState(ActionState::Idle);
        unit->StartOnAction();
        EndHighlight(*unit);
    }
}

// A large boss stays in front until the field is bright again. Otherwise it would suddenly turn dark, and
// then brighten slowly together with the field.
void BattlePlayManagerView::EndHighlight(CharacterBase& unit) {
    unit.Animator->SetAnimaScale(1);
    if (!unit.IsBigBoss()) return PutBack(unit);
    m_bossInFront = unit;
    m_putBackRoutine.Stop();
    m_putBackRoutine = PlayView.StartRoutine(PutBackAfterFade(unit));
}

Engine::Routine BattlePlayManagerView::PutBackAfterFade(CharacterRef boss) {
    constexpr float FadeTime = 1;
    co_await Engine::Seconds(FadeTime);
    if (boss) PutBack(*boss);
}

void BattlePlayManagerView::BattleSpSkillCharaCheck() {
    for (const CharacterRef& unit : PlayView.CharaList->GetStandingCharacters()) {
        if (unit->IsDead()) continue; // killed by an earlier unit's skill
        if (BattleUtils::IsBossEnemy(*unit))
            static_cast<EnemyController&>(*unit).EnemySPSkillCtr->SkillEndSpCheck();
        else
            static_cast<ArmyController&>(*unit).ArmySPSkillCtr->SkillEndSpCheck();
    }
}

} // namespace Gui::Battle
