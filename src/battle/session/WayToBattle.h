#pragma once

#include "scenes/LoadSceneConst.h"

#include <functional>

namespace Gui::Battle {

// Leads from a menu into a battle:
//
//     if (WayToBattle::TellOfFullBoxes(MoveScenePoint::Pvp)) return;
//     manager->PlayerBattleStart(areaId, [](...) { WayToBattle::Go(LoadSceneConst::PLAYER_BATTLE); });
struct WayToBattle {
    // Returns true if the character or equipment box is too full for a battle. The player is then told and
    // can go and make room, while this screen waits hidden for their return.
    static bool TellOfFullBoxes(MoveScenePoint from, const std::function<void()>& returned = {});

    // Replaces all scenes with the battle scene, behind the loading window. After the result, only the menu's
    // scene is loaded again; what the menu has left in Core::DataManager restores its state.
    static void Go(const char* battleScene = LoadSceneConst::BATTLE_LOAD);
};

} // namespace Gui::Battle
