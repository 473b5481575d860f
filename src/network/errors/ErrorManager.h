#pragma once

#include "engine/Ref.h"
#include "framework/BaseManager.h"
#include "network/errors/ServiceResultStatus.h"

namespace Core::Network {

// Shows errors to the player. The status determines the window and its text; the caller's text is only used
// if the status has none of its own.
class ErrorManager : public BaseManager {
public:
    static constexpr int32_t NoCode = -1;

    static Engine::Ref<ErrorManager> Instance();

    void Initialize() override;
    void LoadUserData() override;
    void ClearMaster() override { SetIsInitialized(true); } // it has no data to reload

    // Whether this error sends the player back to the title, instead of staying on the screen.
    static bool IsBackToTitle(int32_t status);

    void OpenSystemErrorPopup(int32_t status);
    void OpenLoginErrorPopup(int32_t status, const std::string& message); // the message is only logged
    void OpenMasterVersionErrorPopup(int32_t status);
    void OpenAppVersionUpdatePopup(int32_t status);
    void OpenTimeoutErrorPopup(int32_t status);
    // The reply may contain up to four parts of the text.
    void OpenMaintenancePopup(int32_t status, const Engine::Json& data = {});
    void OpenAssetDownloadErrorPopup(int32_t status);
    void OpenForbiddenUserAccessErrorPopup(int32_t status);
    void OpenRefusedLoginPopup();
    void OpenIntentionalDeleteRequestedUserAccessErrorPopup(int32_t status);
    void OpenConnectionErrorPopup(int32_t status, const std::string& message = {});
    void OpenRetryPopup(std::function<void()> retry);

    void SetErrorInfo(int32_t status, const std::string& message);
    void OpenErrorPopup(int32_t status, const std::string& message, bool isBackToTitle = false);
    void UpdateAppVersion(const std::string& message);

    void GotoApplicationStore();
    void QuitAllTasks(); // stops all periodic tasks
    void ShowDebugErrorMessage(int32_t status, const std::string& message = {});

private:
    void Open(int32_t status, const std::string& message);
};

// Show login errors to the player: error messages, and replies that are only a code word like "maintenance".
struct LoginErrorRouter {
    static void Send(const std::string& message);
    static bool IsAuthAccessUrl(const std::string& message);
    static bool IsForbiddenAccess(const std::string& message);
};
struct SpecialResponseHandler {
    static bool Filter(const std::string& reply); // true if it was a code word
};

// Removes the account from this device, after the server has deleted or refused it.
void ForgetDeletedAccount();

} // namespace Core::Network
