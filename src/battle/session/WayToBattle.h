#pragma once

#include "scenes/LoadSceneConst.h"

#include <functional>

namespace Gui::Battle {

// The one way from a menu into a battle:
//
//     if (WayToBattle::TellOfFullBoxes(MoveScenePoint::Pvp)) return;
//     manager->PlayerBattleStart(areaId, [](...) { WayToBattle::Go(LoadSceneConst::PLAYER_BATTLE); });
struct WayToBattle {
    // The boxes of characters and equipment. When one is too full, the player is told, and asked where to go
    // from this screen, which waits hidden until the player returns.
    static bool TellOfFullBoxes(MoveScenePoint from, const std::function<void()>& returned = {});

    // Behind the loading window, in place of all scenes; the result then loads the menu's scene alone. What
    // that leaves on the blackboard finds its way back.
    static void Go(const char* battleScene = LoadSceneConst::BATTLE_LOAD);
};

} // namespace Gui::Battle
