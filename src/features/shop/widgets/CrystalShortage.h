#pragma once

#include "scenes/Screens.h"

#include <functional>

namespace Gui {

// For players who have fewer crystals than something costs. Offers to open the shop, which returns to the
// same screen afterwards:
//
//     if (user.TotalGem() < cost) return CrystalShortage::OfferShop(MoveScenePoint::RaidTop);
struct CrystalShortage {
    // `beforeLeaving` is called before the shop opens, to close any windows over that screen.
    static void OfferShop(const ScreenName& from, std::function<void()> beforeLeaving = {});
};

} // namespace Gui
