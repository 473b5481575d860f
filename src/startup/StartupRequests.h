#pragma once

namespace Gui {

// Sends the managers' start-up requests ahead of time and in parallel. The managers load one after the other,
// so each would otherwise wait for the replies to all before it.
struct StartupRequests {
    static void PrefetchMasterData();
    static void PrefetchUserData(); // once the player has signed in
    static void DropPrefetched();   // drops the replies that no manager has used
};

} // namespace Gui
