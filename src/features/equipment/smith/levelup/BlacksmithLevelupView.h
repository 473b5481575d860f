#pragma once

#include "features/equipment/smith/BlacksmithContext.h"
#include "features/equipment/smith/BlacksmithRules.h"
#include "ui/SlidingPage.h"

namespace Gui {
class EquipmentScrollList;
}

namespace Gui::Blacksmith {

class BlacksmithLevelupInfoView;
class BlacksmithLevelupTargetItemInfoView;
class BlacksmithWearerView;

// Enhances a piece of equipment by using up others of the same kind. Each adds one step, plus the steps it
// had gained itself. The player is asked before a piece takes the total past the maximum.
class BlacksmithLevelupView : public SlidingPage {
    COMPONENT(BlacksmithLevelupView)
public:
    using UserEquipment = BlacksmithRules::UserEquipment;
    using UserEquipments = BlacksmithRules::UserEquipments;

    void OpenEqipmentLevelupView(const UserEquipment& target, BlacksmithContext::Returned returned);
    void CloseEqipmentLevelupView();
    void EquipmentLevelup(); // without asking for confirmation

private:
    void ShowTarget();
    void SetEquipmentMaterialList();
    void SelectEquipment(const UserEquipment& candidate);
    void Choose(const UserEquipment& candidate);
    bool IsSelectedMaterial(const UserEquipment& equipment) const;
    void ChoiceChanged();
    void ShowWearer(const UserEquipment& worn);
    void OnUnequipEquipment();
    void OpenLevelupResult();

    Engine::Ref<BlacksmithLevelupTargetItemInfoView> m_blacksmithTargetEquipmentInfoView;
    Engine::Ref<BlacksmithLevelupInfoView> m_blacksmithLevelupInfoView;
    Engine::Ref<BlacksmithWearerView> m_characterInfo;
    Engine::Ref<EquipmentScrollList> m_materials;
    Engine::Ref<Engine::SceneObject> m_noMaterialMessage;

    BlacksmithContext::Returned m_returned;
    UserEquipment m_targetUserEquipmentModel;
    UserEquipments m_selectedMaterialEquipments; // in the order chosen
};

} // namespace Gui::Blacksmith
