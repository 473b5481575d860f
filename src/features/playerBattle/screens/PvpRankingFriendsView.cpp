#include "features/playerBattle/screens/PvpRankingFriendsView.h"

#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/friend/FriendSort.h"
#include "features/friend/records/FriendModel.h"
#include "features/friend/widgets/FriendCardView.h"
#include "features/friend/widgets/FriendSortController.h"
#include "features/playerBattle/screens/PvpContext.h"
#include "features/playerBattle/screens/PvpService.h"
#include "features/playerBattle/screens/PvpView.h"
#include "features/playerBattle/widgets/RankingListView.h"
#include "framework/LibraryManager.h"
#include "texts/PvpMessages.h"

namespace Gui::Pvp {

COMPONENT_TYPE(PvpFriendItemHandler, ScrollItemHandler, FIELD("button", m_button), FIELD("card", Card));
COMPONENT_TYPE(PvpRankingFriendsView, Core::BaseBehaviour, FIELD("ranking", m_ranking), FIELD("list", m_list),
               FIELD("sort", m_friendSortController), FIELD("empty", m_emptyAlertMessage),
               FIELD("nobody", m_emptyMessage), FIELD("info", m_info));

using Engine::Format;

void PvpRankingFriendsView::OnCreated() {
    const auto panelBesideList = m_info->Host().Parent(); // the sort window opens in its place
    const auto sortAgain = [this] {
        m_list->GoTo(0);
        UpdateFriendList();
    };
    m_friendSortController->Initiallize(sortAgain, panelBesideList);
}

void PvpRankingFriendsView::Open() {
    m_friendSortController->OpenParent();
    m_selectFriendData = nullptr;
    m_info->Host().SetActive(false);
    m_emptyMessage->SetActive(true);
    m_list->GoTo(0);
    UpdateFriendList();
    // The friends may have played since the game started.
    Core::Library<CoreManager::Friend::FriendManager>()->UpdateUserData(
        IfAlive([this] { UpdateFriendList(); }));
}

void PvpRankingFriendsView::UpdateFriendList() {
    m_targetFriendData = SortFriends(Core::Library<CoreManager::Friend::FriendManager>()->ApprovedFriends,
                                     m_friendSortController->GetSortTypeModel(), /*areRequests=*/false);
    m_emptyAlertMessage->SetActive(m_targetFriendData.empty());
    m_list->Show<PvpFriendItemHandler>(m_targetFriendData.size(),
                                       [this](auto& cell, size_t row) { ShowRow(cell, row); });
}

void PvpRankingFriendsView::ShowRow(PvpFriendItemHandler& cell, size_t row) {
    const Friend& model = m_targetFriendData[row];
    cell.Card->SetData(*model, PvpContext::AddUnloadList);
    Listen(cell.m_button, [this, model] { SelectFriend(model); });
}

void PvpRankingFriendsView::SelectFriend(const Friend& friendModel) {
    m_friendSortController->OpenParent(); // closes the sort window
    if (m_selectFriendData && m_selectFriendData->UserCd == friendModel->UserCd) return;
    const auto known = m_cacheFriendModel.find(friendModel->UserCd);
    if (known != m_cacheFriendModel.end()) return SetData(friendModel, known->second);
    PvpService::GetUserProfile(PvpContext::View().AreaId(), friendModel->UserCd, /*isDetailProfile=*/false,
                               IfAlive([this, friendModel](const User& user) {
                                   if (user) m_cacheFriendModel[friendModel->UserCd] = user;
                                   SetData(friendModel, user);
                               }));
}

void PvpRankingFriendsView::SetData(const Friend& friendModel, const User& user) {
    m_selectFriendData = friendModel;
    RankingRow row;
    if (user) {
        row = PvpRankingView::RowOf(*user);
    } else {
        constexpr int32_t noPoints = -1;
        row.Points = PvpRankingView::PointsText(noPoints);
        if (!PvpContext::View().BattleData().IsRanked())
            row.Detail = Format(MessageConstants::PvpMostWinsInARow, "---");
    }
    row.UserCd = friendModel->UserCd;
    row.UserName = friendModel->UserName;
    row.Level = friendModel->UserRank;
    row.LeaderCharacterId = friendModel->LeaderCharacterId;

    m_info->Host().SetActive(true);
    m_emptyMessage->SetActive(false);
    RankingActions actions{.AddUnloadList = PvpContext::AddUnloadList};
    if (user) actions.OpenDeck = [this](const RankingRow& shown) { m_ranking->OpenDeck(shown.UserCd); };
    m_info->SetItemData(row, actions);
}

} // namespace Gui::Pvp
