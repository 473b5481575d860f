#pragma once

#include "scenes/Screens.h"

#include <functional>

namespace Gui {

// Somebody has fewer crystals than a thing costs. He may buy some, and is back where he was afterwards:
//
//     if (user.TotalGem() < cost) return CrystalShortage::OfferShop(MoveScenePoint::RaidTop);
struct CrystalShortage {
    // What stands over that screen closes itself before the player leaves it.
    static void OfferShop(const ScreenName& from, std::function<void()> beforeLeaving = {});
};

} // namespace Gui
