#include "features/character/records/EquipSkillRewards.h"

namespace CoreManager::Character {

RECORD(SellEquipSkillsRewardModel, FIELD("itemKind", ItemKind), FIELD("masterId", ItemId),
       FIELD("count", Count));

RECORD(CharacterRemoveEquipSkillRewardModel, FIELD("itemKind", ItemKind), FIELD("masterId", MasterId),
       FIELD("count", Count));

} // namespace CoreManager::Character
