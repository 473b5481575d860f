#pragma once

#include "startup/maintenance/MaintenanceCheckManager.h"
#include "startup/title/AppVersionCheckManager.h"

#include <functional>
#include <string>

namespace Gui {

// Gets everything ready to play, one step after the other: is the game open, is it the newest, then all
// master data, the login and the player's own data. A step that fails says so and offers the way on.
class TitleService {
public:
    using Callback = std::function<void()>;

    // The callback comes once, when the player can begin.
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
