#pragma once

#include <cstdint>

namespace Core {

enum class BattleTypeState : int32_t {
    None = 0,
    PVPChara = 1,
    PVPRound = 2,
    Dungeon = 3,
    RaidBoss = 4,
    Normal = 10,
    Tutorial = 11,
    BossBattle = 12,
};

} // namespace Core
