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

// Sells equipment. Selected pieces stay selected when the list is filtered or sorted. Worn pieces can be
// viewed but not selected; protected ones don't react to taps at all.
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
    UserEquipments selectedEquipmentData;  // selected for sale, in the order tapped
};

} // namespace Gui::Blacksmith
