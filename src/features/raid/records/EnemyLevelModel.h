#pragma once

#include "features/character/records/CharacterMainMasterModel.h"
#include "features/raid/records/RaidBossRows.h"

namespace CoreManager::Raid {

// A raid boss: its character, and the corrections for its battle.
struct EnemyLevelModel {
    Engine::Ptr<const Character::CharacterMainMasterModel> MasterData;
    Engine::Ptr<const RaidEnemyDeckMasterModel> Deck;

    int32_t GetHPByLevel(int32_t level) const { return MasterData->MinHp + MasterData->AddHp * (level - 1); }
    // The HP at the start of a battle if nobody has damaged the boss yet.
    int32_t FullHp(int32_t level) const;
};

} // namespace CoreManager::Raid
