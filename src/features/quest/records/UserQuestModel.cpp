#include "features/quest/records/UserQuestModel.h"

namespace CoreManager::Quest {

RECORD(UserQuestModel, FIELD("questId", QuestId), FIELD("playCount", PlayCount),
       FIELD("clearCount", ClearCount), FIELD("firstClearFlg", FirstClearFlg),
       FIELD("downClearFlg", DownClearFlg), FIELD("noDownClearFlg", NoDownClearFlg),
       FIELD("todayClearCount", TodayClearCount), FIELD("todaySkipCount", TodaySkipCount));

} // namespace CoreManager::Quest
