#pragma once

#include <cstdint>

namespace CoreManager::PlayerBattle {

// The kinds of contest: one deck against another, three decks in a row, or one deck in a ranked contest.
enum class PlayerBattleRuleType : int32_t {
    NORMAL_BATTLE = 1,
    ROUND_BATTLE = 2,
    RANK_BATTLE = 3,
};

} // namespace CoreManager::PlayerBattle
