#include "features/character/records/UserProficiencyModel.h"

namespace CoreManager::Character {

RECORD(UserProficiencyModel, FIELD("characterCd", CharacterCd), FIELD("equipmentId", EquipmentId),
       FIELD("proficiency", Proficiency), FIELD("isMastered", IsMastered));

} // namespace CoreManager::Character
