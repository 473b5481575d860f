#pragma once

#include "features/character/widgets/CharacterGroupsPopup.h"

namespace CoreManager::PlayerBattle {
struct PlayerBattleDataModel;
}

namespace Gui::Pvp {

// The characters that earn extra points in a contest. A tap opens a character's preview screen.
class PvpPointBoostView : public CharacterGroupsPopup {
    COMPONENT(PvpPointBoostView)
public:
    void Open(const CoreManager::PlayerBattle::PlayerBattleDataModel& contest);
};

} // namespace Gui::Pvp
