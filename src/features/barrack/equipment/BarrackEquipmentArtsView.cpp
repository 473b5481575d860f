#include "features/barrack/equipment/BarrackEquipmentArtsView.h"

#include "engine/draw/Label.h"
#include "engine/widgets/Button.h"
#include "features/barrack/equipment/BarrackEquipResourceItemHandler.h"
#include "features/barrack/equipment/BarrackEquipmentView.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/records/UserProficiencyModel.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/equipment/widgets/EquipmentProficiencyView.h"

namespace Gui::Barrack {

COMPONENT_TYPE(BarrackEquipArtsItemHandler, ScrollItemHandler, FIELD("button", m_tapEvent),
               FIELD("item", m_thumbnail), FIELD("name", m_equipName), FIELD("arts", m_artsDescription),
               FIELD("proficiency", m_equipmentProficiencyView));
COMPONENT_TYPE(BarrackEquipmentArtsView, Core::BaseBehaviour, FIELD("list", m_infiniteScroll),
               FIELD("rows", m_itemControllerLimited), FIELD("scroll", m_scroll));

void BarrackEquipArtsItemHandler::SetItemData(const UserCharacter& character, const UserEquipment& equipment,
                                              const UserProficiency& proficiency) {
    m_thumbnail->SetEquipmentInfo(equipment);
    m_thumbnail->SwitchEquipMark(proficiency && proficiency->IsMastered == 1); // here the star is its own
    m_equipName->SetText(equipment->MainMaster->EquipmentName);
    m_artsDescription->SetText(equipment->GetArtLabel());
    if (proficiency)
        m_equipmentProficiencyView->SetProficiencyInfo(*proficiency);
    else
        m_equipmentProficiencyView->SetNoProficiency(*character, *equipment->MainMaster);
    SwitchSelectStatus();
    const auto choose = [page = Host().GetComponentInParents<BarrackEquipmentView>(), equipment] {
        page->OnClickEquipmentIcon(equipment);
    };
    m_thumbnail->Initialize(choose);
    Listen(m_tapEvent, choose, Core::SeType::None);
}

void BarrackEquipArtsItemHandler::SwitchSelectStatus() {
    if (const auto& equipment = m_thumbnail->ShownEquipment())
        m_thumbnail->SwitchSelectStatus(
            Host().GetComponentInParents<BarrackEquipmentView>()->IsEquipSelected(equipment));
}

void BarrackEquipmentArtsView::InitScrollItem(const UserCharacter& character,
                                              const UserEquipments& equipments) {
    m_UserCharacterModel = character;
    m_UserEquipments = equipments;
    m_EquipmentIdByProficiencyDic.clear();
    for (const auto& equipment : equipments)
        if (!m_EquipmentIdByProficiencyDic.contains(equipment->MasterId))
            m_EquipmentIdByProficiencyDic[equipment->MasterId] =
                character->GetProficiency(equipment->MasterId);
    m_itemControllerLimited->SetMaxItemCount(static_cast<int32_t>(equipments.size()));
    Initialize();
    ResetScroll();
}

void BarrackEquipmentArtsView::UpdateArtsListView() {
    for (const auto& row : m_handlers) row->SwitchSelectStatus();
}

void BarrackEquipmentArtsView::OnUpdateItem(int32_t index, BarrackEquipArtsItemHandler& item) {
    if (index < 0 || index >= static_cast<int32_t>(m_UserEquipments.size())) return;
    const auto& equipment = m_UserEquipments[static_cast<size_t>(index)];
    item.SetItemData(m_UserCharacterModel, equipment, m_EquipmentIdByProficiencyDic[equipment->MasterId]);
}

} // namespace Gui::Barrack
