#include "features/quest/records/UserQuestModel.h"

#include <limits>

namespace CoreManager::Quest {

RECORD(UserQuestModel, FIELD("questId", QuestId), FIELD("playCount", PlayCount),
       FIELD("clearCount", ClearCount), FIELD("firstClearFlg", FirstClearFlg),
       FIELD("downClearFlg", DownClearFlg), FIELD("noDownClearFlg", NoDownClearFlg),
       FIELD("todayClearCount", TodayClearCount), FIELD("todaySkipCount", TodaySkipCount));

namespace {

bool HasAllStars(const UserQuestModel& quest) {
    return quest.IsFirstClear() && quest.IsDownClear() && quest.IsNoDownClear();
}

} // namespace

bool UserQuestModel::IsBossEvent() const {
    return Mst_QuestAreaData && Mst_QuestAreaData->Category == Core::QuestCategory::Event &&
           Mst_QuestAreaData->EventType == Core::QuestEventType::BOSS_EVENT;
}

bool UserQuestModel::CanPlayMoreOfToday() const {
    const int32_t limit = Mst_QuestData->MaxPlayInDay;
    return limit == 0 || TodayClearCount < limit;
}

int32_t UserQuestModel::GetRestPlayCount() const {
    return IsNoLimitPlay() ? std::numeric_limits<int32_t>::max()
                           : Mst_QuestData->MaxPlayInDay - TodayClearCount;
}

bool UserQuestModel::CheckSkipMoreOfToday(int32_t skipCount) const {
    if (!HasAllStars(*this)) return false;
    return IsNoLimitSkip() || skipCount + TodaySkipCount < Mst_QuestData->MaxSkipInDay;
}

int32_t UserQuestModel::GetRestSkipCount() const {
    if (!HasAllStars(*this)) return 0;
    return IsNoLimitSkip() ? std::numeric_limits<int32_t>::max()
                           : Mst_QuestData->MaxSkipInDay - TodaySkipCount;
}

} // namespace CoreManager::Quest
