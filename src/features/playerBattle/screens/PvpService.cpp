#include "features/playerBattle/screens/PvpService.h"

#include "features/character/records/ReinforcementUserCharacterModel.h"
#include "features/playerBattle/records/PlayerBattleUserModel.h"
#include "features/playerBattle/screens/PvpContext.h"
#include "features/playerBattle/screens/PvpView.h"
#include "framework/ArrayExtensions.h"
#include "framework/EasySaveKeyConst.h"
#include "framework/EasySaveUtils.h"
#include "framework/LibraryManager.h"
#include "network/errors/ServiceResultStatus.h"
#include "player/UserManager.h"
#include "scenes/LoadingViewManager.h"
#include "scenes/Refusal.h"
#include "texts/ErrorMessages.h"

#include <algorithm>

namespace Gui::Pvp {

using Core::EasySaveKeyConst;
using Core::EasySaveUtils;
using Status = Core::Network::UserActionResultStatus;
using CoreManager::PlayerBattle::PlayerBattleRankingType;

namespace {

CoreManager::PlayerBattle::PlayerBattleManager& Manager() {
    return *Core::Library<CoreManager::PlayerBattle::PlayerBattleManager>();
}

// Leaves the arena if the contest is entirely over, since nothing on the screen works any more.
void LeaveIfContestOver() {
    if (!PvpContext::View().IsOpenToDateEnd()) PvpContext::Return();
}

void ShowError(int32_t status, std::function<void()> callback = {}) {
    using namespace MessageConstants;
    ShowRefusal(status,
                {{Status::PlayerBattleInvalidParameter, ErrMsg_PlayerBattleInvalidParameter},
                 {Status::NotEntryPlayerBattle, ErrMsg_NotEntryPlayerBattle},
                 {Status::AggregatingPlayerBattleRanking, ErrMsg_AggregatingPlayerBattleRanking},
                 {Status::AlreadyReceivedPlayerBattleReward, ErrMsg_AlreadyReceivedPlayerBattleReward},
                 {Status::NotFoundPlayerBattleDeck, ErrMsg_NotFoundPlayerBattleDeck},
                 {Status::PlayerBattleExpired, ErrMsg_PlayerBattleExpired, LeaveIfContestOver},
                 {Status::NotFoundPlayerBattleSessionData, ErrMsg_NotFoundPlayerBattleSessionData},
                 {Status::NotEnoughPlayerBattlePoint, ErrMsg_NotEnoughPlayerBattlePoint},
                 {Status::NotEnoughPlayerRankBattlePoint, ErrMsg_NotEnoughPlayerRankBattlePoint}},
                std::move(callback));
}

void ShowLoading() {
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
}

// Returns whether the request has succeeded. If not, tells the player why.
bool CheckStatus(int32_t status) {
    if (status != Status::Success) ShowError(status);
    return status == Status::Success;
}

// Wraps a callback for the manager: closes the loading window and passes on the result.
template <class Result> auto Then(PvpService::ResultCallback<Result> callback) {
    return [callback = std::move(callback)](int32_t status, const Result& result) {
        if (!CheckStatus(status)) return;
        LoadingViewManager::Instance()->CloseLoadingWindow();
        callback(result);
    };
}

} // namespace

void PvpService::GetOpenList(Callback callback, Callback errorCallback) {
    Core::Library<CoreManager::User::UserManager>()->GetUserMasterData(
        [callback = std::move(callback), errorCallback = std::move(errorCallback)](int32_t status) {
            if (status != Status::Success) return ShowError(status, errorCallback);
            Manager().GetOpenList([callback](int32_t) { callback(); }); // called only on success
        });
}

void PvpService::GetRanking(int32_t areaId, PlayerBattleRankingType type,
                            ResultCallback<PlayerBattleManager::Users> callback) {
    constexpr int32_t firstPlace = 1, chosenByServer = 0;
    const int32_t startRank = type == PlayerBattleRankingType::NONE ? firstPlace : chosenByServer;
    ShowLoading();
    Manager().GetRanking(areaId, type, startRank, Then(std::move(callback)));
}

void PvpService::GetUserProfile(int32_t areaId, const std::string& userCd, bool isDetailProfile,
                                ResultCallback<User> callback) {
    const auto passOn = [then = Then(std::move(callback))](int32_t status, const User& user) {
        const bool isMissing = status == Status::NotFoundUserData; // not an error here: `user` is null
        then(isMissing ? int32_t{Status::Success} : status, user);
    };
    ShowLoading();
    Manager().GetUserProfile(areaId, userCd, isDetailProfile, passOn);
}

void PvpService::GetLastRanking(int32_t areaId,
                                ResultCallback<CoreManager::PlayerBattle::PlayerBattleLastRanking> callback) {
    ShowLoading();
    Manager().GetLastRanking(areaId, Then(std::move(callback)));
}

void PvpService::GetDeckSummary(int32_t areaId, Callback callback) {
    ShowLoading();
    Manager().GetDeckSummary(areaId, [callback = std::move(callback)](int32_t status) {
        if (!CheckStatus(status)) return;
        LoadingViewManager::Instance()->CloseLoadingWindow();
        callback();
    });
}

void PvpService::GetUserDeck(int32_t areaId, ResultCallback<User> callback) {
    ShowLoading();
    Manager().GetUserDeck(areaId, Then(std::move(callback)));
}

void PvpService::UpdateDeck(int32_t areaId, const PlayerBattleManager::Codes& characterCds,
                            ResultCallback<User> callback) {
    ShowLoading();
    Manager().UpdateDeck(areaId, characterCds, Then(std::move(callback)));
}

void PvpService::PlayerBattleStart(int32_t areaId, Callback callback) {
    const auto enterBattle = [callback = std::move(callback)](int32_t status, const auto&) {
        if (CheckStatus(status)) callback();
    };
    LoadingViewManager::Instance()->ActiveLoadingWindow(
        LoadingWindowType::SceneLoading,
        [areaId, enterBattle] { Manager().PlayerBattleStart(areaId, enterBattle); });
}

// Saved on this device

bool PvpService::CheckLandingPlayedFlag(const PlayerBattleDataModel& data) {
    const std::string lastShown = EasySaveUtils::LoadData(EasySaveKeyConst::ES_PvpTipsPlayed).value_or("");
    return data.FromDate > lastShown; // texts like 20240131120000, so the later date is the greater one
}
void PvpService::SavePvpTipsPlayedFlag(const PlayerBattleDataModel& data) {
    EasySaveUtils::SaveData(data.FromDate, EasySaveKeyConst::ES_PvpTipsPlayed);
}

// Whether the player still has to be told the rank in which they start this contest.
bool PvpService::CheckEntryRankConfirmFlag(const PlayerBattleDataModel& data, int32_t beforeRankType,
                                           int32_t afterRankType) {
    if (!data.IsRanked() || data.PlayerBattleUser || data.PlayerBattleRankRewards.empty()) return false;
    const auto lowestRank = std::ranges::min_element(data.PlayerBattleRankRewards, {},
                                                     [](const auto& row) { return row->RankType; });
    const int32_t lowestType = (*lowestRank)->RankType;
    if (beforeRankType == lowestType && afterRankType == lowestType) return false; // nothing to tell

    // Each new contest has a higher area id.
    const auto lastShown = EasySaveUtils::LoadData<int32_t>(EasySaveKeyConst::ES_Pvp_FirstEntryRankConfirm);
    return lastShown < data.PlayerBattleAreaId;
}
void PvpService::SaveEntryRankConfirmFlag(const PlayerBattleDataModel& data) {
    EasySaveUtils::SaveData(data.PlayerBattleAreaId, EasySaveKeyConst::ES_Pvp_FirstEntryRankConfirm);
}

CoreManager::PlayerBattle::PlayerBattleManager::Codes PvpService::GetLastUseDeckMember() {
    return Core::ArrayExtensions::Split(
        EasySaveUtils::LoadData(EasySaveKeyConst::ES_PvpLastStartMember).value_or(""), ",",
        Core::SplitOptions::RemoveEmptyEntries);
}

void PvpService::SaveLastUseDeckMember(const CoreManager::PlayerBattle::PlayerBattleUserModel& user) {
    std::string codes;
    for (const auto& character : user.Characters) codes += (codes.empty() ? "" : ",") + character->ObjectCd;
    EasySaveUtils::SaveData(codes, EasySaveKeyConst::ES_PvpLastStartMember);
}

} // namespace Gui::Pvp
