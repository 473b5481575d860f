#pragma once

#include "features/equipment/widgets/EquipmentInfoView.h"

namespace Gui::Barrack {

// The panel beside a character's equipment list. For the selected piece, it shows the character's proficiency
// and a button to put it on or take it off.
class BarrackEquipmentInfoView : public EquipmentInfoView {
    COMPONENT(BarrackEquipmentInfoView)
public:
    using EquipmentInfoView::SetEquipmentInfo;
    void SetEquipmentInfo(const UserEquipment& userEquipmentModel,
                          const UserCharacter& equipUserCharacterModel,
                          const UnloadListAction& addUnloadList) override;

    void SetBaseCharacter(const UserCharacter& character) { baseCharacter = character; }
    void SetEquipButtonEvents(std::function<void(const UserEquipment&)> equip,
                              std::function<void(const UserEquipment&)> unequip);
    void ActiveButtons(bool isActive);

private:
    Engine::Ref<EquipmentProficiencyView> m_baseCharacterProficiency;
    Engine::Ref<Engine::SceneObject> m_buttonsTF;
    Engine::Ref<Engine::Button> m_equipButton, m_unequipButton;
    UserCharacter baseCharacter;
};

} // namespace Gui::Barrack
