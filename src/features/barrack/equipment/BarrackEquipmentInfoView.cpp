#include "features/barrack/equipment/BarrackEquipmentInfoView.h"

#include "engine/stage/SceneObject.h"
#include "engine/widgets/Button.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/equipment/widgets/EquipmentProficiencyView.h"
#include "framework/LibraryManager.h"

namespace Gui::Barrack {

COMPONENT_TYPE(BarrackEquipmentInfoView, EquipmentInfoView,
               FIELD("ownProficiency", m_baseCharacterProficiency), FIELD("buttons", m_buttonsTF),
               FIELD("equip", m_equipButton), FIELD("unequip", m_unequipButton));

void BarrackEquipmentInfoView::SetEquipmentInfo(const UserEquipment& userEquipmentModel,
                                                const UserCharacter& equipUserCharacterModel,
                                                const UnloadListAction& addUnloadList) {
    EquipmentInfoView::SetEquipmentInfo(userEquipmentModel, equipUserCharacterModel, addUnloadList);
    const auto proficiency = Core::Library<CoreManager::Character::CharacterManager>()->GetUserProficiency(
        baseCharacter->ObjectCd, userEquipmentModel->MasterId);
    if (proficiency)
        m_baseCharacterProficiency->SetProficiencyInfo(*proficiency);
    else
        m_baseCharacterProficiency->SetNoProficiency(*baseCharacter, *userEquipmentModel->MainMaster);
    const bool isWorn = equipUserCharacterModel != nullptr;
    m_equipButton->Host().SetActive(!isWorn);
    m_unequipButton->Host().SetActive(isWorn);
}

void BarrackEquipmentInfoView::SetEquipButtonEvents(std::function<void(const UserEquipment&)> equip,
                                                    std::function<void(const UserEquipment&)> unequip) {
    Listen(m_equipButton, [this, equip = std::move(equip)] { equip(ShownEquipment()); });
    Listen(m_unequipButton, [this, unequip = std::move(unequip)] { unequip(ShownEquipment()); });
}

void BarrackEquipmentInfoView::ActiveButtons(bool isActive) {
    m_buttonsTF->SetActive(isActive);
}

} // namespace Gui::Barrack
