#include "features/quest/screens/QuestChecks.h"

#include "features/campaign/CampaignManager.h"
#include "features/item/records/UserItemModel.h"
#include "features/quest/QuestManager.h"
#include "features/quest/screens/QuestCommand.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"
#include "texts/CommonMessages.h"
#include "texts/QuestMessages.h"
#include "ui/AlertPopupManager.h"

#include <algorithm>

namespace Gui::Quest {

int32_t QuestChecks::GetCampaignStaminaCost(const CoreManager::Quest::QuestDataModel& quest) {
    const auto area = Core::Library<CoreManager::Quest::QuestManager>()->GetQuestAreaMasterData(quest.AreaId);
    if (!area) return quest.Stamina;
    return Core::Library<CoreManager::Campaign::CampaignManager>()->GetStamina(quest.Stamina, area->Category);
}

bool QuestChecks::HaveEnoughStamina(const UserQuestModel& quest) {
    return CoreManager::User::Player().UserInfo->Stamina() >= GetCampaignStaminaCost(*quest.Mst_QuestData);
}

bool QuestChecks::HaveEnoughSortieItem(const UserQuestModel& quest) {
    const CoreManager::Quest::QuestDataModel& row = *quest.Mst_QuestData;
    return row.SortieItemId == 0 ||
           std::ranges::any_of(CoreManager::User::Player().UserItems, [&](const auto& item) {
               return item->ItemId == row.SortieItemId && item->Count >= row.SortieItemCount;
           });
}

void QuestChecks::OfferStamina() {
    AlertPopupManager::Ask(MessageConstants::NotEnoughStamina, {.Then = &QuestCommand::GotoStaminaRecovery});
}

} // namespace Gui::Quest
