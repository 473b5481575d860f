#pragma once

#include "features/character/widgets/CharacterGroupsPopup.h"
#include "features/raid/screens/top/RaidTopViewModel.h"

namespace Gui::RaidTop {

// Lists the characters that give more damage points (the part raid/BonusInfo).
class RaidPointBonusInfoPopup : public CharacterGroupsPopup {
    COMPONENT(RaidPointBonusInfoPopup)
public:
    void Open(const RaidTopViewModel& model);
};

} // namespace Gui::RaidTop
