#pragma once

namespace Gui {

// What the managers ask for at the start, one after the other. Each would wait for the answer to the one
// before it; so all questions go out at once, and the managers find the answers on their way.
struct StartupRequests {
    static void AskForMasterData();
    static void AskForUserData(); // once the player has signed in
    static void ForgetRest();
};

} // namespace Gui
