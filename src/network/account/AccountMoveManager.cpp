#include "network/account/AccountMoveManager.h"

#include "engine/platform/Platform.h"
#include "network/errors/FailureWindows.h"
#include "network/requests/ApiClient.h"

namespace CoreManager::Account {

using Core::Network::ApiClient;

bool AccountMoveManager::CheckNetwork() {
    if (Engine::Platform::Current().IsOnline()) return true;
    Core::Network::FailureWindows::Current().ShowAlert(
        "通信に失敗しました\n通信環境の良い場所で再度お試しください");
    return false;
}

void AccountMoveManager::FinishExecute(const Engine::Json& reply, const Callback& callback) {
    if (!ApiClient::Instance().RenewUpdateDeviceRequestToken(reply))
        return ShowError(Status::IllegalResponse, reply);
    callback(Status::Success);
}

void AccountMoveManager::Finalize(const AccountMoveService& service, Callback callback) {
    if (!CheckNetwork()) return;
    service.Finalize([this, callback](int32_t status, const Engine::Json& reply) {
        ApiClient::Instance().ClearCustomAuth();
        if (status != Status::Success) return ShowError(status, reply);
        if (!ApiClient::Instance().RenewFinalizeUpdateToken(reply))
            return ShowError(Status::IllegalResponse, reply);
        callback(status);
    });
}

} // namespace CoreManager::Account
