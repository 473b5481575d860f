#include "battle/result/FriendApplyPopUpView.h"

#include "engine/draw/Label.h"
#include "engine/widgets/Button.h"
#include "features/character/CharacterManager.h"
#include "features/character/widgets/CommonCharacterIconHandler.h"
#include "features/friend/FriendManager.h"
#include "framework/EventSystemUtils.h"
#include "framework/LibraryManager.h"
#include "scenes/LoadingViewManager.h"
#include "texts/CommonMessages.h"
#include "texts/ErrorMessages.h"
#include "texts/FriendMessages.h"
#include "ui/AlertPopupManager.h"

#include <algorithm>

namespace Gui::Battle {

COMPONENT_TYPE(FriendResModel, Core::BaseBehaviour, FIELD("icon", m_icon), FIELD("level", m_level),
               FIELD("name", m_name), FIELD("apply", m_applyButton), FIELD("friend", m_friendView),
               FIELD("applying", m_applyingView), FIELD("unapproved", m_unapprovedView));
COMPONENT_TYPE(FriendApplyPopUpView, ResultPopup, FIELD("rows", m_rows), FIELD("hint", m_hint));

using CoreManager::Friend::FriendStatus;
using Status = Core::Network::UserActionResultStatus;

namespace {

// The helper's record dates from the start of the battle; the friend list may have a newer status.
FriendStatus StatusOf(const CoreManager::Friend::FriendModel& helper) {
    for (const auto& known : Core::Library<CoreManager::Friend::FriendManager>()->Friends)
        if (known->UserCd == helper.UserCd) return known->Status;
    return helper.Status;
}

} // namespace

void FriendResModel::Show(const CoreManager::Friend::FriendModel& helper, Callback apply) {
    if (const auto leader =
            Core::Library<CoreManager::Character::CharacterManager>()->GetCharacterMasterModel(
                helper.LeaderCharacterId))
        m_icon->SetCharacterInfo(leader);
    else
        m_icon->SetBlankFrame();
    m_level->SetText("Lv " + std::to_string(helper.UserRank));
    m_name->SetText(helper.UserName);
    ShowStatus(StatusOf(helper));
    UiEventExtensions::AddListenerCheckEventSystem(m_applyButton->Clicked, this, std::move(apply));
}

void FriendResModel::ShowStatus(FriendStatus status) {
    m_applyButton->Host().SetActive(status == FriendStatus::NON_FRIEND);
    m_applyingView->SetActive(status == FriendStatus::APPLYING);
    m_unapprovedView->SetActive(status == FriendStatus::UNAPPROVED);
    m_friendView->SetActive(status == FriendStatus::APPROVED);
}

void FriendApplyPopUpView::OnViewShow(const FriendList& battleHelpUsers) {
    m_helpers = battleHelpUsers;
    for (size_t i = 0; i < m_rows.size(); ++i) {
        m_rows[i]->Host().SetActive(i < m_helpers.size());
        if (i < m_helpers.size()) m_rows[i]->Show(*m_helpers[i], [this, i] { Apply(i); });
    }
    const bool hasStrangers = std::ranges::any_of(
        m_helpers, [](const auto& helper) { return StatusOf(*helper) != FriendStatus::APPROVED; });
    m_hint->SetActive(hasStrangers);
    Open(/*title=*/{});
    // The player may still be tapping the windows before this one away.
    if (hasStrangers) IgnoreSecondTap(/*seconds=*/0.5f);
}

void FriendApplyPopUpView::Apply(size_t index) {
    if (m_isApplying) return;
    m_isApplying = true;
    m_applyIndex = index;
    BattleFriendApply();
}

void FriendApplyPopUpView::BattleFriendApply() {
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
    Core::Library<CoreManager::Friend::FriendManager>()->BattleApply(
        {m_helpers[m_applyIndex]->UserCd}, IfAlive([this](int32_t status) { OnReceivedResult(status); }));
}

void FriendApplyPopUpView::OnReceivedResult(int32_t status) {
    using namespace MessageConstants;
    switch (status) {
    case Status::Success:
        m_rows[m_applyIndex]->ShowStatus(FriendStatus::APPLYING);
        AlertPopupManager::Show(FriendSendMessage, {.Button = Button_Confirm});
        return EndRequest();
    case Status::NotMatchCondition:
        AlertPopupManager::Show(FriendResultError);
        return EndRequest();
    case Status::OverLimitUserFriendCount:
        AlertPopupManager::Show(ErrMsg_OverLimitUserFriend);
        return EndRequest();
    case Status::OverLimitOtherFriendCount:
        AlertPopupManager::Show(ErrMsg_OverLimitOtherFriend);
        return EndRequest();
    case Status::TimedOut:
    case Status::NetworkError:
    case Status::ConnectionFailed:
        return AlertPopupManager::Ask(ErrMsg_ConnectError, {.Yes = Button_Retry,
                                                            .Then = IfAlive([this] { BattleFriendApply(); }),
                                                            .Otherwise = IfAlive([this] { EndRequest(); })});
    default:
        return EndRequest(); // the error has already been shown
    }
}

void FriendApplyPopUpView::EndRequest() {
    m_isApplying = false;
    LoadingViewManager::Instance()->CloseLoadingWindow();
}

} // namespace Gui::Battle
