#pragma once

#include "features/equipment/EquipmentManager.h"
#include "features/equipment/widgets/EquipmentInfoView.h"
#include "ui/SlidingPage.h"

namespace Gui {

class EquipFilterSortController;
class EquipmentScrollList;

// The player's equipment on the left, the chosen piece in detail on the right. Where the panel's buttons lead
// says a derived view.
class EquipmentListView : public SlidingPage {
    COMPONENT(EquipmentListView)
public:
    using UserEquipment = EquipmentInfoView::UserEquipment;
    using UserEquipments = CoreManager::Equipment::EquipmentManager::UserEquipments;
    using UserCharacter = EquipmentInfoView::UserCharacter;

    void OnStart() override;

    // maxCount is how many pieces the player can have. Without a selected one the last choice stays.
    virtual void Open(int32_t maxCount, const UserEquipment& selected);
    // The input stays off: it is up to the callback to give it back.
    void Close(Callback onCloseFinished);
    void SetActive(bool isActive);
    void SetEquipmentList(); // reads the pieces anew

protected:
    virtual void OnClickCharacterDetail(const UserCharacter& wearer) = 0;
    virtual void OnClickLevelup(const UserEquipment& equipment) = 0;
    virtual void OnClickCharacterListButton() = 0;

    Engine::Ref<EquipmentInfoView> m_equipmentInfoView;
    UserEquipments m_userEqiupments; // as they are listed
    UserEquipment m_selectedEquipmentData;

private:
    void PreviewEquipmentInfo(); // the chosen piece, if there is one
    void OnClickEquipmentLock();
    void LoadFilterSortTemplate();
    void SelectEquipmentInfo(const UserEquipment& equipment);
    bool IsSelectedEquipment(const UserEquipment& equipment) const;

    Engine::Ref<Engine::SceneObject> m_filterBaseWindow;
    Engine::Ref<EquipmentScrollList> scrollList;
    Engine::Ref<Engine::SceneObject> m_emptyItemMessage, m_equipmentInfoPanel, m_equipmentNotSelectedMessage;
    Engine::Ref<Engine::Button> characterListButton;
    Engine::Ref<EquipFilterSortController> m_equipFilterSortController;
    bool m_isFilterSortReady = false; // its choices stay while the scene is open
    int32_t m_equipmentMaxCount = 0;
};

} // namespace Gui
