#include "features/barrack/equipment/BarrackEquipmentListView.h"

#include "features/barrack/screens/BarrackView.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/equipment/smith/BlacksmithContext.h"
#include "features/town/TownManager.h"
#include "framework/LibraryManager.h"

namespace Gui::Barrack {

COMPONENT_TYPE(BarrackEquipmentListView, EquipmentListView);

using Core::Library;

void BarrackEquipmentListView::Open(int32_t maxCount, const UserEquipment& selected) {
    EquipmentListView::Open(maxCount, selected);
    const auto blacksmiths = Library<CoreManager::Town::TownManager>()->GetUserFacilityByType(
        CoreManager::Town::FacilityType::Blacksmith);
    m_equipmentInfoView->SetActiveEquipmentBuildupButton(!blacksmiths.empty());
}

void BarrackEquipmentListView::OnClickCharacterDetail(const UserCharacter& wearer) {
    SetActive(false);
    BarrackContext::View().OpenEquipmentOf(wearer,
                                           [](const auto&) { BarrackContext::View().OpenEquipmentList(); });
}

void BarrackEquipmentListView::OnClickLevelup(const UserEquipment& equipment) {
    Blacksmith::BlacksmithContext::OpenLevelupOf(
        BarrackContext::Point, equipment,
        [](const UserEquipment& last) { BarrackContext::View().OpenEquipmentList(last); });
}

void BarrackEquipmentListView::OnClickCharacterListButton() {
    const auto typeOfWearers =
        static_cast<Core::BattleActionType>(m_selectedEquipmentData->MainMaster->BattleUnitType);
    Close([typeOfWearers] { BarrackContext::View().OpenCharacterListView(typeOfWearers); });
}

} // namespace Gui::Barrack
