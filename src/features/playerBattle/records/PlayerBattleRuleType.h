#pragma once

#include <cstdint>

namespace CoreManager::PlayerBattle {

// How players' decks meet: one against one, three in a row, or for a place in the ranks.
enum class PlayerBattleRuleType : int32_t {
    NORMAL_BATTLE = 1,
    ROUND_BATTLE = 2,
    RANK_BATTLE = 3,
};

} // namespace CoreManager::PlayerBattle
