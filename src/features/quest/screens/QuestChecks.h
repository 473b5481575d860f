#pragma once

#include "features/quest/records/UserQuestModel.h"

namespace Gui::Quest {

// What windows ask before they let the player go to battle. The server asks the same once more.
struct QuestChecks {
    using UserQuestModel = CoreManager::Quest::UserQuestModel;

    static int32_t GetCampaignStaminaCost(const CoreManager::Quest::QuestDataModel& quest);
    static bool HaveEnoughStamina(const UserQuestModel& quest);
    static bool HaveEnoughSortieItem(const UserQuestModel& quest);

    static void OfferStamina(); // to refill it
};

} // namespace Gui::Quest
