#include "features/tips/records/TipsMasterModel.h"

namespace CoreManager::Tips {

RECORD(TipsMainMasterModel, FIELD("tips_id", TipsId), FIELD("tips", Tips), FIELD("from_date", FromDate),
       FIELD("to_date", ToDate));

RECORD(TipsMasterModel, FIELD("TipsMain", TipsMainMasters));

} // namespace CoreManager::Tips
