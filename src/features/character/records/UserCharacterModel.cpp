#include "features/character/records/UserCharacterModel.h"

namespace CoreManager::Character {

RECORD(UserCharacterModel, FIELD("objectCd", ObjectCd), FIELD("masterId", MasterId), FIELD("exp", Exp),
       FIELD("level", Level), FIELD("skillLevel", SkillLevel), FIELD("awakeningCount", AwakeningCount),
       FIELD("exceedLimitCount", ExceedLimitCount), FIELD("loyalty", Loyalty),
       FIELD("loyaltyUpdateDate", LoyaltyUpdateDate), FIELD("isProtect", IsProtect),
       FIELD("registerDate", RegisterDate));

} // namespace CoreManager::Character
