#pragma once

#include <cstdint>

namespace Gui::Quest {

// The ways from the quest scene to others. It waits hidden below them and is shown again when they return.
struct QuestCommand {
    // In place of all scenes; the result then loads the quests alone. What this scene leaves on the
    // blackboard finds its way back.
    static void GotoBattle();

    static void GotoExchange(int32_t shopId);
    static void GotoMission();
    static void GotoPresent();
    // Over the quest scene, which stays in sight.
    static void GotoStaminaRecovery();
};

} // namespace Gui::Quest
