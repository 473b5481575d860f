#pragma once

#include "features/friend/FriendManager.h"
#include "features/playerBattle/screens/PvpRankingView.h"
#include "ui/lists/EndlessList.h"

#include <map>

namespace Gui {
class FriendCardView;
class FriendSortController;
class RankingListItem;
} // namespace Gui

namespace Gui::Pvp {

// A friend in the list; a tap selects them.
class PvpFriendItemHandler : public ScrollItemHandler {
    COMPONENT(PvpFriendItemHandler)
public:
    Engine::Ref<Engine::Button> m_button;
    Engine::Ref<FriendCardView> Card;
};

// Shows a selected friend's place, points and deck in the contest. Entries are requested once and cached.
class PvpRankingFriendsView : public Core::BaseBehaviour {
    COMPONENT(PvpRankingFriendsView)
public:
    void OnCreated() override;
    void Open(); // with nobody selected

private:
    using Friend = Engine::Ptr<CoreManager::Friend::FriendModel>;
    using User = PvpRankingView::User;

    void ShowRow(PvpFriendItemHandler& cell, size_t row);
    void UpdateFriendList();
    void SelectFriend(const Friend& friendModel);
    void SetData(const Friend& friendModel, const User& user); // null: hasn't taken part

    Engine::Ref<EndlessList> m_list;
    Engine::Ref<PvpRankingView> m_ranking;
    Engine::Ref<FriendSortController> m_friendSortController;
    Engine::Ref<Engine::SceneObject> m_emptyAlertMessage, m_emptyMessage;
    Engine::Ref<RankingListItem> m_info;
    CoreManager::Friend::FriendManager::FriendList m_targetFriendData;
    Friend m_selectFriendData;
    std::map<std::string, User> m_cacheFriendModel; // by UserCd
};

} // namespace Gui::Pvp
