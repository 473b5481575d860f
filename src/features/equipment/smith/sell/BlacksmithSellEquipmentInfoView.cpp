#include "features/equipment/smith/sell/BlacksmithSellEquipmentInfoView.h"

#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "features/equipment/smith/BlacksmithCommand.h"
#include "features/equipment/smith/BlacksmithContext.h"
#include "ui/LabelUtils.h"

namespace Gui::Blacksmith {

COMPONENT_TYPE(BlacksmithSellEquipmentInfoView, EquipmentInfoView, FIELD("price", m_sellItemPrice));

void BlacksmithSellEquipmentInfoView::SetSellInfo(const UserEquipment& equipment) {
    SetEquipmentInfo(equipment, BlacksmithCommand::GetUserCharacterByEquipment(equipment),
                     BlacksmithContext::AddUnloadList);
    m_sellItemPrice->SetText(Engine::Format(
        "売却額：{0}",
        LabelUtils::GetNumberToThirdPointString(BlacksmithRules::GetEquipmentSellGold(*equipment))));
}

} // namespace Gui::Blacksmith
