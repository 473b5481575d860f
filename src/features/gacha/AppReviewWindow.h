#pragma once

#include "records/Rarity.h"

namespace Gui::Gacha {

// After a six-star character is drawn, the store's own window may ask for a review, once for each version
// that the server names. There is no store here, so the request is only logged.
struct AppReviewWindow {
    static void OpenByGacha(Core::Rarity highest); // among the characters drawn
};

} // namespace Gui::Gacha
