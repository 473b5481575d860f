#include "features/present/records/UserPresentModel.h"

namespace CoreManager::Present {

RECORD(UserPresentModel, FIELD("objectCd", ObjectCd), FIELD("itemKind", ItemKind),
       FIELD("masterId", MasterId), FIELD("count", Count), FIELD("presentDate", PresentDate),
       FIELD("receivableDate", ReceivableDate), FIELD("isReceived", IsReceived),
       FIELD("receivedDate", ReceivedDate), FIELD("messageCd", ReasonCd),
       FIELD("messageParameter", ReasonParams), FIELD("isPaid", IsPaid));

} // namespace CoreManager::Present
