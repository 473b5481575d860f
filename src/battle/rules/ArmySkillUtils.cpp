#include "battle/rules/ArmySkillUtils.h"

#include "battle/flow/BattleCharacterList.h"
#include "battle/flow/BattlePlayView.h"
#include "battle/rules/BattleCharacterParam.h"
#include "battle/units/BattleUtils.h"
#include "features/enemy/records/EnemyCharacterModel.h"
#include "features/skill/records/AwakeningSkillRows.h"
#include "features/skill/records/BattleSpSkillMainModel.h"
#include "features/skill/records/ExSkillRows.h"
#include "features/skill/records/NormalSkillRows.h"
#include "features/skill/records/SpecialSkillRows.h"

namespace Gui::Battle {

using AbilityTargets = ArmySkillUtils::AbilityTargets;
using CoreManager::Skill::GrowingSkillAbilityModel;
using CoreManager::Skill::ISkillAbilityModel;
using CoreManager::Skill::SkillAbilityModel;

namespace {

// Used where the tables have no top level.
constexpr int32_t UsualTopLevel = 4, UsualTopSpecialLevel = 20;

SkillUtilsBase::Units ChooseTargets(const CharacterBase& unit, const SkillAbilityModel& ability,
                                    BattleSkillType onType) {
    SkillUtilsBase::Units pool = SkillUtilsBase::AddTargetsConditions(
        unit, unit.PlayView->CharaList->GetWaveInAliveCharacters(), ability);
    // Only EX skills that still have an effect can be weakened, and never those of monsters and bosses.
    if (onType == BattleSkillType::ExSkill && ArmySkillUtils::IsPreExecAbility(ability))
        std::erase_if(pool, [](const auto& target) {
            return !target->ExSkillMaster() || target->ExSkillScale <= 0 || BattleUtils::IsBossEnemy(*target);
        });
    return SkillUtilsBase::AddAbilityTargetList(unit, pool, ability.TargetChoice1, ability.TargetChoice2);
}

// Returns the abilities of a skill, each with its targets. `skill` holds what they have in common; `setRow`
// stores an ability's row in it.
template <class Rows, class SetRow> AbilityTargets TargetsOf(const CharacterBase& unit, const Rows& rows,
                                                             BattleSkillTargetModel skill, SetRow setRow) {
    AbilityTargets abilities;
    for (const auto& row : rows) {
        skill.SkillTargetList = ChooseTargets(unit, *row, skill.OnType);
        if (skill.SkillTargetList.empty()) continue;
        skill.SkillType = static_cast<Core::SkillContentKind>(row->ContentsKind);
        setRow(skill, row);
        abilities.push_back(Engine::MakePtr<BattleSkillTargetModel>(skill));
    }
    return abilities;
}

void SetGrowing(BattleSkillTargetModel& skill, const Engine::Ptr<const GrowingSkillAbilityModel>& row) {
    skill.SkillAbility = row;
}

void SetFixed(BattleSkillTargetModel& skill, const Engine::Ptr<const ISkillAbilityModel>& row) {
    skill.ExOrAwakeningSkillAbility = row;
}

} // namespace

AbilityTargets ArmySkillUtils::GetArmySkillTargetList(const CharacterBase& unit) {
    const BattleMainParameters& parameters = unit.CharaParam->BattleParameters;
    const auto& character = *parameters.CharaMainModel;
    if (!character.SkillMainMaster) return {};

    // Enemies have a separate field for their skill level.
    const int32_t level =
        parameters.EnemyMainModel ? parameters.EnemyMainModel->EnemySkillLevel : character.SkillLevel;
    const int32_t topLevel = character.SkillMainMaster->SkillLv;
    BattleSkillTargetModel skill;
    skill.OnType = BattleSkillType::Skill;
    // A level of 0 means that none is given.
    skill.SkillMaxLevel = topLevel == 0 ? UsualTopLevel : topLevel;
    skill.SkillLevel = level == 0 ? 1 : level;
    return TargetsOf(unit, character.SkillAbilityMasters, skill, SetGrowing);
}

AbilityTargets
ArmySkillUtils::GetArmySpSkillTargetList(const CharacterBase& unit,
                                         const CoreManager::Skill::BattleSpSkillMainModel& spSkill) {
    const int32_t topLevel = spSkill.SpSkillMainMaster->SpecialSkillLv;
    BattleSkillTargetModel skill;
    skill.OnType = BattleSkillType::SpSkill;
    // A level of 0 means that none is given.
    skill.SkillMaxLevel = topLevel == 0 ? UsualTopSpecialLevel : topLevel;
    skill.SkillLevel = spSkill.SpSkillLevel == 0 ? 1 : spSkill.SpSkillLevel;
    return TargetsOf(unit, spSkill.SpSkillAbilityMasters, skill, SetGrowing);
}

AbilityTargets ArmySkillUtils::GetArmyExSkillTargetList(const CharacterBase& unit, bool isPreExec) {
    BattleSkillTargetModel skill;
    skill.OnType = BattleSkillType::ExSkill;
    skill.ExSkillScale = unit.ExSkillScale;
    CharacterBase::ExSkillRows rows = unit.ExSkillAbilities();
    std::erase_if(rows, [&](const auto& row) { return IsPreExecAbility(*row) != isPreExec; });
    return TargetsOf(unit, rows, skill, SetFixed);
}

AbilityTargets ArmySkillUtils::GetArmyAwakeningSkillTargetList(const CharacterBase& unit) {
    BattleSkillTargetModel skill;
    skill.OnType = BattleSkillType::AwakeningSkill;
    CharacterBase::AwakeningSkillRows rows = unit.AwakeningSkillAbilities();
    std::erase_if(rows, [](const auto& row) { return IsPreExecAbility(*row); });
    return TargetsOf(unit, rows, skill, SetFixed);
}

bool ArmySkillUtils::IsPreExecAbility(const SkillAbilityModel& ability) {
    return ability.ContentsKind == static_cast<int32_t>(Core::SkillContentKind::ReduceExAbilityEffect);
}

Engine::Ptr<BattleSkillTargetModel> ArmySkillUtils::ChooseAgain(const CharacterBase& unit,
                                                                const BattleSkillTargetModel& ability) {
    auto again = Engine::MakePtr<BattleSkillTargetModel>(ability);
    again->SkillTargetList = ChooseTargets(unit, *ability.SkillAbility, ability.OnType);
    if (again->SkillTargetList.empty()) return {};
    return again;
}

AbilityTargets EnemySkillUtils::GetEnemySpSkillTargetList(const CharacterBase& enemy) {
    const auto& spSkills = enemy.CharaParam->BattleParameters.CharaMainModel->UserSpSkillList;
    if (spSkills.empty()) return {};
    return ArmySkillUtils::GetArmySpSkillTargetList(enemy, *spSkills.front());
}

float BattleSkillTargetModel::GetExSkillScale() const {
    const auto scale = static_cast<float>(ExOrAwakeningSkillAbility->SkillScale);
    if (SkillType == Core::SkillContentKind::ReduceExAbilityEffect) return scale; // can't be weakened itself
    if (SkillUtilsBase::IsHpBarrierKind(SkillType)) return ExSkillScale * scale;  // an amount, not a factor
    constexpr float NoChange = 1000; // a factor of 1, from which the others are scaled up or down
    return NoChange + ExSkillScale * (scale - NoChange);
}

} // namespace Gui::Battle
