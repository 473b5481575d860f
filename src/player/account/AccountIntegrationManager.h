#pragma once

#include "player/account/AccountMoveManager.h"
#include "player/account/AccountRecords.h"

namespace CoreManager::Account {

// Moves an account between a phone and the publishing platform. Errors that are specific to a step are passed
// to the callback, which must show them. All others, such as a missing network, are shown here, and the
// callback doesn't run.
class AccountIntegrationManager : public AccountMoveManager {
public:
    void IntegratePrepare(const std::string& password,
                          RecordCallback<AccountIntegratePrepareDataModel> callback);
    void IntegratePreview(const std::string& id, const std::string& password,
                          RecordCallback<AccountIntegratePreviewDataModel> callback);
    void IntegrateExecute(const std::string& id, const std::string& password, Callback callback);
    void IntegrateFinalize(Callback callback);

private:
    // Passes successful replies and the errors accepted by isHandledError to the callback. Shows all others.
    template <class Record> Core::Network::RequestModel::ObjectCallback
    ReadThen(RecordCallback<Record> callback, bool (*isHandledError)(int32_t status));
};

} // namespace CoreManager::Account
