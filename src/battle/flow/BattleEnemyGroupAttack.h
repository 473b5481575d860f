#pragma once

#include "battle/flow/BattleStageDataModel.h"

namespace CoreManager::Enemy {
struct EnemyCharacterModel;
}

namespace Gui::Battle {

class BattlePlayView;
class CharacterBase;

// Chooses how an enemy attacks, anew at each of its decisions: its HP decide which of its groups counts, and
// chance which attack of that group.
class BattleEnemyGroupAttack {
public:
    using Attack = Engine::Ptr<const CoreManager::Character::CharacterAtkGroupMasterModel>;

    BattleEnemyGroupAttack(Engine::Ptr<CoreManager::Enemy::EnemyCharacterModel> enemy,
                           BattlePlayView& playView);

    // Missing when none was found: the enemy then skips this decision.
    Attack GetEnemyAttackGroupSelected(const CharacterBase& characterBase);

private:
    void GetEnemyAttackGroupId(const CharacterBase& characterBase);
    void GetEnemyAtkGroupParam(const CharacterBase& characterBase, int32_t specialTriggerId,
                               int32_t atkGroupId);
    void GetEnemyAtkGroupSelectedHP(int32_t enemyAtkGroupId);

    BattlePlayView& PlayView;
    Engine::Ptr<CoreManager::Enemy::EnemyCharacterModel> MEnemyAtkBattleModel;
    Attack MEnemyAtkGroupSelected; // a normal attack at first
    bool MFindGroupEnd = false;
};

} // namespace Gui::Battle
