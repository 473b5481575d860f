#pragma once

#include "features/present/PresentRules.h"
#include "framework/BaseBehaviour.h"
#include "ui/AssetSlot.h"
#include "ui/lists/ScrollItemHandler.h"

#include <array>

namespace Engine {
class Button;
class Image;
class Label;
class Picture;
class Toggle;
} // namespace Engine

namespace Gui {
class CommonCharacterIconHandler;
class EndlessList;
class SimpleSortController;
class UITabButtonController;
} // namespace Gui

namespace Gui::Present {

class PresentView;

enum class PresentTabType : int32_t {
    NotReceivedItem = 0,
    NotReceivedUnit = 1,
    NotReceivedPotion = 2,
    Received = 3,
};

// Lists the presents that can be taken, on a tab for each group, and those already taken.
class PresentListView : public Core::BaseBehaviour {
    COMPONENT(PresentListView)
public:
    using Presents = CoreManager::Present::PresentRules::Presents;

    void InitPresentList();
    void GoToTop();
    void RefreshPresentList(); // after the box has changed

private:
    void InitButtonListener();
    void SetupItemList();
    void OpenItemList();
    void UpdateReceivableInfoMark();
    void UpdateSpecificButtonDisplay();

    void ChooseTab(PresentTabType tab);
    void OnClickListOrderUpdate();
    void OnClickReceiveAllListButton();
    void OnReceiveAllPotionToggleValueChanged(bool isOn);
    void SlideNotice(bool isOpen);
    bool IsReceivedPresentTabType() const { return m_presentTabType == PresentTabType::Received; }
    const Presents& Shown() const { return m_presents[static_cast<size_t>(m_presentTabType)]; }

    Engine::Ref<PresentView> m_view;
    std::vector<Engine::Ref<Engine::Button>> m_tabButtons; // in the order of PresentTabType
    Engine::Ref<UITabButtonController> m_presentListTabController;
    std::vector<Engine::Ref<Engine::SceneObject>> m_infoMarks; // on the first three tabs
    Engine::Ref<EndlessList> m_list;
    Engine::Ref<Engine::SceneObject> m_emptyItemAlertMessage;
    Engine::Ref<Engine::Button> m_receiveAllButton;
    Engine::Ref<Engine::Toggle> m_receiveAllPotionToggle; // on: "take all" leaves recovery items in the box
    Engine::Ref<Engine::SceneObject> m_waitingControls;   // the panel with the button, toggle and sort order
    Engine::Ref<SimpleSortController> m_sortController;
    Engine::Ref<Engine::SceneObject> m_noticePanel;
    Engine::Ref<Engine::Button> m_noticeButton, m_noticeCloseButton;

    std::array<Presents, 4> m_presents;
    PresentTabType m_presentTabType = PresentTabType::NotReceivedItem;
    bool m_isDescendingOrder = true;
};

// A present in the list: its contents, the reason for it and its deadline.
class PresentListItemHandler : public ScrollItemHandler {
    COMPONENT(PresentListItemHandler)
public:
    using UserPresent = Engine::Ptr<CoreManager::Present::UserPresentModel>;

    void SetPresentItem(const UserPresent& present, PresentView& view, bool isReceived);

private:
    Engine::Ref<Engine::Image> m_icon;
    Engine::Ref<CommonCharacterIconHandler> m_characterIcon;
    Engine::Ref<Engine::Label> m_name, m_explain, m_date;
    Engine::Ref<Engine::Button> m_receiveBtn;
    AssetSlot<Engine::Picture> m_picture{*this};
};

} // namespace Gui::Present
