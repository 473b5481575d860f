#pragma once

#include "records/QuestCategory.h"
#include "records/QuestDifficulty.h"

namespace CoreManager::Quest {

// The quest that is being played, as the quest scene leaves it for its own return after the battle.
struct QuestPlayRegistModel {
    int32_t questId{};
    int32_t questAreaId{};
    Core::QuestDifficulty questDifficulty = Core::QuestDifficulty::Normal;
    Core::QuestCategory questCategory = Core::QuestCategory::Normal;
    int32_t questPrevWinCount{};    // how often it had been cleared before
    bool isJumpToNextNormalQuest{}; // the last quest of the last area so far
};

} // namespace CoreManager::Quest
