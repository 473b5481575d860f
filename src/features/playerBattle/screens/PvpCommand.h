#pragma once

#include "features/deck/widgets/DeckSettingOptions.h"

namespace Gui::Pvp {

// Opens other screens from the arena, which stays hidden behind them.
struct PvpCommand {
    static void GotoExchange(int32_t shopId);
    static void GotoPresent();
    static void GotoCharacterEquipment(const DeckSettingOptions::UserCharacter& character);
    static void GotoDeckFormation(DeckSettingOptions options); // only with members that the contest allows
    static void GotoCharacterPreview(int32_t characterId);
};

} // namespace Gui::Pvp
