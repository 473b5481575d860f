#include "player/account/AccountRecords.h"

namespace CoreManager::Account {

RECORD(AccountTransferPrepareDataModel, FIELD("id", TransferId), FIELD("password", TransferPassword),
       FIELD("expires", ExpirationDate), FIELD("isUsed", IsUsed));
RECORD(AccountIntegratePrepareDataModel, FIELD("id", IntegrateId), FIELD("password", TransferPassword),
       FIELD("expires", ExpirationDate), FIELD("isUsed", IsUsed));
RECORD(AccountTransferPreviewDataModel, FIELD("userName", UserName), FIELD("level", Level));
RECORD(AccountIntegratePreviewDataModel, FIELD("userName", UserName), FIELD("level", Level));

} // namespace CoreManager::Account
