#include "features/friend/screens/FriendConfirmView.h"

#include "engine/text/Format.h"
#include "engine/text/RichTag.h"
#include "features/friend/records/FriendGreetResultModel.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"
#include "scenes/LoadingViewManager.h"
#include "texts/CommonMessages.h"
#include "texts/FriendMessages.h"
#include "ui/AlertPopupManager.h"

#include <algorithm>

namespace Gui {

COMPONENT_TYPE(FriendConfirmView, Core::BaseBehaviour);

using Core::Network::UserActionResultStatus;
using CoreManager::Friend::FriendGreetResultModel;
using CoreManager::User::Player;
using namespace MessageConstants;

namespace {

void Confirm(const std::string& message) {
    AlertPopupManager::Show(message, {.Button = Button_Confirm});
}

// After a refusal, the friend lists are reloaded first: the other player may have changed something.
void FinishRequest(bool isDone, const FriendConfirmView::Answered& callback) {
    const auto finish = [isDone, callback] {
        LoadingViewManager::Instance()->CloseLoadingWindow();
        callback(isDone);
    };
    if (isDone)
        finish();
    else
        Core::Library<CoreManager::Friend::FriendManager>()->UpdateUserData(finish);
}

std::string WithName(const char* message, const std::string& userName) {
    return Engine::Format(message, Engine::EscapeRichText(userName));
}

// Whether these are all the players on the list, and more than one.
bool IsWholeList(const FriendConfirmView::UserCds& userCds,
                 const FriendConfirmView::FriendManager::FriendList& list) {
    return userCds.size() > 1 && std::ranges::all_of(list, [&](const auto& other) {
               return std::ranges::find(userCds, other->UserCd) != userCds.end();
           });
}

std::string DescribeGreeting(size_t sendCount, const std::string& userName, int32_t gold, int32_t gachaPoint,
                             const FriendGreetResultModel& result) {
    std::string text = sendCount < 2 ? WithName(FriendBlessMessage, userName)
                                     : Engine::Format(FriendBlessesMessage, sendCount);
    if (result.IsOverLimitGetResource == 1) return text + FriendOverflowPresentMessage;
    if (gold > 0) text += Engine::Format(FriendBlessesGetGold, gold);
    if (gachaPoint > 0) text += Engine::Format(FriendBlessesGetGacha, gachaPoint);
    if (gold == 0 && gachaPoint == 0) text += FriendGachaOver;
    return text;
}

} // namespace

void FriendConfirmView::Ask(const UserCds& userCds, Request request, const Words& words, Answered callback,
                            const Callback& onYes) {
    const auto answer = [words, callback = std::move(callback), self = Engine::Ref(this)](int32_t status) {
        const bool isDone = status == UserActionResultStatus::Success;
        if (isDone)
            Confirm(words.Success);
        else
            AlertPopupManager::Show(words.Failure);
        FinishRequest(isDone, [callback, self](bool done) {
            if (self && callback) callback(done);
        });
    };
    const auto send = [=] {
        if (onYes) onYes();
        LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
        std::invoke(request, *Core::Library<FriendManager>(), userCds, answer);
    };
    AlertPopupManager::Ask(words.Question, {.Then = send});
}

void FriendConfirmView::Apply(const UserCds& userCds, const std::string& userName, Answered callback) {
    Ask(userCds, &FriendManager::Apply,
        {WithName(FriendConfirmMessage, userName), WithName(FriendSuccessMessage, userName),
         FriendApplyFailedMessage},
        std::move(callback));
}

void FriendConfirmView::Remove(const UserCds& userCds, const std::string& userName, Answered callback) {
    Ask(userCds, &FriendManager::Remove,
        {FriendRemoveConfirm, WithName(FriendRemoveMessage, userName), FriendResultError},
        std::move(callback));
}

void FriendConfirmView::Cancel(const UserCds& userCds, Answered callback) {
    const bool isAll = IsWholeList(userCds, Core::Library<FriendManager>()->ApplyingFriends);
    Ask(userCds, &FriendManager::Cancel,
        {isAll ? FriendCancelAllMessage : FriendCancelMessage,
         isAll ? FriendCanceledAllMessage : FriendCanceledMessage, FriendResultError},
        std::move(callback));
}

void FriendConfirmView::Approve(const UserCds& userCds, Answered callback) {
    Ask(userCds, &FriendManager::Approve, {FriendApproveConfirm, FriendApproveMessage, FriendResultError},
        std::move(callback), [] {
            Core::DataManager::Instance().SetData(Core::DataTransferKeys::RegistKeyForMissionCheck, true);
        });
}

void FriendConfirmView::Reject(const UserCds& userCds, Answered callback) {
    const bool isAll = IsWholeList(userCds, Core::Library<FriendManager>()->UnapprovedFriends);
    Ask(userCds, &FriendManager::Reject,
        {isAll ? FriendRejectAllConfirm : FriendRejectConfirm,
         isAll ? FriendRejectAllMessage : FriendRejectMessage, FriendResultError},
        std::move(callback));
}

void FriendConfirmView::Greet(const UserCds& userCds, const std::string& userName, Answered callback) {
    const int32_t goldBefore = Player().UserInfo->Gold, pointsBefore = Player().UserInfo->GachaPoint;
    const auto answer = [=, self = Engine::Ref(this)](int32_t, const auto& result) {
        if (result) {
            const int32_t gold = Player().UserInfo->Gold - goldBefore;
            const int32_t gachaPoint = Player().UserInfo->GachaPoint - pointsBefore;
            Confirm(DescribeGreeting(userCds.size(), userName, gold, gachaPoint, *result));
        } else {
            AlertPopupManager::Show(FriendResultError);
        }
        FinishRequest(result != nullptr, [callback, self](bool done) {
            if (self && callback) callback(done);
        });
    };
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
    Core::Library<FriendManager>()->Greet(userCds, answer);
}

void FriendConfirmView::ReceiveGreet(Answered callback) {
    const auto answer = [callback = std::move(callback), self = Engine::Ref(this)](int32_t count,
                                                                                   int32_t status) {
        const bool isDone = status == UserActionResultStatus::Success;
        if (!isDone)
            AlertPopupManager::Show(FriendResultError);
        else
            Confirm(count < 1 ? FriendNoCountReceiveBlessesMessage
                              : Engine::Format(FriendReceiveBlessesMessage, count));
        LoadingViewManager::Instance()->CloseLoadingWindow();
        if (isDone && self && callback) callback(/*isDone=*/true);
    };
    const auto send = [answer] {
        LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
        Core::Library<FriendManager>()->ReceiveGreet(answer);
    };
    AlertPopupManager::Ask(FriendReceiveGreetConfirm, {.Then = send});
}

} // namespace Gui
