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
    const auto known = Core::Library<CoreManager::Character::CharacterManager>()->GetUserProficiency(
        baseCharacter->ObjectCd, userEquipmentModel->MasterId);
    if (known)
        m_baseCharacterProficiency->SetProficiencyInfo(*known);
    else
        m_baseCharacterProficiency->SetNoProficiency(*baseCharacter, *userEquipmentModel->MainMaster);
    m_equipButton->Host().SetActive(!equipUserCharacterModel);
    m_unequipButton->Host().SetActive(static_cast<bool>(equipUserCharacterModel));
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
