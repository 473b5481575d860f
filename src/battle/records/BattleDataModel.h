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

// The data that the battle scene starts with.
struct BattleDataModel {
    int32_t questId{}; // in player battles, the area; 0 for practice against a friend's deck
    int32_t battleId{};
    int32_t battleBg{};
    int32_t BattleTime{}; // in seconds
    Core::BattleTypeState BattleType{};
    CoreManager::PlayerBattle::PlayerBattleRuleType PlayerBattleRuleType{};
    int32_t LeaderCharacterId{};
    Engine::Ptr<BattleDeckModel> battleMainDeck;
    Engine::Ptr<BattleDeckModel> battleSupDeck; // null in player battles
    int32_t EnemyLeaderCharacterId{};
    Engine::Ptr<BattleDeckModel> battlePVPEnemyDeck;                         // player battles only
    std::vector<Engine::Ptr<CoreManager::Enemy::EnemyDeckModel>> EnemyDecks; // one for each wave
    std::vector<Engine::Ptr<CoreManager::Friend::FriendModel>> FriendList;   // the players who help
    std::map<std::string, float> BattleCharacterRemainHpRates;               // labyrinth, by character code
    int32_t PlayerRankType{};
    int32_t EnemyRankType{};

    Engine::Ptr<Engine::Picture> Ground; // the battle's background, kept for the result scene
};

} // namespace Gui::Battle
