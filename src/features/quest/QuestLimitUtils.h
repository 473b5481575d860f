#pragma once

#include "features/quest/QuestManager.h"

#include <string>

namespace CoreManager::Quest {

// Whether areas that open for a time are open now, and how long that lasts.
struct QuestLimitUtils {
    using Areas = QuestManager::Areas;

    static bool IsOpenTimeLimitQuest(const Areas& timeLimitQuestData); // any, by dates and hours
    static bool IsOpenEventQuest(const Areas& eventQuestData);         // any, by dates alone

    // あと{0}時間: until the first of today's open ones closes. 開始まで{0}時間: until the next one opens.
    // Empty when nothing of the kind comes today.
    static std::string GetTimeLimitQuestString(const Areas& timeLimitQuestData);
    static std::string GetNextTimeLimitQuestString(const Areas& timeLimitQuestData);
};

} // namespace CoreManager::Quest
