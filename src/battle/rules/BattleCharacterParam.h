#pragma once

#include "battle/rules/BattleSkillException.h"
#include "records/CharacterTypes.h"

#include <string>

namespace Core {
enum class DropType : int32_t;
enum class EnemyBossType : int32_t;
} // namespace Core
namespace CoreManager::Character {
struct UserCharacterModel;
}
namespace CoreManager::Enemy {
struct EnemyCharacterModel;
}

namespace Gui::Battle {

class BattleEnemyGroupAttack;
struct BattleUserCharacterModel;

// A unit's current values.
struct BattleMainParameters {
    Engine::Ptr<CoreManager::Character::UserCharacterModel> CharaMainModel; // also set for enemies
    Engine::Ptr<CoreManager::Enemy::EnemyCharacterModel> EnemyMainModel;    // enemies only
    int32_t id{};
    int32_t baseId{};    // for bosses, it encodes the size
    int32_t assetName{}; // the number of its figure, pictures and voices
    std::string playerName;
    std::string charaName;
    int32_t hpValue{};
    int32_t atkValue{};
    int32_t defValue{};
    float disValue{};     // attack range
    float atkWaitValue{}; // seconds between two attacks
    Core::BattleActionType unitType{};
    Core::AttackAttribute attribute{};
    Core::BattleFieldSuitableType fieldType{};
    ::Core::DropType DropType{};           // the item box that an enemy drops
    ::Core::EnemyBossType EnemyBossType{}; // enemies only
    int32_t giveDamageCountValue{};        // hits that landed, even on a barrier
    int32_t missCountValue{};
    int32_t takeDamageCountValue{};
    int32_t avoidCountValue{};
};

// A unit's initial values.
struct BattleBaseParameters {
    int32_t id{};
    int32_t baseId{};
    int32_t assetName{};
    int32_t hpValue{}; // maximum HP
    int32_t atkValue{};
    int32_t defValue{};
    float spdValue{}; // seconds between two attacks
    float disValue{};
};

// A unit's values, and the effects that skills have left on it.
class BattleCharacterParam {
public:
    BattleMainParameters BattleParameters;
    BattleBaseParameters BaseParameters;
    Engine::Ptr<BattleEnemyGroupAttack> BattleEnemySkillParam; // monsters and bosses only

    // For characters from a deck (the player's, a helper's or an opponent's), and for the enemies of a wave.
    BattleCharacterParam(const BattleUserCharacterModel& character, CharacterBase& unit);
    BattleCharacterParam(const Engine::Ptr<CoreManager::Enemy::EnemyCharacterModel>& enemy,
                         CharacterBase& unit);
    BattleCharacterParam(BattleMainParameters parameters, int32_t maxHealth, CharacterBase& unit);

    int32_t Health() const { return BattleParameters.hpValue; }
    int32_t MaxHealth() const { return BaseParameters.hpValue; }
    void SetHealth(int32_t amount, bool isDown); // adds or subtracts HP and updates the gauge

    float disValue() const { return BattleParameters.disValue; }
    void SetDisValue(float reach) { BattleParameters.disValue = reach; }
    float atkWaitValue() const { return BattleParameters.atkWaitValue; }

    void AddGiveDamageCount() { ++BattleParameters.giveDamageCountValue; }
    void AddMissCount() { ++BattleParameters.missCountValue; }
    void AddTakeDamageCount() { ++BattleParameters.takeDamageCountValue; }
    void AddAvoidCount() { ++BattleParameters.avoidCountValue; }
    // Have no caller yet.
    float GiveDamageCount() const { return static_cast<float>(BattleParameters.giveDamageCountValue); }
    float MissCount() const { return static_cast<float>(BattleParameters.missCountValue); }
    float TakeDamageCount() const { return static_cast<float>(BattleParameters.takeDamageCountValue); }
    float AvoidCount() const { return static_cast<float>(BattleParameters.avoidCountValue); }

    BattleSkillException& GetExcep() { return m_excep; }
    const BattleSkillException& GetExcep() const { return m_excep; }

private:
    CharacterBase& m_unit;
    BattleSkillException m_excep;
};

} // namespace Gui::Battle
