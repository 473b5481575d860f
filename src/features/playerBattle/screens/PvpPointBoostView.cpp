#include "features/playerBattle/screens/PvpPointBoostView.h"

#include "features/character/CharacterManager.h"
#include "features/playerBattle/records/PlayerBattleDataModel.h"
#include "features/playerBattle/screens/PvpCommand.h"
#include "features/playerBattle/screens/PvpContext.h"
#include "framework/LibraryManager.h"
#include "texts/PvpMessages.h"

namespace Gui::Pvp {

COMPONENT_TYPE(PvpPointBoostView, CharacterGroupsPopup);

void PvpPointBoostView::Open(const CoreManager::PlayerBattle::PlayerBattleDataModel& contest) {
    const auto characters = Core::Library<CoreManager::Character::CharacterManager>();
    std::vector<Group> groups;
    for (const auto& condition : contest.PlayerBattlePointBoostConditions) {
        Group& group = groups.emplace_back(condition->Description);
        for (const int32_t id : condition->CharacterIdConditions())
            if (const auto row = characters->GetCharacterMasterModel(id)) group.Characters.push_back(row);
    }
    CharacterGroupsPopup::Open(MessageConstants::PvpTopTitle, groups, PvpContext::AddUnloadList,
                               &PvpCommand::GotoCharacterPreview);
}

} // namespace Gui::Pvp
