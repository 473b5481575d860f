#include "network/account/AccountTransferManager.h"

#include "engine/Log.h"

namespace CoreManager::Account {
namespace {

const AccountMoveService Service(Core::Network::ApiCategory::PhoneToPhoneAccountTransfer);

void LogFailure(const char* step, int32_t status) {
    Engine::Log::Warning(std::string(step) + " was refused: " + std::to_string(status));
}

} // namespace

void AccountTransferManager::TransferPrepare(const std::string& password,
                                             RecordCallback<AccountTransferPrepareDataModel> callback) {
    Service.Prepare(password, [callback](int32_t status, const Engine::Json& reply) {
        if (status == Status::Success) return callback(status, Read<AccountTransferPrepareDataModel>(reply));
        LogFailure("TransferPrepare", status);
        callback(status, nullptr);
    });
}

void AccountTransferManager::TransferPreview(const std::string& id, const std::string& password,
                                             RecordCallback<AccountTransferPreviewDataModel> callback) {
    Service.Preview(id, password, [callback](int32_t status, const Engine::Json& reply) {
        if (status == Status::Success) return callback(status, Read<AccountTransferPreviewDataModel>(reply));
        LogFailure("TransferPreview", status);
        callback(status, nullptr);
    });
}

void AccountTransferManager::TransferExecute(const std::string& id, const std::string& password,
                                             Callback callback) {
    Service.Execute(id, password, [this, callback](int32_t status, const Engine::Json& reply) {
        if (status == Status::Success)
            FinishExecute(reply, callback);
        else
            ShowError(status, reply);
    });
}

void AccountTransferManager::TransferFinalize(Callback callback) {
    Finalize(Service, std::move(callback));
}

} // namespace CoreManager::Account
