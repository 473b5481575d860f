#pragma once

#include "features/character/records/UserCharacterModel.h"
#include "records/CharacterTypes.h"
#include "records/DropType.h"

namespace CoreManager::Skill {
struct CharacterSpSkillAbilityMasterModel;
struct CharacterSpSkillMainMasterModel;
} // namespace CoreManager::Skill

namespace CoreManager::Enemy {

// An enemy in a battle, as sent by the server.
struct EnemyCharacterModel : Character::UserCharacterModel {
    int32_t Wave{};
    ::Core::EnemyType EnemyType{};
    ::Core::EnemyBossType EnemyBossType{};
    int32_t Position{};          // within its wave, from 1
    ::Core::DropType DropType{}; // the item box it drops
    int32_t AdjustHp{};          // in thousandths of its base stat; 1000 changes nothing
    int32_t AdjustAtk{};
    int32_t AdjustDef{};
    int32_t EnemySkillLevel{};
    int32_t EnemyExSkillLevel{};
    int32_t EnemyAwakeningSkillLevel{};
    int32_t EnemySpSkillLevel{};
    double BattleContentEnemyHpGauge{}; // remaining HP, from 0 to 1, where it carries over
    int32_t RaidBossHp{};               // replaces its HP if above 0

    Engine::Ptr<const Skill::CharacterSpSkillMainMasterModel> SpSkillMainMaster;
    std::vector<Engine::Ptr<const Skill::CharacterSpSkillAbilityMasterModel>> SpSkillAbilityMasters;

    int32_t EnemyHp() const;
    int32_t EnemyAtk() const;
    int32_t EnemyDef() const;
    float GetHpGauge(int32_t mag) const; // the HP gauge times 10 to the power of mag

    // Prepares its special skill. Call it after the master data rows are linked.
    void SetEnemyCharacterSpSkillAbility();

    static const Engine::RecordType Type;
};

// The enemies of a wave, by position.
struct EnemyDeckModel {
    int32_t Wave{};
    std::vector<Engine::Ptr<EnemyCharacterModel>> Enemies;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Enemy
