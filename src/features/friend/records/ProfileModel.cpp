#include "features/friend/records/ProfileModel.h"

#include "features/town/records/UserFacilityModel.h"
#include "features/town/records/UserTownModel.h"
#include "features/town/records/UserTownUnitModel.h"

namespace CoreManager::Friend {

RECORD(ProfileModel, FIELD("userCd", UserCd), FIELD("displayId", DisplayId), FIELD("userRank", UserRank),
       FIELD("leaderCharacterId", LeaderCharacterId), FIELD("userName", UserName), FIELD("message", Message),
       FIELD("lastLoginDate", LastLoginDate), FIELD("lastGreetDate", LastGreetDate),
       FIELD("characterCount", CharacterCount), FIELD("equipmentCount", EquipmentCount));

int32_t ProfileModel::SumProduceAmount() const {
    int32_t sum = 0;
    for (const auto& facility : Facilities) sum += facility->CurrentProduceAmount();
    return sum;
}

} // namespace CoreManager::Friend
