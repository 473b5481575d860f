#pragma once

#include "features/character/widgets/CharacterGroupsPopup.h"
#include "features/quest/records/UserQuestModel.h"

namespace Gui::Quest {

// Lists the characters that boost a quest's drops, grouped by their effect (the part quest/DropBonus).
class QuestDropBonusInfoPopUpView : public CharacterGroupsPopup {
    COMPONENT(QuestDropBonusInfoPopUpView)
public:
    void Open(const CoreManager::Quest::UserQuestModel& quest); // does nothing for a quest without boosts
};

} // namespace Gui::Quest
