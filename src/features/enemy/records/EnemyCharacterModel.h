#pragma once

#include "features/character/records/UserCharacterModel.h"
#include "records/CharacterTypes.h"
#include "records/DropType.h"

namespace CoreManager::Skill {
struct CharacterSpSkillAbilityMasterModel;
struct CharacterSpSkillMainMasterModel;
} // namespace CoreManager::Skill

namespace CoreManager::Enemy {

// An enemy as the server puts it into a battle.
struct EnemyCharacterModel : Character::UserCharacterModel {
    int32_t Wave{};
    ::Core::EnemyType EnemyType{};
    ::Core::EnemyBossType EnemyBossType{};
    int32_t Position{};          // within its wave, from 1
    ::Core::DropType DropType{}; // the box that it leaves
    int32_t AdjustHp{};          // thousandths of its own strength; 1000 leaves it as it is
    int32_t AdjustAtk{};
    int32_t AdjustDef{};
    int32_t EnemySkillLevel{};
    int32_t EnemyExSkillLevel{};
    int32_t EnemyAwakeningSkillLevel{};
    int32_t EnemySpSkillLevel{};
    double BattleContentEnemyHpGauge{}; // what it still has of its HP, where bosses keep their wounds
    int32_t RaidBossHp{};               // above 0, its HP whatever else holds

    Engine::Ptr<const Skill::CharacterSpSkillMainMasterModel> SpSkillMainMaster;
    std::vector<Engine::Ptr<const Skill::CharacterSpSkillAbilityMasterModel>> SpSkillAbilityMasters;

    int32_t EnemyHp() const;
    int32_t EnemyAtk() const;
    int32_t EnemyDef() const;
    float GetHpGauge(int32_t mag) const; // times 10 to the power of mag

    // Readies its special skill, once its rows are linked.
    void SetEnemyCharacterSpSkillAbility();

    static const Engine::RecordType Type;
};

// The enemies of a wave, in the order of their places.
struct EnemyDeckModel {
    int32_t Wave{};
    std::vector<Engine::Ptr<EnemyCharacterModel>> Enemies;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Enemy
