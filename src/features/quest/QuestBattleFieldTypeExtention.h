#pragma once

#include "features/quest/records/UserQuestModel.h"

namespace CoreManager::Quest {

// A quest's battle field can favour flying characters, or those on the ground.
struct QuestBattleFieldTypeExtention {
    static std::string ToString(Core::QuestBattleFieldType type);
    // Whether the field favours characters of this type. Only boss events have such fields.
    static bool IsDisplayAble(const UserQuestModel& userQuestModel, int32_t characterFieldType);
};

} // namespace CoreManager::Quest
