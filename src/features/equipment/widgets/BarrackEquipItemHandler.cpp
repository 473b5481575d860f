#include "features/equipment/widgets/BarrackEquipItemHandler.h"

#include "engine/Log.h"
#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/widgets/Button.h"
#include "framework/sound/SeType.h"

namespace Gui::Barrack {

COMPONENT_TYPE(BarrackEquipItemHandler, BlacksmithEquipmentThumbnailHandler, FIELD("button", m_tapEvent),
               FIELD("cover", m_equipmentMask), FIELD("condition", m_unlockLevel),
               FIELD("padlock", m_lockIcon));

void BarrackEquipItemHandler::SetEquipmentInfoAndAction(const UserEquipment& equipment, Callback tapAction) {
    if (!equipment) return Cover("装備\nなし", /*isLocked=*/false);
    SetEquipmentInfo(equipment);
    m_equipmentMask->SetActive(false);
    Listen(m_tapEvent, Core::SeType::MenuSelect, std::move(tapAction));
}

void BarrackEquipItemHandler::SetLockCondition(const std::string& condition) {
    Cover(condition, /*isLocked=*/true);
}

void BarrackEquipItemHandler::Cover(const std::string& text, bool isLocked) {
    // A tap has no effect here.
    Listen(m_tapEvent, Core::SeType::None, [isLocked] {
        Engine::Log::Debug(isLocked ? "<color=orange>Is Locked</color>"
                                    : "<color=orange>m_userEquipmentModel is Null</color>");
    });
    m_userEquipmentModel = nullptr; // the piece shown before may be in another slot now
    SwitchSelectStatus(false);
    m_lockIcon->SetActive(isLocked);
    m_unlockLevel->SetText(text);
    m_equipmentMask->SetActive(true);
    ActiveEquipmentItem(true);
}

} // namespace Gui::Barrack
