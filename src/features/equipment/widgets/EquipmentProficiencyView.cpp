#include "features/equipment/widgets/EquipmentProficiencyView.h"

#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "features/character/records/CharacterGrowthRows.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/records/UserProficiencyModel.h"
#include "features/equipment/records/EquipmentMasterModel.h"
#include "texts/CharacterMessages.h"

namespace Gui {

COMPONENT_TYPE(EquipmentProficiencyView, Core::BaseBehaviour, FIELD("gauge", gaugeFill),
               FIELD("points", proficiencyText), FIELD("mastered", masterText));

void EquipmentProficiencyView::SetProficiencyInfo(int32_t current, int32_t max, bool isMastered) {
    proficiencyText->SetText(Engine::Format("{0}/{1}", current, max));
    gaugeFill->SetFill(max > 0 ? static_cast<float>(current) / static_cast<float>(max) : 1);
    masterText->SetText(isMastered ? MessageConstants::ArtsMasteredText : "");
}

void EquipmentProficiencyView::SetProficiencyInfo(
    const CoreManager::Character::UserProficiencyModel& proficiency) {
    const auto& curve = proficiency.CharacterEquipmentExpGroupMaster;
    SetProficiencyInfo(proficiency.Proficiency, curve ? curve->TotalExp : 0, proficiency.IsMastered == 1);
}

void EquipmentProficiencyView::SetNoProficiency(
    const CoreManager::Character::UserCharacterModel& character,
    const CoreManager::Equipment::EquipmentMainMasterModel& equipment) {
    // There is one curve per rarity, whose type is the rarity's number.
    for (const auto& curve : character.EquipmentExpGroupMasters)
        if (curve->MasterExpTypeId == equipment.EquipmentRarity)
            return SetProficiencyInfo(/*current=*/0, curve->TotalExp, /*isMastered=*/false);
    SetProficiencyInfo(/*current=*/0, /*max=*/0, /*isMastered=*/false);
}

} // namespace Gui
