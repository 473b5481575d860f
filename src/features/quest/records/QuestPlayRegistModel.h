#pragma once

#include "records/QuestCategory.h"
#include "records/QuestDifficulty.h"

namespace CoreManager::Quest {

// The quest being played. The quest scene stores it before a battle, to restore itself afterwards.
struct QuestPlayRegistModel {
    int32_t questId{};
    int32_t questAreaId{};
    Core::QuestDifficulty questDifficulty = Core::QuestDifficulty::Normal;
    Core::QuestCategory questCategory = Core::QuestCategory::Normal;
    int32_t questPrevWinCount{};    // how often it had been cleared before
    bool isJumpToNextNormalQuest{}; // it is the last quest of the last area reached
};

} // namespace CoreManager::Quest
