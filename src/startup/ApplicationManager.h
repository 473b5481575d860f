#pragma once

#include "framework/SimpleSingleTone.h"
#include "startup/GameInitManager.h"

#include <memory>

namespace Gui {

// Creates the game's managers, loads their data, and resets them when the game returns to the title:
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
    void ResetAllManager(); // InitApplicationManager must be called again
    void ResetAllManger();  // keeps the initialiser, ready to load everything again
    void ReInitiallizeAllManager();
    InitActionResult GetGameManagerInitStatus() { return Initialiser().InitStatus(); }

    void ClearAndQuitManager();

    // For the support window: delete the downloaded bundles, and some of the data saved on the device.
    void GameCacheClear();
    void GameStorageClear();

private:
    GameInitManager& Initialiser();

    std::unique_ptr<GameInitManager> m_InitManager;
};

} // namespace Gui
