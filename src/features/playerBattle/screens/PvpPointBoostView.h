#pragma once

#include "features/character/widgets/CharacterGroupsPopup.h"

namespace CoreManager::PlayerBattle {
struct PlayerBattleDataModel;
}

namespace Gui::Pvp {

// Who brings more points in a contest. A touch shows the character on a screen of its own.
class PvpPointBoostView : public CharacterGroupsPopup {
    COMPONENT(PvpPointBoostView)
public:
    void Open(const CoreManager::PlayerBattle::PlayerBattleDataModel& contest);
};

} // namespace Gui::Pvp
