#pragma once

#include "features/equipment/smith/BlacksmithRules.h"
#include "framework/BaseBehaviour.h"

namespace Engine {
class Label;
}
namespace Gui {
class BlacksmithEquipmentThumbnailHandler;
}

namespace Gui::Blacksmith {

// The piece to enhance, with its current stats.
class BlacksmithLevelupTargetItemInfoView : public Core::BaseBehaviour {
    COMPONENT(BlacksmithLevelupTargetItemInfoView)
public:
    void SetTargetEquipmentInfo(const BlacksmithRules::UserEquipment& equipment);

private:
    Engine::Ref<BlacksmithEquipmentThumbnailHandler> m_equipmentItemInfo;
    Engine::Ref<Engine::Label> m_attack, m_defense, m_spEffect;
};

} // namespace Gui::Blacksmith
