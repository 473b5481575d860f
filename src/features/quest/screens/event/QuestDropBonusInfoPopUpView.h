#pragma once

#include "features/character/widgets/CharacterGroupsPopup.h"
#include "features/quest/records/UserQuestModel.h"

namespace Gui::Quest {

// Who makes a quest give more, by what they do for it (the part quest/DropBonus).
class QuestDropBonusInfoPopUpView : public CharacterGroupsPopup {
    COMPONENT(QuestDropBonusInfoPopUpView)
public:
    void Open(const CoreManager::Quest::UserQuestModel& quest); // nothing for a quest without such
};

} // namespace Gui::Quest
