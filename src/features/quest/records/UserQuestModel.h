#pragma once

#include "engine/data/Field.h"
#include "features/quest/records/QuestRows.h"

#include <map>

namespace CoreManager::Quest {

// The player's progress in a quest. A quest without such a record is locked.
struct UserQuestModel {
    int32_t QuestId{};
    int32_t PlayCount{};
    int32_t ClearCount{};
    int32_t FirstClearFlg{}; // these three flags are the quest's stars
    int32_t DownClearFlg{};
    int32_t NoDownClearFlg{};
    int32_t TodayClearCount{};
    int32_t TodaySkipCount{};

    Engine::Ptr<const QuestDataModel> Mst_QuestData;
    Engine::Ptr<const QuestAreaModel> Mst_QuestAreaData;
    Engine::Ptr<const QuestAdvModel> Mst_QuestAdvData;
    Engine::Ptr<const QuestDropBoostMasterModel> Mst_QuestDropBoostMasterData;
    std::vector<Engine::Ptr<const QuestDropBoostConditionGroupMasterModel>>
        Mst_QuestDropBoostConditionGroupMasterList;
    std::map<int32_t, QuestDropBoostType> QuestDropBoostDic; // by character ID; empty if there are no boosts

    bool IsNew() const { return PlayCount == 0 && ClearCount == 0; }
    bool IsClear() const { return ClearCount > 0; }
    bool IsFirstClear() const { return FirstClearFlg == 1; }
    bool IsDownClear() const { return DownClearFlg == 1; }
    bool IsNoDownClear() const { return NoDownClearFlg == 1; }
    bool IsPerfectClear() const { return IsClear() && IsDownClear() && IsNoDownClear(); }
    bool IsBossEvent() const;

    // How often the quest can still be played today, and cleared by ticket. Tickets need all three stars.
    bool IsNoLimitPlay() const { return Mst_QuestData->MaxPlayInDay < 1; }
    bool CanPlayMoreOfToday() const;
    int32_t GetRestPlayCount() const;
    bool IsNoLimitSkip() const { return Mst_QuestData->MaxSkipInDay < 1; }
    bool CanSkipMoreOfToday() const { return CheckSkipMoreOfToday(0); }
    bool CheckSkipMoreOfToday(int32_t skipCount) const;
    int32_t GetRestSkipCount() const;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Quest
