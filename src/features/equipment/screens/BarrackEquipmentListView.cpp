#include "features/equipment/screens/BarrackEquipmentListView.h"

#include "engine/Log.h"
#include "features/barrack/screens/BarrackContext.h"
#include "features/barrack/screens/BarrackView.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/equipment/smith/BlacksmithContext.h"
#include "features/equipment/smith/BlacksmithView.h"
#include "features/equipment/widgets/WornEquipment.h"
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

EquipmentListView::UserEquipments
BarrackEquipmentListView::GetFilteredSortedEquipments(const FilterTypeModel& filter,
                                                      const SortTypeModel& sort) {
    return Library<CoreManager::Equipment::EquipmentManager>()->GetFilteredSortedEquipmentList(filter, sort);
}

EquipmentListView::UserCharacter
BarrackEquipmentListView::GetUserCharacterByEquipment(const UserEquipment& equipment) {
    return WornEquipment::WearerOf(equipment);
}

EquipmentListView::UserProficiency BarrackEquipmentListView::GetUserProficiency() {
    return WornEquipment::ProficiencyOfWearer(m_selectedEquipmentData);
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

void BarrackEquipmentListView::OnClickEquipmentLock(const std::string&) {
    WornEquipment::ChangeProtect(m_selectedEquipmentData,
                                 WhileHere([this] { m_equipmentInfoView->SetLockStatus(); }));
}

void BarrackEquipmentListView::OnClickCharacterListButton() {
    Engine::Log::Warning("there is no list of characters yet");
}

} // namespace Gui::Barrack
