#pragma once

#include "features/quest/records/UserQuestModel.h"

#include <map>

namespace CoreManager::Quest {

// What characters make a quest drop, by their ids.
struct QuestDropBoostTypeExtention {
    using Boosts = std::map<int32_t, QuestDropBoostType>;
    using Conditions = std::vector<Engine::Ptr<const QuestDropBoostConditionGroupMasterModel>>;

    static Boosts BoostsOf(const Conditions& conditions);

    // NONE for a character who brings nothing.
    static QuestDropBoostType GetType(const Engine::Ptr<UserQuestModel>& userQuestModel,
                                      int32_t characterId) {
        return userQuestModel ? GetType(userQuestModel->QuestDropBoostDic, characterId)
                              : QuestDropBoostType::NONE;
    }
    static QuestDropBoostType GetType(const Boosts& dic, int32_t characterId) {
        const auto found = dic.find(characterId);
        return found == dic.end() ? QuestDropBoostType::NONE : found->second;
    }

    // Two kinds at once: of one character, or of a whole deck, one member after the other.
    static QuestDropBoostType Combine(QuestDropBoostType a, QuestDropBoostType b) {
        if (b == QuestDropBoostType::NONE || a == b) return a;
        return a == QuestDropBoostType::NONE ? b : QuestDropBoostType::DROP_ITEM_AND_COUNT_RATE;
    }
};

} // namespace CoreManager::Quest
