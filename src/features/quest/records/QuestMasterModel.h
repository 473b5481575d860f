#pragma once

#include "engine/data/Field.h"
#include "features/quest/records/QuestRows.h"

namespace CoreManager::Quest {

struct QuestMasterModel {
    std::vector<QuestCategoryModel> QuestCategoryMasters;
    std::vector<QuestDifficultyModel> QuestDifficultyMasters;
    std::vector<QuestAreaModel> QuestAreaMasters;
    std::vector<QuestDataModel> QuestMasters;
    std::vector<QuestEventAreaGroupModel> QuestEventAreaGroupMasters;
    std::vector<QuestAdvModel> QuestAdvMasters;
    std::vector<QuestDropBoostMasterModel> QuestDropBoostMasters;
    std::vector<QuestDropBoostConditionGroupMasterModel> QuestDropBoostConditionGroupMasters;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Quest
