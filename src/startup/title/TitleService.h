#pragma once

#include "startup/maintenance/MaintenanceCheckManager.h"
#include "startup/title/AppVersionCheckManager.h"

#include <functional>
#include <string>

namespace Gui {

// Prepares the game, step by step: checks for maintenance and new versions, loads all master data, signs in
// and loads the player's data. If a step fails, the player sees a message and can retry or start over.
class TitleService {
public:
    using Callback = std::function<void()>;

    // Calls back once, when the player can start.
    void LoadInitData(Callback callback);

private:
    void CheckMaintenance();
    void MaintenanceCheckFinished(MaintenanceResultType result,
                                  const Engine::Ptr<MaintenanceInfoModel>& info);
    void CheckAppVersion();
    void AppVersionCheckFinished(VersionCheckResultType result, const Engine::Ptr<AppVersionModel>& info);
    void CheckMansterVersion();
    static void InitAssetManager();
    void LoadBackground();
    void InitManager();
    void LoadUserData();
    void LoadUserDataSuccess();
    void LoadFailed();

    void ShowConnectionError(bool isTimeOut);
    void SetUserId() const;

    Callback m_callback;
    std::string _userDisplayId;
};

} // namespace Gui
