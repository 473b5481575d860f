#pragma once

#include "battle/BattleDeckModel.h"
#include "features/playerBattle/records/PlayerBattleRuleType.h"
#include "records/BattleTypeState.h"

namespace Engine {
class Picture;
}
namespace CoreManager::Enemy {
struct EnemyDeckModel;
}
namespace CoreManager::Friend {
struct FriendModel;
}

namespace Gui::Battle {

// What the battle scene is given.
struct BattleDataModel {
    int32_t questId{}; // of player battles the area; 0 for a practice against a friend's deck
    int32_t battleId{};
    int32_t battleBg{};
    int32_t BattleTime{}; // in seconds
    Core::BattleTypeState BattleType{};
    CoreManager::PlayerBattle::PlayerBattleRuleType PlayerBattleRuleType{};
    int32_t LeaderCharacterId{};
    Engine::Ptr<BattleDeckModel> battleMainDeck;
    Engine::Ptr<BattleDeckModel> battleSupDeck; // missing in player battles
    int32_t EnemyLeaderCharacterId{};
    Engine::Ptr<BattleDeckModel> battlePVPEnemyDeck;                         // of player battles only
    std::vector<Engine::Ptr<CoreManager::Enemy::EnemyDeckModel>> EnemyDecks; // one for each wave
    std::vector<Engine::Ptr<CoreManager::Friend::FriendModel>> FriendList;   // who helps
    std::map<std::string, float> BattleCharacterRemainHpRates;               // in the labyrinth, by code
    int32_t PlayerRankType{};
    int32_t EnemyRankType{};

    Engine::Ptr<Engine::Picture> Ground; // which the fight leaves to its result
};

} // namespace Gui::Battle
