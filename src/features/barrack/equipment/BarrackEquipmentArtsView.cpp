#include "features/barrack/equipment/BarrackEquipmentArtsView.h"

#include "engine/draw/Label.h"
#include "engine/widgets/Button.h"
#include "features/barrack/equipment/BarrackEquipResourceItemHandler.h"
#include "features/barrack/equipment/BarrackEquipmentView.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/records/UserProficiencyModel.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/equipment/widgets/EquipmentProficiencyView.h"
#include "framework/sound/SeType.h"

namespace Gui::Barrack {

COMPONENT_TYPE(BarrackEquipArtsItemHandler, ScrollItemHandler, FIELD("button", m_tapEvent),
               FIELD("item", m_thumbnail), FIELD("name", m_equipName), FIELD("arts", m_artsDescription),
               FIELD("proficiency", m_equipmentProficiencyView));
COMPONENT_TYPE(BarrackEquipmentArtsView, Core::BaseBehaviour, FIELD("list", m_list));

void BarrackEquipArtsItemHandler::SetItemData(const UserCharacter& character,
                                              const UserEquipment& equipment) {
    const auto proficiency = character->GetProficiency(equipment->MasterId);
    m_thumbnail->SetEquipmentInfo(equipment);
    const bool hasLearnedArt = proficiency && proficiency->IsMastered == 1;
    m_thumbnail->SwitchEquipMark(hasLearnedArt);
    m_equipName->SetText(equipment->MainMaster->EquipmentName);
    m_artsDescription->SetText(equipment->GetArtLabel());
    if (proficiency)
        m_equipmentProficiencyView->SetProficiencyInfo(*proficiency);
    else
        m_equipmentProficiencyView->SetNoProficiency(*character, *equipment->MainMaster);
    const auto page = Host().GetComponentInParents<BarrackEquipmentView>();
    m_thumbnail->SwitchSelectStatus(page->IsEquipSelected(equipment));
    const auto choose = [page, equipment] { page->OnClickEquipmentIcon(equipment); };
    m_thumbnail->Initialize(choose);
    Listen(m_tapEvent, Core::SeType::None, choose);
}

void BarrackEquipmentArtsView::GoToTop() {
    m_list->GoTo(0);
}

void BarrackEquipmentArtsView::InitScrollItem(const UserCharacter& character,
                                              const UserEquipments& equipments) {
    m_list->Show<BarrackEquipArtsItemHandler>(
        equipments.size(),
        [character, equipments](auto& row, size_t index) { row.SetItemData(character, equipments[index]); });
}

void BarrackEquipmentArtsView::UpdateArtsListView() {
    m_list->Refill();
}

} // namespace Gui::Barrack
