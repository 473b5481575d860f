#include "player/account/AccountIntegrationManager.h"

#include "network/services/ApiCategory.h"

namespace CoreManager::Account {
namespace {

using Status = Core::Network::UserActionResultStatus;

const AccountMoveService ToLumex(Core::Network::ApiCategory::PhoneToLumexIntegrate);
const AccountMoveService ToPhone(Core::Network::ApiCategory::LumexToPhoneIntegrate);

// Errors on issuing a code that the screen explains itself. All others are shown by ShowError.
bool IsHandledErrorOnPrepare(int32_t status) {
    switch (status) {
    case Status::InvalidParameter:
    case Status::NotMatchCondition:
    case Status::AccountIntegrateNotFound:
    case Status::IntegrateOnce:
    case Status::NoneAmazonPlatformIntegrate:
    case Status::PrepareServiceInLumexExeApi:
    case Status::MaintenanceApi:
    case Status::PrepareServicesInAmazonApi:
        return true;
    default:
        return false;
    }
}

// Errors on moving an account here that the screen explains itself. All others are shown by ShowError.
bool IsHandledErrorOnMove(int32_t status) {
    switch (status) {
    case Status::AccountIntegrateNotFound:
    case Status::SameAccountIntegrateUser:
    case Status::IntegrateOnce:
    case Status::SamePlatformIntegrate:
    case Status::NoneAmazonPlatformIntegrate:
    case Status::PrepareServiceInLumexExeApi:
    case Status::MaintenanceApi:
    case Status::PrepareServicesInAmazonApi:
        return true;
    default:
        return false;
    }
}

} // namespace

template <class Record> Core::Network::RequestModel::ObjectCallback
AccountIntegrationManager::ReadThen(RecordCallback<Record> callback, bool (*isHandledError)(int32_t status)) {
    return [this, callback = std::move(callback), isHandledError](int32_t status, const Engine::Json& reply) {
        if (status == Status::Success)
            callback(status, Read<Record>(reply));
        else if (isHandledError(status))
            callback(status, nullptr);
        else
            ShowError(status, reply);
    };
}

void AccountIntegrationManager::IntegratePrepare(const std::string& password,
                                                 RecordCallback<AccountIntegratePrepareDataModel> callback) {
    if (!IsNetworkReachability()) return NetWorkNotReachablePopup();
    ToLumex.Prepare(password, ReadThen(std::move(callback), IsHandledErrorOnPrepare));
}

void AccountIntegrationManager::IntegratePreview(const std::string& id, const std::string& password,
                                                 RecordCallback<AccountIntegratePreviewDataModel> callback) {
    if (!IsNetworkReachability()) return NetWorkNotReachablePopup();
    ToPhone.Preview(id, password, ReadThen(std::move(callback), IsHandledErrorOnMove));
}

void AccountIntegrationManager::IntegrateExecute(const std::string& id, const std::string& password,
                                                 Callback callback) {
    if (!IsNetworkReachability()) return NetWorkNotReachablePopup();
    ToPhone.Execute(id, password, [this, callback](int32_t status, const Engine::Json& reply) {
        if (status == Status::Success)
            FinishExecute(reply, callback);
        else if (IsHandledErrorOnMove(status))
            callback(status);
        else
            ShowError(status, reply);
    });
}

void AccountIntegrationManager::IntegrateFinalize(Callback callback) {
    Finalize(ToPhone, std::move(callback));
}

} // namespace CoreManager::Account
