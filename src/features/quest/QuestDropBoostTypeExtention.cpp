#include "features/quest/QuestDropBoostTypeExtention.h"

namespace CoreManager::Quest {

QuestDropBoostTypeExtention::Boosts QuestDropBoostTypeExtention::BoostsOf(const Conditions& conditions) {
    Boosts boosts;
    for (const auto& condition : conditions)
        for (const int32_t character : condition->Characters()) {
            QuestDropBoostType& boost = boosts[character]; // NONE at first
            boost = Combine(boost, static_cast<QuestDropBoostType>(condition->BoostType));
        }
    return boosts;
}

} // namespace CoreManager::Quest
