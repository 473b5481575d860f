#pragma once

#include <cstdint>

namespace Core {

enum class DeckType : int32_t {
    QUEST = 1,
    RAID = 2,
    PLAYER_BATTLE = 3,
    PVP2 = 4,
    DUNGEON = 5,
    BOSS_EVENT = 6,
};

} // namespace Core
