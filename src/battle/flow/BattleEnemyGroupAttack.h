#pragma once

#include "battle/flow/BattleStageDataModel.h"

namespace CoreManager::Enemy {
struct EnemyCharacterModel;
}

namespace Gui::Battle {

class BattlePlayView;
class CharacterBase;

// Chooses an enemy's attack each time it decides what to do. Its HP determine which of its attack groups
// applies; the attack within that group is random.
class BattleEnemyGroupAttack {
public:
    using Attack = Engine::Ptr<const CoreManager::Character::CharacterAtkGroupMasterModel>;

    BattleEnemyGroupAttack(Engine::Ptr<CoreManager::Enemy::EnemyCharacterModel> enemy,
                           BattlePlayView& playView);

    // Returns null if there is none; the enemy then does nothing until its next decision.
    Attack GetEnemyAttackGroupSelected(const CharacterBase& characterBase);

private:
    void GetEnemyAttackGroupId(const CharacterBase& characterBase);
    void GetEnemyAtkGroupParam(const CharacterBase& characterBase, int32_t specialTriggerId,
                               int32_t atkGroupId);
    void GetEnemyAtkGroupSelectedHP(int32_t enemyAtkGroupId);

    BattlePlayView& PlayView;
    Engine::Ptr<CoreManager::Enemy::EnemyCharacterModel> MEnemyAtkBattleModel;
    Attack MEnemyAtkGroupSelected; // initially a normal attack
    bool MFindGroupEnd = false;
};

} // namespace Gui::Battle
