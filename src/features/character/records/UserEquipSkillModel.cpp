#include "features/character/records/UserEquipSkillModel.h"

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
    std::string text;
    for (const auto& ability : AbilityMasters) {
        if (&ability != &AbilityMasters.front()) text += '\n';
        text += ability->Text;
    }
    return text;
}

} // namespace CoreManager::Character
