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
#include "framework/sound/SoundManager.h"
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

} // namespace

void FriendTopView::OnCreated() {
    m_friendSortController->Initiallize([this] { UpdateFriendList(); }, m_friendInfoView->Host());
    const auto refresh = [this](bool isDone) { UpdateFriendList(isDone); };
    const auto chooses = [this](const Engine::Ref<Engine::Button>& button, FriendOpenListType list) {
        Listen(
            button, [this, list] { ChooseTab(list); }, Core::SeType::MenuSelect);
    };
    chooses(m_friendButton, FriendOpenListType::Friend);
    chooses(m_applyingButton, FriendOpenListType::Applying);
    chooses(m_unapproveButton, FriendOpenListType::Unapproved);
    const auto listen = [this](Engine::Button& button, Callback clicked) {
        Listen(button, std::move(clicked), Core::SeType::None); // the popup that follows has its own sound
    };
    listen(*m_searchButton, [this] { m_searchView->Open(); });
    listen(*m_collectGreetingButton, [this] { GreetAll(); });
    listen(*m_collectReceiveGreetButton, [this, refresh] { m_view->Confirm().ReceiveGreet(refresh); });
    listen(*m_collectCancelButton,
           [this, refresh] { m_view->Confirm().Cancel(CodesOf(m_targetFriendData), refresh); });
    listen(*m_collectRejectButton,
           [this, refresh] { m_view->Confirm().Reject(CodesOf(m_targetFriendData), refresh); });
}

void FriendTopView::Open() {
    m_friendSortController->OpenParent();
    m_naviCharacterCG->SetAlpha(0);
    m_naviCharacterCG->FadeTo(1, 0.3f);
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
    if (isDone) m_list->GoTo(0);
    m_list->Show<FriendItemHandler>(m_targetFriendData.size(),
                                    [this](auto& cell, size_t row) { ShowRow(cell, row); });
}

FriendTopView::FriendList FriendTopView::GetSortedFriendData() const {
    const bool areRequests = m_selectListType != FriendOpenListType::Friend;
    const FriendList& friends = !areRequests ? Core::Library<FriendManager>()->ApprovedFriends
                                : m_selectListType == FriendOpenListType::Applying
                                    ? Core::Library<FriendManager>()->ApplyingFriends
                                    : Core::Library<FriendManager>()->UnapprovedFriends;
    return SortFriends(friends, m_friendSortController->GetSortTypeModel(), areRequests);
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
    show(*m_searchButton, !isUnapproved, true);
    show(*m_collectGreetingButton, isFriends, hasAny && !GetGreetAvailableUser().empty());
    show(*m_collectReceiveGreetButton, isFriends, hasAny && HasReceivedGreetings());
    show(*m_collectCancelButton, isApplying, hasAny);
    show(*m_collectRejectButton, isUnapproved, hasAny);

    m_friendListTabController->OnClickTabButton((isFriends    ? m_friendButton
                                                 : isApplying ? m_applyingButton
                                                              : m_unapproveButton)
                                                    ->Host()
                                                    .Name());
    const auto count = [](Engine::Label& label, const FriendList& friends) {
        label.SetText(std::to_string(friends.size()));
        label.Host().Parent()->SetActive(!friends.empty());
    };
    count(*m_applyingBaloonText, Core::Library<FriendManager>()->ApplyingFriends);
    count(*m_unapproveBaloonText, Core::Library<FriendManager>()->UnapprovedFriends);
    m_friendCount->SetText(Engine::Format("{0}/{1}", Core::Library<FriendManager>()->ApprovedFriends.size(),
                                          CoreManager::User::Player().UserInfo->FriendMaxCount));
}

void FriendTopView::ShowRow(FriendItemHandler& cell, size_t row) {
    const auto& model = m_targetFriendData[row];
    cell.Card->SetData(*model, FriendContext::AddUnloadList);
    cell.m_button->Clicked.RemoveAll();
    Listen(*cell.m_button, [this, model] {
        Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::Click);
        m_friendSortController->OpenParent();
        m_friendInfoView->SetFriendInfo(model);
    });
}

void FriendTopView::GreetAll() {
    const FriendList friends = GetGreetAvailableUser();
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
