#pragma once

#include "player/account/AccountMoveManager.h"
#include "player/account/AccountRecords.h"

namespace CoreManager::Account {

// Moves an account from one phone to another. The first two steps pass all errors to the callback, which must
// show them; the last two show errors themselves.
class AccountTransferManager : public AccountMoveManager {
public:
    void TransferPrepare(const std::string& password,
                         RecordCallback<AccountTransferPrepareDataModel> callback);
    void TransferPreview(const std::string& id, const std::string& password,
                         RecordCallback<AccountTransferPreviewDataModel> callback);
    void TransferExecute(const std::string& id, const std::string& password, Callback callback);
    void TransferFinalize(Callback callback);
};

} // namespace CoreManager::Account
