#pragma once

#include "engine/data/Field.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/EnemyActionRows.h"
#include "features/skill/records/AwakeningSkillRows.h"
#include "features/skill/records/ExSkillRows.h"
#include "features/skill/records/NormalSkillRows.h"
#include "features/skill/records/SpecialSkillRows.h"

namespace CoreManager::Enemy {

// All enemies and their skills, in the same row types as characters.
struct EnemyMasterModel {
    std::vector<Character::CharacterMainMasterModel> EnemyMainMasters;
    std::vector<Character::CharacterAtkGroupMasterModel> EnemyAtkGroupMasters;
    std::vector<Character::CharacterSpTriggerMasterModel> EnemySpTriggerMasters;
    std::vector<Skill::CharacterSkillMainMasterModel> EnemySkillMainMasters;
    std::vector<Skill::CharacterSkillAbilityMasterModel> EnemySkillAbilityMasters;
    std::vector<Skill::CharacterSpSkillMainMasterModel> EnemySpSkillMainMasters;
    std::vector<Skill::CharacterSpSkillAbilityMasterModel> EnemySpSkillAbilityMasters;
    std::vector<Skill::CharacterExSkillMainMasterModel> EnemyExSkillMainMasters;
    std::vector<Skill::CharacterExSkillAbilityMasterModel> EnemyExSkillAbilityMasters;
    std::vector<Skill::CharacterAwakeningSkillMainMasterModel> EnemyAwakeningSkillMainMasters;
    std::vector<Skill::CharacterAwakeningSkillAbilityMasterModel> EnemyAwakeningSkillAbilityMasters;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Enemy
