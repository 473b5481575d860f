#include "features/quest/QuestLimitUtils.h"

#include "framework/ServerTimer.h"

#include <algorithm>

namespace CoreManager::Quest {
namespace {

const Core::ServerTimer& Clock() {
    return *Core::ServerTimer::Instance();
}

// Times of day are strings of equal length, so string order is time order. Empty ones are skipped.
void UpdateEarliest(std::string& earliest, const std::string& time) {
    if (!time.empty() && (earliest.empty() || time < earliest)) earliest = time;
}

} // namespace

bool QuestLimitUtils::IsOpenTimeLimitQuest(const Areas& timeLimitQuestData) {
    return std::ranges::any_of(timeLimitQuestData, [](const auto& area) { return area->IsOpenNow(); });
}

bool QuestLimitUtils::IsOpenEventQuest(const Areas& eventQuestData) {
    return std::ranges::any_of(eventQuestData, [](const auto& area) {
        return Clock().IsValidityDateTime(area->StartAt, area->EndAt);
    });
}

std::string QuestLimitUtils::GetTimeLimitQuestString(const Areas& timeLimitQuestData) {
    std::string earliestEnd;
    for (const auto& area : timeLimitQuestData)
        if (Clock().IsValidityTime(area->StartTimeAt, area->EndTimeAt))
            UpdateEarliest(earliestEnd, area->EndTimeAt);
    return earliestEnd.empty() ? "" : Clock().GetRemainderTimeAtString(earliestEnd);
}

std::string QuestLimitUtils::GetNextTimeLimitQuestString(const Areas& timeLimitQuestData) {
    std::string nextStart;
    for (const auto& area : timeLimitQuestData)
        if (!area->StartTimeAt.empty() &&
            Clock().ConvertHHmmssToDateTime(area->StartTimeAt) > Clock().GetServerTimeNow())
            UpdateEarliest(nextStart, area->StartTimeAt);
    return nextStart.empty() ? "" : Clock().GetNextRemainderTimeAtString(nextStart);
}

} // namespace CoreManager::Quest
