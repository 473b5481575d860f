#pragma once

#include "features/equipment/smith/BlacksmithRules.h"
#include "framework/BaseBehaviour.h"

namespace Engine {
class Button;
class Image;
class Label;
} // namespace Engine

namespace Gui::Blacksmith {

class BlacksmithLevelupView;

// Shows what the target would be like after enhancing it with the chosen materials, and the price.
class BlacksmithLevelupInfoView : public Core::BaseBehaviour {
    COMPONENT(BlacksmithLevelupInfoView)
public:
    using UserEquipment = BlacksmithRules::UserEquipment;
    using UserEquipments = BlacksmithRules::UserEquipments;

    // How many enhancements the materials give, ignoring the target's limit.
    static int32_t StepsOf(const UserEquipments& materials);

    void OnCreated() override;
    void SetEquipmentLevelupInfo(const UserEquipment& target, const UserEquipments& materials);
    void SetActiveNumberInfo(bool isShown); // the price, and how many materials the player has
    void SetChangeButton(bool isInteractable);

private:
    int32_t ExpectAddAwakeningCount() const; // up to the target's limit
    void SetPrice();
    void OnClickEquipmentLevelup();
    void EquipmentLevelUpPopup();

    Engine::Ref<BlacksmithLevelupView> m_page;
    Engine::Ref<Engine::Label> m_selectedItemName, m_attack, m_defense, m_spEffect, m_userMaterialAmount,
        m_price, m_remianderGold;
    Engine::Ref<Engine::Image> m_battleUnitType;
    Engine::Ref<Engine::SceneObject> m_equipmentLockIcon, m_equipmentUnlockIcon, m_pricesObj;
    Engine::Ref<Engine::Button> m_equipmentLevelupButton, m_changeBaseEquipmentButton;

    UserEquipment m_targetUserEquipmentModel;
    UserEquipments m_selectedMaterialEquipment;
    int32_t m_totalCost = 0;
};

} // namespace Gui::Blacksmith
