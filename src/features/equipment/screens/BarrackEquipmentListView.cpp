#include "features/equipment/screens/BarrackEquipmentListView.h"

#include "engine/Log.h"
#include "features/barrack/screens/BarrackContext.h"
#include "features/barrack/screens/BarrackView.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/equipment/smith/BlacksmithContext.h"
#include "features/equipment/smith/BlacksmithView.h"
#include "features/town/TownManager.h"
#include "framework/LibraryManager.h"

namespace Gui::Barrack {

COMPONENT_TYPE(BarrackEquipmentListView, EquipmentListView);

using Core::Library;

void BarrackEquipmentListView::Open(int32_t maxCount, const UserEquipment& selected) {
    EquipmentListView::Open(maxCount, selected);
    m_equipmentInfoView->SetActiveEquipmentBuildupButton(
        !Library<CoreManager::Town::TownManager>()
             ->GetUserFacilityByType(CoreManager::Town::FacilityType::Blacksmith)
             .empty());
}

void BarrackEquipmentListView::OnClickCharacterDetail(const UserCharacter& wearer) {
    BarrackContext::View().OpenCharacterEquipment(MoveScenePoint::BarrackEquipmentList, wearer);
}

void BarrackEquipmentListView::OnClickLevelup(const UserEquipment& equipment) {
    using Blacksmith::BlacksmithContext;
    BlacksmithContext::Open(BarrackContext::Point, [equipment] {
        BlacksmithContext::View().OpenBlacksmithLevelupView(equipment, MoveScenePoint::BarrackEquipmentList);
    });
}

void BarrackEquipmentListView::OnClickCharacterListButton() {
    SetActive(false);
    BarrackContext::View().OpenCharacterListView(
        static_cast<Core::BattleActionType>(m_selectedEquipmentData->MainMaster->BattleUnitType));
}

} // namespace Gui::Barrack
