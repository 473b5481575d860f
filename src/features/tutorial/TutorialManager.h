#pragma once

#include "player/GameBaseManager.h"

namespace CoreManager::Tutorial {

// The first steps of a new player.
class TutorialManager : public Application::GameBaseManager {
public:
    using Callback = std::function<void()>;

    bool IsInternalBundleState = true; // the step at hand plays from what ships with the program

    // Tells the server that the present step is done. With the last one the whole game is loaded anew, so
    // that it begins from what a player has by then. Calls back when all that worked; otherwise the player
    // goes on from the title, at the step that the server knows.
    void UpdateStep(Callback callback);

private:
    static void TutorialCompleteReloadManager(const Callback& callback);
    static void BeginAnew();
};

} // namespace CoreManager::Tutorial
