#pragma once

#include "engine/data/Field.h"

namespace CoreManager::Quest {

struct QuestAdvModel;
struct QuestAreaModel;
struct QuestDataModel;
struct QuestDropBoostConditionGroupMasterModel;
struct QuestDropBoostMasterModel;

// How far the player has come with a quest. A quest without such a record is locked.
struct UserQuestModel {
    int32_t QuestId{};
    int32_t PlayCount{};
    int32_t ClearCount{};
    int32_t FirstClearFlg{}; // the three marks of a clear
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

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Quest
