#include "features/character/records/UserEquipSkillModel.h"

#include "engine/text/Format.h"
#include "features/skill/records/SpecialSkillRows.h"

namespace CoreManager::Character {

RECORD(UserEquipSkillModel, FIELD("objectCd", ObjectCd), FIELD("masterId", MasterId), FIELD("exp", Exp),
       FIELD("level", Level), FIELD("rarity", Rarity), FIELD("characterCd", CharacterCd),
       FIELD("position", Position), FIELD("registerDate", RegisterDate));

RECORD_WITH_BASE(UserEquipSkillItemModel, UserEquipSkillModel, FIELD("count", Count));

int32_t UserEquipSkillModel::MaxLevel() const {
    return MainMaster->SpecialSkillLv;
}

int32_t UserEquipSkillModel::NextLevelTotalExp() const {
    return ExpMaster->TotalExp + ExpMaster->NextLevelExp;
}

int32_t UserEquipSkillModel::EquipSkillMaterialExp() const {
    return ExpBaseValueMaster->BaseValue;
}

std::string UserEquipSkillModel::SpecialSkillText() const {
    return Skill::Describe(AbilityMasters);
}

std::string UserEquipSkillModel::ToString() const {
    return Engine::Format(R"({{"characterCd":"{0}","exp":{1},"level":{2},"masterId":{3},"objectCd":"{4}",)"
                          R"("rarity":{5},"registerDate":"{6}"}})",
                          CharacterCd, Exp, Level, MasterId, ObjectCd, Rarity, RegisterDate);
}

} // namespace CoreManager::Character
