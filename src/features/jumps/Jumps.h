#pragma once

#include "records/BannerMoveType.h"
#include "scenes/Screens.h"

namespace Gui {

// Opens the screens to which missions, battle pass tasks, campaigns and banners link. They all identify a
// screen by the same number, plus an id if it has several pages: of a quest, an event's area or a gacha.
//
//     Jumps::Go(banner.MoveType, banner.MoveId, MoveScenePoint::RaidTop); // later returns to the raid
//     Jumps::Leave(mission.MissionMove, 0, MoveScenePoint::Mission);      // later returns home
//
// If the player hasn't built the building that a screen needs, only a message says so.
struct Jumps {
    using Place = Core::BannerMoveType;
    using Callback = Screens::Callback;

    // Hides the current screen and opens the new one, then runs the callback.
    static void Go(Place place, int32_t id, const ScreenName& from, Callback then = {});
    // The same, but then closes the current screen and all that are hidden behind it.
    static void Leave(Place place, int32_t id, const ScreenName& screen);
};

} // namespace Gui
