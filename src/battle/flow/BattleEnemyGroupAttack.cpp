#include "battle/flow/BattleEnemyGroupAttack.h"

namespace Gui::Battle {

BattleEnemyGroupAttack::BattleEnemyGroupAttack(Engine::Ptr<CoreManager::Enemy::EnemyCharacterModel> enemy,
                                               BattlePlayView& playView)
    : PlayView(playView), MEnemyAtkBattleModel(std::move(enemy)) {}

BattleEnemyGroupAttack::Attack BattleEnemyGroupAttack::GetEnemyAttackGroupSelected(const CharacterBase&) {
    return MEnemyAtkGroupSelected;
}

} // namespace Gui::Battle
