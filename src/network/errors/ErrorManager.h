#pragma once

#include "engine/Ref.h"
#include "framework/BaseManager.h"
#include "network/errors/ServiceResultStatus.h"

namespace Core::Network {

// Turns a status into what the player sees. The status decides, not the opener: an opener's text only stands
// where the status has none of its own.
class ErrorManager : public BaseManager {
public:
    static constexpr int32_t NoCode = -1;

    static Engine::Ref<ErrorManager> Instance();

    void Initialize() override;
    void LoadUserData() override;
    void ClearMaster() override { SetIsInitialized(true); } // it has no data to load again

    // Whether the player goes on from the title after this failure, or stays on the screen.
    static bool IsBackToTitle(int32_t status);

    void OpenSystemErrorPopup(int32_t status);
    void OpenLoginErrorPopup(int32_t status, const std::string& message); // the message is for the log
    void OpenMasterVersionErrorPopup(int32_t status);
    void OpenAppVersionUpdatePopup(int32_t status);
    void OpenTimeoutErrorPopup(int32_t status);
    // The reply may bring up to four pieces of the text.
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
    void QuitAllTasks(); // the periodic ones
    void ShowDebugErrorMessage(int32_t status, const std::string& message = {});

private:
    void Open(int32_t status, const std::string& message);
};

// What a login says that goes wrong or gets a bare word for an answer.
struct LoginErrorRouter {
    static void Send(const std::string& message);
    static bool IsAuthAccessUrl(const std::string& message);
    static bool IsForbiddenAccess(const std::string& message);
};
struct SpecialResponseHandler {
    static bool Filter(const std::string& reply); // true when it was such a word
};

// The server no longer knows the account: what this device knows of it goes, too.
void ForgetDeletedAccount();

} // namespace Core::Network
