#pragma once

#include "features/equipment/widgets/EquipmentInfoView.h"

namespace Gui::Blacksmith {

// The piece that was tapped last, and what it brings.
class BlacksmithSellEquipmentInfoView : public EquipmentInfoView {
    COMPONENT(BlacksmithSellEquipmentInfoView)
public:
    void SetSellInfo(const UserEquipment& equipment);

private:
    Engine::Ref<Engine::Label> m_sellItemPrice;
};

} // namespace Gui::Blacksmith
