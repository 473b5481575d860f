#pragma once

#include "battle/flow/BattleDeckDataModel.h"

#include <map>

namespace CoreManager::Character {
struct CharacterAtkGroupMasterModel;
struct CharacterSpTriggerMasterModel;
} // namespace CoreManager::Character
namespace CoreManager::Enemy {
struct EnemyDeckModel;
}

namespace Gui::Battle {

// Where a battle is fought, and against whom.
struct BattleStageDataModel {
    using SpTrigger = Engine::Ptr<const CoreManager::Character::CharacterSpTriggerMasterModel>;
    using AtkGroup = std::vector<Engine::Ptr<const CoreManager::Character::CharacterAtkGroupMasterModel>>;

    int32_t stageBgId{};
    bool isCanContinue{};
    int32_t BattlePlayTime{};                                               // in seconds
    std::vector<Engine::Ptr<CoreManager::Enemy::EnemyDeckModel>> WavesDeck; // none in player battles
    BattleUserCharacters PVPEnemyDeck;                                      // of player battles only

    // What decides how the enemies of the waves attack, by the ids that they name. A row stands in its group
    // once for each enemy's slot that names the group.
    std::map<int32_t, SpTrigger> EnemyAtkSpecialDic;
    std::map<int32_t, AtkGroup> EnemyAtkGroupDic;

    BattleUserCharacters GetPVPEnemyDeck(int32_t deckNum) const {
        return BattleDeckDataModel::InDeck(PVPEnemyDeck, deckNum);
    }
};

} // namespace Gui::Battle
