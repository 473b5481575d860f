#pragma once

#include "features/equipment/smith/RecipeView.h"

namespace Engine {
class Button;
}

namespace Gui::Blacksmith {

// Asks for confirmation before crafting. Shows the time and the price, and warns if anything is missing.
class DevelopConfirmView : public RecipeView {
    COMPONENT(DevelopConfirmView)
public:
    void OpenDevelopEquipmentConfirmView(const Entry& recipe, Callback start);

    void OnCreated() override;

private:
    void SetCost();
    void OnClickMakingStart();
    void Close(Callback closed = {});

    Engine::Ref<Engine::SceneObject> m_window;
    Engine::Ref<Engine::Label> m_equipmentAmount, m_makeupTime, m_price, m_remianderGold,
        m_materialAmountAlertMessage;
    Engine::Ref<Engine::SceneObject> m_costBg, m_campaignCostBg; // behind the price
    Engine::Ref<Engine::Button> m_cancelButton, m_confirmButton;
    Entry m_recipe;
    Callback m_callback;
};

} // namespace Gui::Blacksmith
