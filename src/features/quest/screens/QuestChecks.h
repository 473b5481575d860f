#pragma once

#include "features/quest/records/UserQuestModel.h"

namespace Gui::Quest {

// Checks before a battle. The server repeats them.
struct QuestChecks {
    using UserQuestModel = CoreManager::Quest::UserQuestModel;

    static int32_t GetCampaignStaminaCost(const CoreManager::Quest::QuestDataModel& quest);
    static bool HaveEnoughStamina(const UserQuestModel& quest);
    static bool HaveEnoughSortieItem(const UserQuestModel& quest);

    static void OfferStamina(); // asks whether to refill it
};

} // namespace Gui::Quest
