#pragma once

#include "features/equipment/widgets/WornEquipment.h"
#include "framework/BaseBehaviour.h"

namespace Engine {
class Button;
class Label;
} // namespace Engine
namespace Gui {
class CommonCharacterIconHandler;
class EquipmentProficiencyView;
} // namespace Gui

namespace Gui::Blacksmith {

// Shows who wears a piece, and lets the player take it off so that it can be used as material.
class BlacksmithWearerView : public Core::BaseBehaviour {
    COMPONENT(BlacksmithWearerView)
public:
    // `takenOff` runs once the character no longer wears the piece.
    void SetCharacterInfo(const WornEquipment::UserEquipment& worn,
                          const WornEquipment::UserCharacter& wearer, Callback takenOff);

private:
    void SetProficiency(const WornEquipment::UserEquipment& worn,
                        const CoreManager::Character::UserCharacterModel& wearer);

    Engine::Ref<Engine::Label> m_characterLevel, m_characterName, m_characterPosition, m_characterTotal;
    Engine::Ref<EquipmentProficiencyView> m_characterProficiency;
    Engine::Ref<CommonCharacterIconHandler> m_characterIcon;
    Engine::Ref<Engine::Button> m_unequipButton;
};

} // namespace Gui::Blacksmith
