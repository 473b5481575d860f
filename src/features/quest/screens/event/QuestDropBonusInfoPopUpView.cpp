#include "features/quest/screens/event/QuestDropBonusInfoPopUpView.h"

#include "features/character/CharacterManager.h"
#include "features/quest/screens/QuestContext.h"
#include "features/quest/screens/QuestView.h"
#include "framework/LibraryManager.h"

#include <algorithm>

namespace Gui::Quest {

COMPONENT_TYPE(QuestDropBonusInfoPopUpView, CharacterGroupsPopup);

void QuestDropBonusInfoPopUpView::Open(const CoreManager::Quest::UserQuestModel& quest) {
    if (quest.QuestDropBoostDic.empty()) return;
    auto groups = quest.Mst_QuestDropBoostConditionGroupMasterList;
    std::ranges::stable_sort(groups, std::greater(),
                             [](const auto& group) { return std::pair(group->BoostType, group->BoostRate); });
    const auto characterManager = Core::Library<CoreManager::Character::CharacterManager>();
    std::vector<Group> shown;
    for (const auto& group : groups) {
        std::vector<CharacterMaster>& characters = shown.emplace_back(group->Description).Characters;
        for (const int32_t id : group->Characters())
            if (const auto row = characterManager->GetCharacterMasterModel(id)) characters.push_back(row);
        // The rarest first.
        std::ranges::stable_sort(characters, {}, [](const auto& row) {
            return std::pair(-static_cast<int32_t>(row->Rarity), row->CharacterId);
        });
    }
    CharacterGroupsPopup::Open(quest.Mst_QuestData->QuestName, shown, QuestContext::AddUnloadList,
                               [](int32_t id) { QuestContext::View().OpenCharacterDetail(id); });
}

} // namespace Gui::Quest
