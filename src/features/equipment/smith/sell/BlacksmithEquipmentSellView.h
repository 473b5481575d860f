#pragma once

#include "features/equipment/smith/BlacksmithRules.h"
#include "ui/SlidingPage.h"

namespace Engine {
class Button;
class Label;
} // namespace Engine
namespace Gui {
class EquipFilterSortController;
class EquipmentScrollList;
} // namespace Gui

namespace Gui::Blacksmith {

class BlacksmithSellEquipmentInfoView;

// Turns equipment into silver. Ticks stay while the list is filtered and sorted anew; what is worn can only
// be looked at, and what is protected not even that.
class BlacksmithEquipmentSellView : public SlidingPage {
    COMPONENT(BlacksmithEquipmentSellView)
public:
    using UserEquipment = BlacksmithRules::UserEquipment;
    using UserEquipments = BlacksmithRules::UserEquipments;

    void OpenSellView(Callback closed);

private:
    void LoadFilterSortTemplate();
    void SetEquipmentList();
    void SelecteEquipment(const UserEquipment& equipment);
    bool IsSelected(const UserEquipment& equipment) const;
    void PreviewEquipmentInfo();
    void SetTotalMineGold();
    void ActiveDataPanel(bool isSelected);
    void ResetSellInfo();
    int32_t TotalSellGold() const;

    void OnClickSellEquipment();
    void EquipSellConfirmPopup();
    void StartSell();
    void SaleFinished(int32_t earned);

    Engine::Ref<Engine::SceneObject> m_filterBaseWindow;
    Engine::Ref<EquipmentScrollList> m_list;
    Engine::Ref<Engine::SceneObject> m_emptyItemMessage, m_equipmentNotSelectedMessage;
    Engine::Ref<BlacksmithSellEquipmentInfoView> m_equipmentInfoView;
    Engine::Ref<Engine::Label> m_sellGold, m_mineGold;
    Engine::Ref<Engine::Button> m_resetSelectButton, m_sellButton;
    Engine::Ref<EquipFilterSortController> m_equipFilterSortController;

    bool m_isFilterReady = false;
    UserEquipment m_selectedUserEquipment; // the last one tapped
    UserEquipments selectedEquipmentData;  // ticked, in that order
};

} // namespace Gui::Blacksmith
