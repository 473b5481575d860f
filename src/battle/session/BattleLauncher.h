#pragma once

#include "scenes/LoadSceneConst.h"

#include <functional>

namespace Gui::Battle {

// Leads from a menu into a battle:
//
//     if (BattleLauncher::WarnIfBoxesFull(MoveScenePoint::Pvp)) return;
//     manager->PlayerBattleStart(
//         areaId, [](...) { BattleLauncher::OpenBattleScene(LoadSceneConst::PLAYER_BATTLE); });
struct BattleLauncher {
    // Returns true if the character or equipment box is too full for a battle. A popup then offers to sell
    // some or to visit the shop; `afterSelling` is called when the player comes back from selling.
    static bool WarnIfBoxesFull(MoveScenePoint from, const std::function<void()>& afterSelling = {});

    // Replaces all scenes with the battle scene, behind the loading window. After the result, only the menu's
    // scene is loaded again; it restores its state from what it left in Core::DataManager.
    static void OpenBattleScene(const char* battleScene = LoadSceneConst::BATTLE_LOAD);
};

} // namespace Gui::Battle
