#pragma once

#include "features/enemy/records/EnemyMasterModel.h"
#include "player/GameBaseManager.h"

namespace CoreManager::Enemy {

// All enemies and their skills.
class EnemyManager : public Application::GameBaseManager {
public:
    Engine::Ptr<const EnemyMasterModel> EnemyMaster;

    void Initialize() override;

    // Returns null for an unknown enemy.
    Engine::Ptr<const Character::CharacterMainMasterModel> GetEnemyBy(int32_t enemyId) const;
};

} // namespace CoreManager::Enemy
