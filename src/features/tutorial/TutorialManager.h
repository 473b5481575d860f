#pragma once

#include "player/GameBaseManager.h"

namespace CoreManager::Tutorial {

// Advances a new player through the tutorial.
class TutorialManager : public Application::GameBaseManager {
public:
    using Callback = std::function<void()>;

    bool IsInternalBundleState = true; // the current step uses bundles shipped with the program

    // Reports the current step as done. After the last step all data is loaded again, so that the game starts
    // with what the player has by then. Calls back only if all this succeeds; otherwise the player returns to
    // the title, and resumes at the step that the server knows.
    void UpdateStep(Callback callback);

private:
    static void TutorialCompleteReloadManager(const Callback& callback);
    static void ReturnToTitleAfterError();
};

} // namespace CoreManager::Tutorial
