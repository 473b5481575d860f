#pragma once

#include "features/equipment/EquipmentManager.h"
#include "features/equipment/widgets/EquipmentInfoView.h"
#include "ui/SlidingPage.h"

namespace Gui {

class EquipFilterSortController;
class EquipmentScrollList;

// The player's equipment on the left, the selected piece in detail on the right. Derived views decide where
// the panel's buttons lead.
class EquipmentListView : public SlidingPage {
    COMPONENT(EquipmentListView)
public:
    using UserEquipment = EquipmentInfoView::UserEquipment;
    using UserEquipments = CoreManager::Equipment::EquipmentManager::UserEquipments;
    using UserCharacter = EquipmentInfoView::UserCharacter;

    void OnStart() override;

    // maxCount is how many pieces the player can own. If `selected` is null, the last selection is kept.
    virtual void Open(int32_t maxCount, const UserEquipment& selected);
    // The callback runs once the page is hidden.
    void Close(Callback onCloseFinished);
    void SetActive(bool isActive);
    void SetEquipmentList(); // rebuilds the list from the player's data

protected:
    virtual void OnClickCharacterDetail(const UserCharacter& wearer) = 0;
    virtual void OnClickLevelup(const UserEquipment& equipment) = 0;
    virtual void OnClickCharacterListButton() = 0;

    Engine::Ref<EquipmentInfoView> m_equipmentInfoView;
    UserEquipments m_userEqiupments; // in the order listed
    UserEquipment m_selectedEquipmentData;

private:
    void PreviewEquipmentInfo(); // shows the selected piece, if any
    void OnClickEquipmentLock();
    void LoadFilterSortTemplate();
    void SelectEquipmentInfo(const UserEquipment& equipment);
    bool IsSelectedEquipment(const UserEquipment& equipment) const;

    Engine::Ref<Engine::SceneObject> m_filterBaseWindow;
    Engine::Ref<EquipmentScrollList> scrollList;
    Engine::Ref<Engine::SceneObject> m_emptyItemMessage, m_equipmentInfoPanel, m_equipmentNotSelectedMessage;
    Engine::Ref<Engine::Button> characterListButton;
    Engine::Ref<EquipFilterSortController> m_equipFilterSortController;
    bool m_isFilterSortReady = false; // set up once, so that its choices last while the scene is open
    int32_t m_equipmentMaxCount = 0;
};

} // namespace Gui
