#include "battle/session/BattleMasterLinks.h"

#include "battle/records/BattleReinforcementUserModel.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/CharacterMasterModel.h"
#include "features/character/records/UserEquipSkillModel.h"
#include "features/enemy/EnemyManager.h"
#include "features/enemy/records/EnemyCharacterModel.h"
#include "features/skill/SkillManager.h"
#include "features/skill/records/SkillMasterModel.h"
#include "framework/LibraryManager.h"
#include "player/MasterLinks.h"
#include "records/MasterRows.h"

#include <algorithm>

namespace CoreManager::Battle {

using Application::MasterLinks;
using Character::CharacterMasterModel;
using Core::AllRows;
using Core::FirstRow;
using Enemy::EnemyCharacterModel;
using Enemy::EnemyMasterModel;
using Engine::Ptr;
using Skill::SkillMasterModel;

namespace {

// The skill tables of a master data bundle. Characters and enemies have the same rows in different tables.
template <class Bundle> struct SkillTables {
    std::vector<Skill::CharacterSkillMainMasterModel> Bundle::*Normal;
    std::vector<Skill::CharacterSkillAbilityMasterModel> Bundle::*NormalAbilities;
    std::vector<Skill::CharacterExSkillMainMasterModel> Bundle::*Ex;
    std::vector<Skill::CharacterExSkillAbilityMasterModel> Bundle::*ExAbilities;
    std::vector<Skill::CharacterAwakeningSkillMainMasterModel> Bundle::*Awakening;
    std::vector<Skill::CharacterAwakeningSkillAbilityMasterModel> Bundle::*AwakeningAbilities;
    std::vector<Skill::CharacterSpSkillMainMasterModel> Bundle::*Special;
    std::vector<Skill::CharacterSpSkillAbilityMasterModel> Bundle::*SpecialAbilities;
};

constexpr SkillTables<SkillMasterModel> SkillsOfCharacters{
    &SkillMasterModel::CharacterSkillMainMasters,
    &SkillMasterModel::CharacterSkillAbilityMasters,
    &SkillMasterModel::CharacterExSkillMainMasters,
    &SkillMasterModel::CharacterExSkillAbilityMasters,
    &SkillMasterModel::CharacterAwakeningSkillMainMasters,
    &SkillMasterModel::CharacterAwakeningSkillAbilityMasters,
    &SkillMasterModel::CharacterSpSkillMainMasters,
    &SkillMasterModel::CharacterSpSkillAbilityMasters};
constexpr SkillTables<EnemyMasterModel> SkillsOfEnemies{
    &EnemyMasterModel::EnemySkillMainMasters,          &EnemyMasterModel::EnemySkillAbilityMasters,
    &EnemyMasterModel::EnemyExSkillMainMasters,        &EnemyMasterModel::EnemyExSkillAbilityMasters,
    &EnemyMasterModel::EnemyAwakeningSkillMainMasters, &EnemyMasterModel::EnemyAwakeningSkillAbilityMasters,
    &EnemyMasterModel::EnemySpSkillMainMasters,        &EnemyMasterModel::EnemySpSkillAbilityMasters};

template <class Bundle> void LinkSkills(EnemyCharacterModel& enemy, const Ptr<const Bundle>& bundle,
                                        const SkillTables<Bundle>& tables) {
    const Character::CharacterMainMasterModel& main = *enemy.MainMaster;
    const auto abilities = [&bundle](const auto table, const std::array<int32_t, 9>& ids) {
        return AllRows(bundle, table, [&](const auto& row) { return std::ranges::count(ids, row.Id) > 0; });
    };

    enemy.SkillMainMaster =
        FirstRow(bundle, tables.Normal, [&](const auto& row) { return row.SkillId == main.SkillId; });
    if (const auto& skill = enemy.SkillMainMaster)
        enemy.SkillAbilityMasters = abilities(tables.NormalAbilities, skill->SkillAbility);

    enemy.ExSkillMainMaster = FirstRow(bundle, tables.Ex, [&](const auto& row) {
        return row.ExSkillGroupId == main.ExSkillGroupId && row.ExSkillLv == enemy.EnemyExSkillLevel;
    });
    if (const auto& skill = enemy.ExSkillMainMaster)
        enemy.ExSkillAbilityMasters = abilities(tables.ExAbilities, skill->ExSkillAbility);

    enemy.AwakeningSkillMainMaster = FirstRow(bundle, tables.Awakening, [&](const auto& row) {
        return row.AwakeningSkillGroupId == main.AwakeningSkillGroupId &&
               row.AwakeningSkillLv == enemy.EnemyAwakeningSkillLevel;
    });
    if (const auto& skill = enemy.AwakeningSkillMainMaster)
        enemy.AwakeningSkillAbilityMasters =
            abilities(tables.AwakeningAbilities, skill->AwakeningSkillAbility);

    enemy.SpSkillMainMaster = FirstRow(
        bundle, tables.Special, [&](const auto& row) { return row.SpecialSkillId == main.SpecialSkillId; });
    if (const auto& skill = enemy.SpSkillMainMaster)
        enemy.SpSkillAbilityMasters = abilities(tables.SpecialAbilities, skill->SpecialSkillAbility);
    enemy.SetEnemyCharacterSpSkillAbility();
}

} // namespace

void BattleMasterLinks::Link(EnemyCharacterModel& enemy) {
    if (enemy.EnemyType != Core::EnemyType::CHARACTER) {
        const auto enemies = Core::Library<Enemy::EnemyManager>();
        enemy.MainMaster = enemies->GetEnemyBy(enemy.MasterId);
        if (enemy.MainMaster) LinkSkills(enemy, enemies->EnemyMaster, SkillsOfEnemies);
        return;
    }

    const Ptr<const CharacterMasterModel>& characters =
        Core::Library<Character::CharacterManager>()->CharacterMaster;
    enemy.MainMaster = Core::Library<Character::CharacterManager>()->GetCharacterMasterModel(enemy.MasterId);
    if (!enemy.MainMaster) return;
    const Character::CharacterMainMasterModel& main = *enemy.MainMaster;
    enemy.AwakeningLimitTypeMaster =
        FirstRow(characters, &CharacterMasterModel::CharacterAwakeningLimitTypeMasters,
                 [&](const auto& row) { return row.AwakeningLimitType == main.AwakeningLimitType; });
    enemy.AwakeningGroupMaster =
        FirstRow(characters, &CharacterMasterModel::CharacterAwakeningGroupMasters, [&](const auto& row) {
            return row.AwakeningGroupId == main.AwakeningGroupId && row.AwakeningCount == 1;
        });
    enemy.ExceedLimitTypeMaster =
        FirstRow(characters, &CharacterMasterModel::CharacterExceedLimitTypeMasters,
                 [&](const auto& row) { return row.ExceedLimitType == main.ExceedLimitType; });
    LinkSkills(enemy, Core::Library<Skill::SkillManager>()->SkillMaster, SkillsOfCharacters);
}

void BattleMasterLinks::Link(BattleReinforcementUserModel& user) {
    Character::ReinforcementUserCharacterModel& character = *user.Character;
    MasterLinks::Link(character);
    // Helpers don't use awakening skills.
    character.AwakeningSkillMainMaster = nullptr;
    character.AwakeningSkillAbilityMasters.clear();

    for (const auto& equipment : user.Equipments) MasterLinks::Link(*equipment);
    for (const auto& proficiency : user.Proficiencies) MasterLinks::Link(*proficiency);
    for (const auto& equipSkill : user.EquipSkills) MasterLinks::Link(*equipSkill);
    for (const auto& facility : user.Facilities) MasterLinks::Link(*facility);
    character.Equipments = user.Equipments;
    character.Proficiencies = user.Proficiencies;
    character.EquipSkills = user.EquipSkills;
    character.Facilities = user.Facilities;
}

} // namespace CoreManager::Battle
