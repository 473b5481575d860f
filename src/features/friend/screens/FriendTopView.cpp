#include "features/friend/screens/FriendTopView.h"

#include "engine/draw/Label.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/text/Format.h"
#include "features/character/widgets/StandingCharacter.h"
#include "features/friend/FriendSort.h"
#include "features/friend/screens/FriendConfirmView.h"
#include "features/friend/screens/FriendContext.h"
#include "features/friend/screens/FriendInfoView.h"
#include "features/friend/screens/FriendSearchView.h"
#include "features/friend/screens/FriendView.h"
#include "features/friend/widgets/FriendCardView.h"
#include "features/friend/widgets/FriendSortController.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SeType.h"
#include "player/UserManager.h"
#include "ui/buttons/UITabButtonController.h"

#include <algorithm>

namespace Gui {

COMPONENT_TYPE(FriendItemHandler, ScrollItemHandler, FIELD("button", m_button), FIELD("card", Card));
COMPONENT_TYPE(FriendTopView, Core::BaseBehaviour, FIELD("view", m_view), FIELD("list", m_list),
               FIELD("empty", m_emptyAlertMessage), FIELD("tabs", m_friendListTabController),
               FIELD("friends", m_friendButton), FIELD("applying", m_applyingButton),
               FIELD("unapproved", m_unapproveButton), FIELD("applyingCount", m_applyingBaloonText),
               FIELD("unapprovedCount", m_unapproveBaloonText), FIELD("count", m_friendCount),
               FIELD("info", m_friendInfoView), FIELD("sort", m_friendSortController),
               FIELD("searchWindow", m_searchView), FIELD("search", m_searchButton),
               FIELD("greetAll", m_collectGreetingButton), FIELD("receiveAll", m_collectReceiveGreetButton),
               FIELD("cancelAll", m_collectCancelButton), FIELD("rejectAll", m_collectRejectButton),
               FIELD("navigator", m_navigator), FIELD("navigatorFade", m_naviCharacterCG));

using CoreManager::Friend::FriendManager;

namespace {

std::vector<std::string> CodesOf(const FriendManager::FriendList& friends) {
    std::vector<std::string> codes;
    for (const auto& other : friends) codes.push_back(other->UserCd);
    return codes;
}

const FriendManager::FriendList& ListOn(FriendOpenListType tab) {
    const FriendManager& friends = *Core::Library<FriendManager>();
    if (tab == FriendOpenListType::Friend) return friends.ApprovedFriends;
    return tab == FriendOpenListType::Applying ? friends.ApplyingFriends : friends.UnapprovedFriends;
}

} // namespace

void FriendTopView::OnCreated() {
    m_friendSortController->Initiallize([this] { UpdateFriendList(); }, m_friendInfoView->Host());
    const auto refresh = [this](bool isDone) { UpdateFriendList(isDone); };
    const auto openTabOnClick = [this](const Engine::Ref<Engine::Button>& button, FriendOpenListType list) {
        Listen(button, Core::SeType::MenuSelect, [this, list] { ChooseTab(list); });
    };
    openTabOnClick(m_friendButton, FriendOpenListType::Friend);
    openTabOnClick(m_applyingButton, FriendOpenListType::Applying);
    openTabOnClick(m_unapproveButton, FriendOpenListType::Unapproved);
    const auto listenSilently = [this](Engine::Button& button, Callback clicked) {
        Listen(button, Core::SeType::None, std::move(clicked)); // the popup that follows has its own sound
    };
    listenSilently(*m_searchButton, [this] { m_searchView->Open(); });
    listenSilently(*m_collectGreetingButton, [this] { GreetAll(); });
    listenSilently(*m_collectReceiveGreetButton,
                   [this, refresh] { m_view->Confirm().ReceiveGreet(refresh); });
    listenSilently(*m_collectCancelButton,
                   [this, refresh] { m_view->Confirm().Cancel(CodesOf(m_targetFriendData), refresh); });
    listenSilently(*m_collectRejectButton,
                   [this, refresh] { m_view->Confirm().Reject(CodesOf(m_targetFriendData), refresh); });
}

void FriendTopView::Open() {
    constexpr float FadeTime = 0.3f;
    m_friendSortController->OpenParent(); // closes the sort settings
    m_naviCharacterCG->SetAlpha(0);
    m_naviCharacterCG->FadeTo(1, FadeTime);
    m_navigator->ShowLeader(FriendContext::AddUnloadList);
    UpdateFriendList();
}

void FriendTopView::ChooseTab(FriendOpenListType list) {
    m_selectListType = list;
    UpdateFriendList();
}

void FriendTopView::UpdateFriendList(bool isDone) {
    m_friendInfoView->SetFriendInfo(nullptr);
    m_targetFriendData = GetSortedFriendData();
    m_emptyAlertMessage->SetActive(m_targetFriendData.empty());
    ShowButtons();
    ShowCounts();
    if (isDone) m_list->GoTo(0); // after a refusal, the list stays where it is
    m_list->Show<FriendItemHandler>(m_targetFriendData.size(),
                                    [this](auto& cell, size_t row) { ShowRow(cell, row); });
}

FriendTopView::FriendList FriendTopView::GetSortedFriendData() const {
    const bool areRequests = m_selectListType != FriendOpenListType::Friend;
    return SortFriends(ListOn(m_selectListType), m_friendSortController->GetSortTypeModel(), areRequests);
}

void FriendTopView::ShowButtons() {
    const bool isFriends = m_selectListType == FriendOpenListType::Friend,
               isApplying = m_selectListType == FriendOpenListType::Applying,
               isUnapproved = m_selectListType == FriendOpenListType::Unapproved;
    const bool hasAny = !m_targetFriendData.empty();
    const auto show = [](Engine::Button& button, bool isShown, bool isInteractable) {
        button.Host().SetActive(isShown);
        button.SetInteractable(isInteractable);
    };
    show(*m_searchButton, !isUnapproved, /*isInteractable=*/true);
    show(*m_collectGreetingButton, isFriends, hasAny && !GetGreetAvailableUser().empty());
    show(*m_collectReceiveGreetButton, isFriends, hasAny && HasReceivedGreetings());
    show(*m_collectCancelButton, isApplying, hasAny);
    show(*m_collectRejectButton, isUnapproved, hasAny);

    const auto& tab = isFriends ? m_friendButton : isApplying ? m_applyingButton : m_unapproveButton;
    m_friendListTabController->OnClickTabButton(tab->Host().Name());
}

void FriendTopView::ShowCounts() {
    const auto showInBalloon = [](Engine::Label& label, const FriendList& friends) {
        label.SetText(std::to_string(friends.size()));
        label.Host().Parent()->SetActive(!friends.empty());
    };
    showInBalloon(*m_applyingBaloonText, Core::Library<FriendManager>()->ApplyingFriends);
    showInBalloon(*m_unapproveBaloonText, Core::Library<FriendManager>()->UnapprovedFriends);
    m_friendCount->SetText(Engine::Format("{0}/{1}", Core::Library<FriendManager>()->ApprovedFriends.size(),
                                          CoreManager::User::Player().UserInfo->FriendMaxCount));
}

void FriendTopView::ShowRow(FriendItemHandler& cell, size_t row) {
    const auto& model = m_targetFriendData[row];
    cell.Card->SetData(*model, FriendContext::AddUnloadList);
    Listen(cell.m_button, [this, model] {
        m_friendSortController->OpenParent(); // closes the sort settings
        m_friendInfoView->SetFriendInfo(model);
    });
}

void FriendTopView::GreetAll() {
    const FriendList friends = GetGreetAvailableUser(); // not empty, or the button would be off
    m_view->Greet(CodesOf(friends), friends.at(0)->UserName,
                  [this](bool isDone) { UpdateFriendList(isDone); });
}

FriendTopView::FriendList FriendTopView::GetGreetAvailableUser() const {
    FriendList friends = Core::Library<FriendManager>()->ApprovedFriends;
    std::erase_if(friends,
                  [](const auto& other) { return !FriendManager::IsAvailableGreet(other->LastGreetDate); });
    return friends;
}

bool FriendTopView::HasReceivedGreetings() const {
    return std::ranges::any_of(Core::Library<FriendManager>()->ApprovedFriends,
                               [](const auto& other) { return !other->GreetReceiveDate.empty(); });
}

} // namespace Gui
