#pragma once

#include "features/friend/FriendManager.h"
#include "ui/lists/EndlessList.h"

namespace Engine {
class Label;
class OpacityGroup;
} // namespace Engine

namespace Gui {

class FriendCardView;
class FriendInfoView;
class FriendSearchView;
class FriendSortController;
class FriendView;
class StandingCharacter;
class UITabButtonController;

enum class FriendOpenListType : int32_t {
    Friend = 0,
    Applying = 1,   // requests sent
    Unapproved = 2, // requests received
};

// A row of the list; a touch selects it.
class FriendItemHandler : public ScrollItemHandler {
    COMPONENT(FriendItemHandler)
public:
    Engine::Ref<Engine::Button> m_button;
    Engine::Ref<FriendCardView> Card;
};

// The three lists on tabs, with buttons that act on a whole list. A panel beside them shows the selected
// player.
class FriendTopView : public Core::BaseBehaviour {
    COMPONENT(FriendTopView)
public:
    using FriendModel = CoreManager::Friend::FriendModel;
    using FriendList = CoreManager::Friend::FriendManager::FriendList;

    void OnCreated() override;
    void Open(); // on the tab that was open last
    // Shows the manager's current data, with nobody selected. After a refused action (isDone = false) the
    // scroll position is kept.
    void UpdateFriendList(bool isDone = true);

private:
    void ShowRow(FriendItemHandler& cell, size_t row);
    void ChooseTab(FriendOpenListType list);
    FriendList GetSortedFriendData() const;
    void ShowButtons();
    void ShowCounts();
    void GreetAll();
    FriendList GetGreetAvailableUser() const;
    bool HasReceivedGreetings() const;

    Engine::Ref<EndlessList> m_list;
    Engine::Ref<FriendView> m_view;
    Engine::Ref<Engine::SceneObject> m_emptyAlertMessage;
    Engine::Ref<UITabButtonController> m_friendListTabController;
    Engine::Ref<Engine::Button> m_friendButton, m_applyingButton, m_unapproveButton;
    Engine::Ref<Engine::Label> m_applyingBaloonText, m_unapproveBaloonText, m_friendCount; // list sizes
    Engine::Ref<FriendInfoView> m_friendInfoView;
    Engine::Ref<FriendSortController> m_friendSortController;
    Engine::Ref<FriendSearchView> m_searchView;
    Engine::Ref<Engine::Button> m_searchButton, m_collectGreetingButton, m_collectReceiveGreetButton,
        m_collectCancelButton, m_collectRejectButton;
    Engine::Ref<Engine::OpacityGroup> m_naviCharacterCG;
    Engine::Ref<StandingCharacter> m_navigator;
    FriendOpenListType m_selectListType = FriendOpenListType::Friend;
    FriendList m_targetFriendData;
};

} // namespace Gui
