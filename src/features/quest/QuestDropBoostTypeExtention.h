#pragma once

#include "features/quest/records/UserQuestModel.h"

#include <map>

namespace CoreManager::Quest {

// How characters boost the drops of a quest.
struct QuestDropBoostTypeExtention {
    using Boosts = std::map<int32_t, QuestDropBoostType>;
    using Conditions = std::vector<Engine::Ptr<const QuestDropBoostConditionGroupMasterModel>>;

    static Boosts BoostsOf(const Conditions& conditions);

    // NONE if the character has no boost.
    static QuestDropBoostType GetType(const Engine::Ptr<UserQuestModel>& userQuestModel,
                                      int32_t characterId) {
        return userQuestModel ? GetType(userQuestModel->QuestDropBoostDic, characterId)
                              : QuestDropBoostType::NONE;
    }
    static QuestDropBoostType GetType(const Boosts& dic, int32_t characterId) {
        const auto found = dic.find(characterId);
        return found == dic.end() ? QuestDropBoostType::NONE : found->second;
    }

    // Combines two boosts: of the same character, or of several members of a deck.
    static QuestDropBoostType Combine(QuestDropBoostType a, QuestDropBoostType b) {
        if (b == QuestDropBoostType::NONE || a == b) return a;
        return a == QuestDropBoostType::NONE ? b : QuestDropBoostType::DROP_ITEM_AND_COUNT_RATE;
    }
};

} // namespace CoreManager::Quest
