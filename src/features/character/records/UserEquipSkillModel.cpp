#include "features/character/records/UserEquipSkillModel.h"

namespace CoreManager::Character {

RECORD(UserEquipSkillModel, FIELD("objectCd", ObjectCd), FIELD("masterId", MasterId), FIELD("exp", Exp),
       FIELD("level", Level), FIELD("rarity", Rarity), FIELD("characterCd", CharacterCd),
       FIELD("position", Position), FIELD("registerDate", RegisterDate));

RECORD_WITH_BASE(UserEquipSkillItemModel, UserEquipSkillModel, FIELD("count", Count));

} // namespace CoreManager::Character
