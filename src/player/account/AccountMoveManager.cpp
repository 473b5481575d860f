#include "player/account/AccountMoveManager.h"

#include "engine/Log.h"
#include "engine/platform/Platform.h"
#include "network/errors/FailureWindows.h"
#include "network/requests/ApiClient.h"
#include "network/settings/UserBuildSettingConst.h"
#include "texts/CommonMessages.h"

namespace CoreManager::Account {

using Core::Network::ApiClient;

bool AccountMoveManager::IsNetworkReachability() {
    const Core::Network::UserBuildSettingConst& settings = Core::Network::UserBuildSettingConst::Instance();
    return Engine::Platform::Current().IsOnline(settings.ProtocolHttp() + settings.ServerName());
}

bool AccountMoveManager::IsReadyToFinalize() {
    return ApiClient::Instance().IsCustomAuth();
}

void AccountMoveManager::CancelMove() {
    ApiClient::Instance().ClearCustomAuth();
}

void AccountMoveManager::NetWorkNotReachablePopup() {
    Core::Network::FailureWindows::Current().ShowAlert(Gui::MessageConstants::NetWorkNotReachable);
}

void AccountMoveManager::LogStep(const char* step, int32_t status, const Engine::Json& reply) {
    const std::string line = std::string(step) + " status: " + std::to_string(status);
    if (status == Status::Success)
        Engine::Log::Debug(line + ", reply: " + reply["status"].ToText());
    else
        Engine::Log::Error(line);
}

void AccountMoveManager::FinishExecute(const Engine::Json& reply, const Callback& callback) {
    const bool hasCredentials = ApiClient::Instance().RenewUpdateDeviceRequestToken(reply);
    if (!hasCredentials) return ShowError(Status::IllegalResponse, reply);
    callback(Status::Success);
}

void AccountMoveManager::Finalize(const AccountMoveService& service, Callback callback) {
    if (!IsNetworkReachability()) return NetWorkNotReachablePopup();
    service.Finalize([this, callback](int32_t status, const Engine::Json& reply) {
        LogStep("Finalize", status, reply);
        ApiClient::Instance().ClearCustomAuth(); // signs as the device's own account again
        if (status != Status::Success) return ShowError(status, reply);
        const bool isSaved = ApiClient::Instance().RenewFinalizeUpdateToken(reply);
        if (!isSaved) return ShowError(Status::IllegalResponse, reply);
        callback(status);
    });
}

} // namespace CoreManager::Account
