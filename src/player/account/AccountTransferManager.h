#pragma once

#include "player/account/AccountMoveManager.h"
#include "player/account/AccountRecords.h"

namespace CoreManager::Account {

// Takes an account over from one phone to another. A refusal of the first two steps is the caller's to tell.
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
