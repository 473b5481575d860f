#include "features/loginBonus/records/LoginBonusModel.h"

namespace CoreManager::LoginBonus {

RECORD(LoginBonusModel, FIELD("loginBonusId", LoginBonusId), FIELD("loginCount", LoginCount),
       FIELD("isReceived", IsReceived));

} // namespace CoreManager::LoginBonus
