#pragma once

#include "engine/data/Field.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/EnemyActionRows.h"
#include "features/skill/records/AwakeningSkillRows.h"
#include "features/skill/records/ExSkillRows.h"
#include "features/skill/records/NormalSkillRows.h"
#include "features/skill/records/SpecialSkillRows.h"

namespace CoreManager::Enemy {

// All enemies, in the same rows as characters and their skills.
struct EnemyMasterModel {
    std::vector<CoreManager::Character::CharacterMainMasterModel> EnemyMainMasters;
    std::vector<CoreManager::Character::CharacterAtkGroupMasterModel> EnemyAtkGroupMasters;
    std::vector<CoreManager::Character::CharacterSpTriggerMasterModel> EnemySpTriggerMasters;
    std::vector<CoreManager::Skill::CharacterSkillMainMasterModel> EnemySkillMainMasters;
    std::vector<CoreManager::Skill::CharacterSkillAbilityMasterModel> EnemySkillAbilityMasters;
    std::vector<CoreManager::Skill::CharacterSpSkillMainMasterModel> EnemySpSkillMainMasters;
    std::vector<CoreManager::Skill::CharacterSpSkillAbilityMasterModel> EnemySpSkillAbilityMasters;
    std::vector<CoreManager::Skill::CharacterExSkillMainMasterModel> EnemyExSkillMainMasters;
    std::vector<CoreManager::Skill::CharacterExSkillAbilityMasterModel> EnemyExSkillAbilityMasters;
    std::vector<CoreManager::Skill::CharacterAwakeningSkillMainMasterModel> EnemyAwakeningSkillMainMasters;
    std::vector<CoreManager::Skill::CharacterAwakeningSkillAbilityMasterModel>
        EnemyAwakeningSkillAbilityMasters;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Enemy
