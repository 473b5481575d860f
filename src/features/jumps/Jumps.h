#pragma once

#include "records/BannerMoveType.h"
#include "scenes/Screens.h"

namespace Gui {

// The ways that missions, tasks of the pass, campaigns and banners lead. All name the places by the same
// numbers, and an id where a place has several pages: the quest, an event's area or the gacha.
//
//     Jumps::Go(banner.MoveType, banner.MoveId, MoveScenePoint::RaidTop);  and back to the raid
//     Jumps::Leave(mission.MissionMove, 0, MoveScenePoint::Mission);       and back home
//
// Where the player still lacks the building for it, a window says so and nothing happens.
struct Jumps {
    using Place = Core::BannerMoveType;
    using Callback = Screens::Callback;

    // The screen that asks waits hidden. Then comes once the other one stands.
    static void Go(Place place, int32_t id, const ScreenName& from, Callback then = {});
    // The screen that asks ends, with all that wait behind it.
    static void Leave(Place place, int32_t id, const ScreenName& screen);
};

} // namespace Gui
