#include "features/equipment/smith/sell/BlacksmithSellEquipmentInfoView.h"

#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "features/equipment/smith/BlacksmithContext.h"
#include "features/equipment/smith/BlacksmithRules.h"
#include "features/equipment/widgets/WornEquipment.h"

namespace Gui::Blacksmith {

COMPONENT_TYPE(BlacksmithSellEquipmentInfoView, EquipmentInfoView, FIELD("price", m_sellItemPrice));

void BlacksmithSellEquipmentInfoView::SetSellInfo(const UserEquipment& equipment) {
    SetEquipmentInfo(equipment, WornEquipment::WearerOf(equipment), BlacksmithContext::AddUnloadList);
    m_sellItemPrice->SetText(
        Engine::Format("売却額：{0}", BlacksmithRules::GetEquipmentSellGold(*equipment)));
}

} // namespace Gui::Blacksmith
