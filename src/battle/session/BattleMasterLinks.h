#pragma once

namespace CoreManager::Enemy {
struct EnemyCharacterModel;
}

namespace CoreManager::Battle {

struct BattleReinforcementUserModel;

// Ties those who are met in a battle to their rows of master data, as the player's own are tied by
// Application::MasterLinks. What has no row stays without one.
struct BattleMasterLinks {
    // An enemy is one of the characters, or has tables of its own.
    static void Link(Enemy::EnemyCharacterModel& enemy);
    // Whoever helps uses neither awakening skills nor arts.
    static void Link(BattleReinforcementUserModel& user);
};

} // namespace CoreManager::Battle
