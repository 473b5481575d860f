#pragma once

#include "framework/SimpleSingleTone.h"
#include "startup/GameInitManager.h"

#include <memory>

namespace Gui {

// Brings the game's managers to life, and resets them on the way back to the title:
//
//     ApplicationManager::Instance()->InitApplicationManager();
//     ApplicationManager::Instance()->ApplicationManagerInitialize(onMasterData, onFailure);
//     ApplicationManager::Instance()->LoadUserData(onUserData, onFailure);
class ApplicationManager : public Core::SimpleSingleTone<ApplicationManager> {
    COMPONENT(ApplicationManager)
public:
    void InitApplicationManager();
    void ApplicationManagerInitialize(const Callback& loadMasterDataFinished,
                                      const Callback& loadMasterDataFailure);
    void LoadUserData(const Callback& loadUserDataFinished, const Callback& loadUserDataFailed);
    void ResetAllManager(); // to begin anew with InitApplicationManager
    void ResetAllManger();  // to load everything anew with the present initialiser
    void ReInitiallizeAllManager();
    InitActionResult GetGameManagerInitStatus() { return Initialiser().InitStatus(); }

    void ClearAndQuitManager();

    // What the player may clear in the support window: downloaded bundles, and what the device has saved.
    void GameCacheClear();
    void GameStorageClear();

private:
    GameInitManager& Initialiser();

    std::unique_ptr<GameInitManager> m_InitManager;
};

} // namespace Gui
