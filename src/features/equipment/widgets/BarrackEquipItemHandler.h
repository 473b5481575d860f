#pragma once

#include "features/equipment/widgets/BlacksmithEquipmentThumbnailHandler.h"

namespace Engine {
class Button;
}

namespace Gui::Barrack {

// One of a character's equipment slots: filled, free or locked (the part barrack/EquipSlot).
class BarrackEquipItemHandler : public BlacksmithEquipmentThumbnailHandler {
    COMPONENT(BarrackEquipItemHandler)
public:
    void SetEquipmentInfoAndAction(const UserEquipment& equipment, Callback tapAction); // null: free
    void SetLockCondition(const std::string& condition);

private:
    void Cover(const std::string& text, bool isLocked);

    Engine::Ref<Engine::SceneObject> m_equipmentMask, m_lockIcon;
    Engine::Ref<Engine::Label> m_unlockLevel;
    Engine::Ref<Engine::Button> m_tapEvent;
};

} // namespace Gui::Barrack
