#include "features/ngWord/records/NgWordMasterModel.h"

namespace CoreManager::NgWord {

RECORD(NgWordMainMasterModel, FIELD("ng_word_id", NgWordId), FIELD("ng_word_text", NgWordText));

RECORD(NgWordMasterModel, FIELD("NgWordMain", NgWordMainMasters));

} // namespace CoreManager::NgWord
