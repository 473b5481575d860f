#pragma once

#include "features/deck/widgets/DeckSettingOrder.h"

namespace Gui::Pvp {

// The ways from the arena to other screens. It waits hidden below them.
struct PvpCommand {
    static void GotoExchange(int32_t shopId);
    static void GotoPresent();
    static void GotoCharacterEquipment(const DeckSettingOrder::UserCharacter& character);
    static void GotoDeckFormation(DeckSettingOrder order); // whose members the contest allows
    static void GotoCharacterPreview(int32_t characterId);
};

} // namespace Gui::Pvp
