#pragma once

namespace CoreManager::Enemy {
struct EnemyCharacterModel;
}

namespace CoreManager::Battle {

struct BattleReinforcementUserModel;

// Links enemies and helpers to their rows of master data, as Application::MasterLinks does for the player's
// own records. Links without a row stay null.
struct BattleMasterLinks {
    // Enemies use either the tables of characters or tables of their own.
    static void Link(Enemy::EnemyCharacterModel& enemy);
    // Helpers fight without awakening skills.
    static void Link(BattleReinforcementUserModel& user);
};

} // namespace CoreManager::Battle
