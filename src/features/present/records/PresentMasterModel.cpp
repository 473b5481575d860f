#include "features/present/records/PresentMasterModel.h"

namespace CoreManager::Present {

RECORD(ReasonMasterModel, FIELD("reasonCd", ReasonCd), FIELD("reason", Reason));

RECORD(PresentMasterModel, FIELD("Reason", ReasonMasters));

} // namespace CoreManager::Present
