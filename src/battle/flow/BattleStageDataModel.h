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

// The battlefield and the enemies of a battle.
struct BattleStageDataModel {
    using SpTrigger = Engine::Ptr<const CoreManager::Character::CharacterSpTriggerMasterModel>;
    using AtkGroup = std::vector<Engine::Ptr<const CoreManager::Character::CharacterAtkGroupMasterModel>>;

    int32_t stageBgId{};
    bool isCanContinue{};
    int32_t BattlePlayTime{};                                               // in seconds
    std::vector<Engine::Ptr<CoreManager::Enemy::EnemyDeckModel>> WavesDeck; // none in player battles
    BattleUserCharacters PVPEnemyDeck;                                      // only in player battles

    // The master data for the enemies' attacks, by the IDs that the enemies refer to. If they refer to a
    // group more than once, its rows are repeated as often.
    std::map<int32_t, SpTrigger> EnemyAtkSpecialDic;
    std::map<int32_t, AtkGroup> EnemyAtkGroupDic;

    BattleUserCharacters GetPVPEnemyDeck(int32_t deckNum) const {
        return BattleDeckDataModel::FilterByDeck(PVPEnemyDeck, deckNum);
    }
};

} // namespace Gui::Battle
