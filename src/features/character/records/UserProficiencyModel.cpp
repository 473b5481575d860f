#include "features/character/records/UserProficiencyModel.h"

#include "engine/text/Format.h"
#include "features/character/records/CharacterGrowthRows.h"
#include "features/equipment/records/EquipmentMasterModel.h"

namespace CoreManager::Character {

RECORD(UserProficiencyModel, FIELD("characterCd", CharacterCd), FIELD("equipmentId", EquipmentId),
       FIELD("proficiency", Proficiency), FIELD("isMastered", IsMastered));

float UserProficiencyModel::Rate() const {
    if (!CharacterEquipmentExpGroupMaster) return 0;
    const int32_t needed = CharacterEquipmentExpGroupMaster->TotalExp;
    if (needed == 0) return 100;
    return std::clamp(static_cast<float>(Proficiency) / static_cast<float>(needed) * 100, 0.0f, 100.0f);
}

double UserProficiencyModel::GetArtsEffect(Core::SpecialEffectType type) const {
    return IsMastered != 0 && EquipmentMainMaster ? EquipmentMainMaster->GetArtEffect(type) : 0;
}

std::string UserProficiencyModel::ToString() const {
    return Engine::Format(R"({{"characterCd":"{0}","equipmentId":{1},"isMastered":{2},"proficiency":{3}}})",
                          CharacterCd, EquipmentId, IsMastered, Proficiency);
}

} // namespace CoreManager::Character
