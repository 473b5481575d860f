#pragma once

#include "features/equipment/smith/RecipeView.h"

namespace Engine {
class OpacityGroup;
}

namespace Gui::Blacksmith {

// Shows what the chosen recipe makes, with the stats of a new piece.
class BlacksmithEquipmentDevelopInfoView : public RecipeView {
    COMPONENT(BlacksmithEquipmentDevelopInfoView)
public:
    void SetEquipmentDevelopInfo(const Entry& entry);

private:
    Engine::Ref<Engine::OpacityGroup> m_dataPanelCG;
    Engine::Ref<Engine::Label> m_title, m_attack, m_defense, m_spEffect, m_quality, m_equipmentAmount;
};

} // namespace Gui::Blacksmith
