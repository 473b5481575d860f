#pragma once

#include <cstdint>

namespace CoreManager::Tips {

// Why a scene is loaded, if that decides which hint the loading window shows.
enum class TipsParam : int32_t {
    None,
    MainQuest,
    DairyQuest,
    LimitQuest,
    BarrackLevelUp,
    BarrackEvolution,
    Win,
    Lose,
    Retire,
    Expedition,
};

} // namespace CoreManager::Tips
