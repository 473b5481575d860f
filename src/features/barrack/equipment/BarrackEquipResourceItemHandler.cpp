#include "features/barrack/equipment/BarrackEquipResourceItemHandler.h"

#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "features/barrack/equipment/BarrackEquipmentView.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/records/UserProficiencyModel.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/equipment/widgets/WornEquipment.h"
#include "texts/EquipmentMessages.h"

namespace Gui::Barrack {

COMPONENT_TYPE(BarrackEquipResourceItemHandler, EquipmentListItemHandler,
               FIELD("shade", m_equipmentImageClone));

void BarrackEquipResourceItemHandler::SetEquipmentInfo(const UserEquipment& equipment) {
    EquipmentListItemHandler::SetEquipmentInfo(equipment);
    const auto proficiency = WornEquipment::ProficiencyOfWearer(equipment);
    SwitchEquipMark(proficiency && proficiency->IsMastered == 1);
}

void BarrackEquipResourceItemHandler::SwitchEquipMark(bool isArts) {
    const std::string& wearer = ShownEquipment()->CharacterCd;
    const auto page = Host().GetComponentInParents<BarrackEquipmentView>();
    m_equipmentImageClone->SetActive(!wearer.empty() && wearer != page->Character()->ObjectCd);
    m_mask_isMe->SetText(isArts ? MessageConstants::EquippedAndArtsComplete : MessageConstants::Equipped);
}

} // namespace Gui::Barrack
