#include "features/equipment/smith/levelup/BlacksmithLevelupTargetItemInfoView.h"

#include "engine/draw/Label.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/equipment/widgets/BlacksmithEquipmentThumbnailHandler.h"

namespace Gui::Blacksmith {

COMPONENT_TYPE(BlacksmithLevelupTargetItemInfoView, Core::BaseBehaviour, FIELD("item", m_equipmentItemInfo),
               FIELD("attack", m_attack), FIELD("defense", m_defense), FIELD("effect", m_spEffect));

void BlacksmithLevelupTargetItemInfoView::SetTargetEquipmentInfo(
    const BlacksmithRules::UserEquipment& equipment) {
    m_equipmentItemInfo->SetEquipmentInfo(equipment);
    m_attack->SetText(std::to_string(equipment->Atk()));
    m_defense->SetText(std::to_string(equipment->Def()));
    m_spEffect->SetText(equipment->GetEquipmentSpEffectLabel());
}

} // namespace Gui::Blacksmith
