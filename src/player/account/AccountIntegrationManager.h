#pragma once

#include "player/account/AccountMoveManager.h"
#include "player/account/AccountRecords.h"

namespace CoreManager::Account {

// Moves an account between a phone and the publishing platform. Each step has refusals that are the caller's
// to tell; without a network it only says so and calls nobody.
class AccountIntegrationManager : public AccountMoveManager {
public:
    void IntegratePrepare(const std::string& password,
                          RecordCallback<AccountIntegratePrepareDataModel> callback);
    void IntegratePreview(const std::string& id, const std::string& password,
                          RecordCallback<AccountIntegratePreviewDataModel> callback);
    void IntegrateExecute(const std::string& id, const std::string& password, Callback callback);
    void IntegrateFinalize(Callback callback);

private:
    // Hands on the record of a successful reply and the failures that are the caller's to tell.
    template <class Record> Core::Network::RequestModel::ObjectCallback
    ReadThen(RecordCallback<Record> callback, bool (*isHandledError)(int32_t status));
};

} // namespace CoreManager::Account
