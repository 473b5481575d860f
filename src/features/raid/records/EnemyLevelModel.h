#pragma once

#include "features/character/records/CharacterMainMasterModel.h"
#include "features/raid/records/RaidBossRows.h"

namespace CoreManager::Raid {

// A raid's boss: who it is, and what its battle makes of it.
struct EnemyLevelModel {
    Engine::Ptr<const Character::CharacterMainMasterModel> MasterData;
    Engine::Ptr<const RaidEnemyDeckMasterModel> Deck;

    int32_t GetHPByLevel(int32_t level) const { return MasterData->MinHp + MasterData->AddHp * (level - 1); }
    // As the battle begins with it when nobody has hurt it yet.
    int32_t FullHp(int32_t level) const;
};

} // namespace CoreManager::Raid
