#pragma once

#include "features/quest/QuestManager.h"

#include <string>

namespace CoreManager::Quest {

// Opening times of areas that are only open for a while.
struct QuestLimitUtils {
    using Areas = QuestManager::Areas;

    static bool IsOpenTimeLimitQuest(const Areas& timeLimitQuestData); // any open, by date and time of day
    static bool IsOpenEventQuest(const Areas& eventQuestData);         // any open, by date only

    // あと{0}時間: the time until the first open area closes. 開始まで{0}時間: the time until the next one
    // opens. Empty if there is none today.
    static std::string GetTimeLimitQuestString(const Areas& timeLimitQuestData);
    static std::string GetNextTimeLimitQuestString(const Areas& timeLimitQuestData);
};

} // namespace CoreManager::Quest
