#pragma once

#include "features/quest/records/UserQuestModel.h"

namespace CoreManager::Character {
struct CharacterMainMasterModel;
}

namespace CoreManager::Quest {

// Whom a quest's battle field suits: those who fly, or those who don't.
struct QuestBattleFieldTypeExtention {
    static std::string ToString(Core::QuestBattleFieldType type);
    // Whether it suits this character. Only boss events know such fields.
    static bool IsDisplayAble(const UserQuestModel& userQuestModel,
                              const Character::CharacterMainMasterModel& characterMain);
};

} // namespace CoreManager::Quest
