#pragma once

#include <cstdint>

namespace Gui::Quest {

// Opens other scenes from the quest scene, which is hidden until the player returns.
struct QuestCommand {
    // Replaces all scenes with the battle. After the result, only the quest scene is loaded again; what it
    // has left in the DataManager restores its state.
    static void GotoBattle();

    static void GotoExchange(int32_t shopId);
    static void GotoMission();
    static void GotoPresent();
    // Opens over the quest scene, which stays visible.
    static void GotoStaminaRecovery();
};

} // namespace Gui::Quest
