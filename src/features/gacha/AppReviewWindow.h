#pragma once

#include "records/Rarity.h"

namespace Gui::Gacha {

// After a lucky draw the store's own window may ask what the player thinks of the game, once for each version
// that the server names. This machine has no store: it is only noted that he would have been asked.
struct AppReviewWindow {
    static void OpenByGacha(Core::Rarity highest); // of the characters that came
};

} // namespace Gui::Gacha
