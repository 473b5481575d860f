#pragma once

#include "features/equipment/widgets/EquipmentInfoView.h"

namespace Gui::Blacksmith {

// Shows the piece tapped last, and its selling price.
class BlacksmithSellEquipmentInfoView : public EquipmentInfoView {
    COMPONENT(BlacksmithSellEquipmentInfoView)
public:
    void SetSellInfo(const UserEquipment& equipment);

private:
    Engine::Ref<Engine::Label> m_sellItemPrice;
};

} // namespace Gui::Blacksmith
