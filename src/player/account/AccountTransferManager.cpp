#include "player/account/AccountTransferManager.h"

#include "network/services/ApiCategory.h"

namespace CoreManager::Account {
namespace {

const AccountMoveService Service(Core::Network::ApiCategory::PhoneToPhoneAccountTransfer);

} // namespace

void AccountTransferManager::TransferPrepare(const std::string& password,
                                             RecordCallback<AccountTransferPrepareDataModel> callback) {
    Service.Prepare(password, [callback](int32_t status, const Engine::Json& reply) {
        LogStep("TransferPrepare", status, reply);
        callback(status, status == Status::Success ? Read<AccountTransferPrepareDataModel>(reply) : nullptr);
    });
}

void AccountTransferManager::TransferPreview(const std::string& id, const std::string& password,
                                             RecordCallback<AccountTransferPreviewDataModel> callback) {
    Service.Preview(id, password, [callback](int32_t status, const Engine::Json& reply) {
        LogStep("TransferPreview", status, reply);
        callback(status, status == Status::Success ? Read<AccountTransferPreviewDataModel>(reply) : nullptr);
    });
}

void AccountTransferManager::TransferExecute(const std::string& id, const std::string& password,
                                             Callback callback) {
    Service.Execute(id, password, [this, callback](int32_t status, const Engine::Json& reply) {
        LogStep("TransferExecute", status, reply);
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
