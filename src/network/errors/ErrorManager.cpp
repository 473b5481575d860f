#include "network/errors/ErrorManager.h"

#include "engine/Log.h"
#include "engine/storage/Preferences.h"
#include "engine/text/Format.h"
#include "framework/EasySaveUtils.h"
#include "framework/LibraryManager.h"
#include "framework/TaskManager.h"
#include "network/errors/FailureWindows.h"
#include "network/requests/ApiClient.h"
#include "network/settings/UserBuildSettingConst.h"
#include "player/OpenUrlUtils.h"
#include "texts/CharacterMessages.h"
#include "texts/ErrorMessages.h"
#include "texts/FriendMessages.h"
#include "texts/ShopMessages.h"

namespace Core::Network {

namespace Texts = Gui::MessageConstants;
namespace {

using Status = UserActionResultStatus;

// How a status is shown. If the text is empty, the caller's text is used.
struct ErrorInfo {
    enum class Form { Alert, Fatal, FatalWithoutCode, AppUpdate, Nothing };
    int32_t Status;
    Form Shown;
    const char* Text = "";
};
using Form = ErrorInfo::Form;

constexpr ErrorInfo Errors[] = {
    {Status::TimedOut, Form::Fatal},
    {Status::LoginError, Form::Fatal},
    {Status::IllegalMasterData, Form::Fatal},
    {Status::IllegalResponse, Form::Fatal},
    {Status::PaymentError, Form::Fatal, Texts::IAPPurchasingError},
    {Status::Maintenance, Form::FatalWithoutCode},
    {Status::ForbiddenUserAccess, Form::FatalWithoutCode},
    {Status::OldVersion, Form::AppUpdate},
    {Status::IntentionalAccountDeleteRequestedUserAccess, Form::FatalWithoutCode,
     Texts::ErrMsg_IntentionalDeleteRequestedUserAccess},
    {Status::InvalidParameter, Form::Fatal, Texts::ErrMsg_BackToTitleWithCode},
    {Status::InvalidReceipt, Form::Fatal, Texts::ErrMsg_BackToTitleWithCode},
    {Status::NotMatchCondition, Form::Fatal, Texts::ErrMsg_BackToTitleWithCode},
    {Status::NotFoundMasterData, Form::Fatal, Texts::ErrMsg_BackToTitleWithCode},
    {Status::NotFoundUserData, Form::Fatal, Texts::ErrMsg_BackToTitleWithCode},
    {Status::NotFoundCharacter, Form::Fatal, Texts::ErrMsg_BackToTitleWithCode},
    {Status::NotFoundEquipment, Form::Fatal, Texts::ErrMsg_BackToTitleWithCode},
    {Status::AlreadyReceived, Form::Fatal, Texts::ErrMsg_BackToTitleWithCode},
    {Status::Expired, Form::Alert, Texts::ErrMsg_ExpiredMessage},
    {Status::NOT_FOUND_FRIEND_DATA, Form::Alert, Texts::FriendSearchError},
    {Status::NotEnoughGold, Form::Alert, Texts::NotEnoughGoldMessage},
    {Status::NotEnoughStamina, Form::Alert, Texts::ErrMsg_NotEnoughStamina},
    {Status::NotEnoughItem, Form::Alert, Texts::ErrMsg_NotEnoughItem},
    {Status::NotEnoughGem, Form::Alert, Texts::ErrMsg_NotEnoughGem},
    {Status::OverMaxLevel, Form::Alert, Texts::ErrMsg_OverMaxLevel},
    {Status::OverMaxAwakeningCount, Form::Alert, Texts::ErrMsg_OverMaxAwakeningCount},
    {Status::OverLimitCount, Form::Alert, Texts::ErrMsg_OverLimitCount},
    {Status::AdvertisingRewardOverLimitCount, Form::Alert, Texts::ErrMsg_OverLimitCount},
    {Status::OverLimitUserFriendCount, Form::Alert, Texts::ErrMsg_OverLimitUserFriend},
    {Status::OverLimitOtherFriendCount, Form::Alert, Texts::ErrMsg_OverLimitOtherFriend},
    {Status::OverLimitMaxStamina, Form::Alert, Texts::ErrMsg_OverLimitMaxStamina},
    {Status::OverLimitMaxPlayerBattlePoint, Form::Alert, Texts::ErrMsg_OverLimitMaxPlayerBattlePoint},
    {Status::OverLimitMaxRaidPoint, Form::Alert, Texts::ErrMsg_OverLimitMaxRaidPoint},
    {Status::AlreadyReceivedGreet, Form::Nothing},
    {Status::OverLimitMaxPlayerRankBattlePoint, Form::Alert, Texts::ErrMsg_OverLimitMaxPlayerRankBattlePoint},
    {Status::OverMaxEquipmentAwakeningCount, Form::Alert, Texts::ErrMsg_OverMaxEquipmentAwakeningProcess},
    {Status::OverMaxSelectFortifyEquipmentCount, Form::Alert, Texts::ErrMsg_OverMaxEquipmentAwakeningProcess},
    {Status::AdvertisingUserConfigDisable, Form::Alert, Texts::ErrMsg_AdvertisingExpired},
    {Status::OverMaxReceiveGold, Form::Alert, Texts::ErrMsg_OverMaxReceiveGold},
    {Status::OverMaxReceivePoint, Form::Alert, Texts::ErrMsg_OverMaxReceivePoint},
    {Status::SpendGemFoundResidue, Form::Fatal, Texts::ErrMsg_MasterVersion},
    {Status::NotYetReceivableRaidTeamRankReward, Form::Alert,
     Texts::ErrMsg_NotYetReceivableRaidTeamRankReward},
    {Status::ExpireRaidTeamEntry, Form::Alert, Texts::ErrMsg_ExpireRaidTeamEntry},
    {Status::StopServiceApi, Form::Alert, Texts::ErrMsg_UnavailableFeatureMessage},
    {Status::StopServiceAndResumeFutureApi, Form::Alert, Texts::ErrMsg_UnavailableFeatureAndTryAgainMessage},
    {Status::StopServiceAndBackToTitleApi, Form::FatalWithoutCode,
     Texts::ErrMsg_UnavailableFeatureAndToTitleMessage},
    {Status::AlreadyUserAccountDeleteRequestReceived, Form::FatalWithoutCode,
     Texts::ErrMsg_AlreadyUserAccountDeleteRequestReceived},
    {Status::LUMEXCheckLoginErrorByOnetimeToken, Form::Fatal, Texts::ErrMsg_LumexLogin},
};

const ErrorInfo* InfoOf(int32_t status) {
    const auto* info = std::ranges::find(Errors, status, &ErrorInfo::Status);
    return info == std::end(Errors) ? nullptr : info;
}

bool Contains(const std::string& text, const char* part) {
    return text.find(part) != std::string::npos;
}

} // namespace

Engine::Ref<ErrorManager> ErrorManager::Instance() {
    return Library<ErrorManager>();
}

void ErrorManager::Initialize() {
    SetIsInitialized(true);
    FinishMasterDataLoading();
}

void ErrorManager::LoadUserData() {
    FinishUserDataLoading();
}

bool ErrorManager::IsBackToTitle(int32_t status) {
    const ErrorInfo* info = InfoOf(status);
    return !info || (info->Shown != Form::Alert && info->Shown != Form::Nothing);
}

void ErrorManager::OpenSystemErrorPopup(int32_t status) {
    Open(status, Texts::ErrMsg_SystemError);
}

void ErrorManager::OpenLoginErrorPopup(int32_t status, const std::string& message) {
    const std::string text = Texts::ErrMsg_Login;
    Engine::Log::Debug(text + " : " + message);
    Open(status, text);
}

void ErrorManager::OpenMasterVersionErrorPopup(int32_t status) {
    Open(status, Texts::ErrMsg_MasterVersion);
}

void ErrorManager::OpenAppVersionUpdatePopup(int32_t status) {
    Open(status, Texts::ErrMsg_AppVersion);
}

void ErrorManager::OpenTimeoutErrorPopup(int32_t status) {
    Open(status, Texts::ErrMsg_TimeOut);
}

void ErrorManager::OpenMaintenancePopup(int32_t status, const Engine::Json& data) {
    const auto piece = [&](const char* key) { return std::string(data[key].Text()); };
    Open(status, "\n" + piece("arg1") + "ただいま" + piece("arg2") + "メンテナンス中です。\n" +
                     piece("arg3") + "恐れ入りますが、メンテナンス終了まで\nお待ちください。" +
                     piece("arg4"));
}

void ErrorManager::OpenAssetDownloadErrorPopup(int32_t status) {
    Open(status, Texts::ErrMsg_DLFailed);
}

void ErrorManager::OpenForbiddenUserAccessErrorPopup(int32_t status) {
    Open(status, Texts::ErrMsg_ForbiddenUserAccess);
}

void ErrorManager::OpenRefusedLoginPopup() {
    QuitAllTasks();
    FailureWindows::Current().ShowRefusedLogin(Texts::ErrMsg_ForbiddenUserAccess, &ForgetDeletedAccount);
}

void ErrorManager::OpenIntentionalDeleteRequestedUserAccessErrorPopup(int32_t status) {
    Open(status, Texts::ErrMsg_IntentionalDeleteRequestedUserAccess);
}

void ErrorManager::OpenConnectionErrorPopup(int32_t status, const std::string& message) {
    Open(status, !message.empty() ? message : Texts::ErrMsg_ConnectFailed);
}

void ErrorManager::OpenRetryPopup(std::function<void()> retry) {
    FailureWindows::Current().ShowRetry(Texts::ErrMsg_TimeOutRetry, std::move(retry));
}

void ErrorManager::Open(int32_t status, const std::string& message) {
    SetErrorInfo(status, message);
    ShowDebugErrorMessage(status, message);
}

void ErrorManager::SetErrorInfo(int32_t status, const std::string& message) {
    const ErrorInfo* info = InfoOf(status);
    if (!info) return OpenErrorPopup(status, Texts::ErrMsg_Default, /*isBackToTitle=*/true);
    const bool hasOwnText = *info->Text != '\0';
    const std::string text = hasOwnText ? info->Text : message;
    switch (info->Shown) {
    case Form::Alert:
        return OpenErrorPopup(status, text);
    case Form::Fatal:
        return OpenErrorPopup(status, text, /*isBackToTitle=*/true);
    case Form::FatalWithoutCode:
        return OpenErrorPopup(NoCode, text, /*isBackToTitle=*/true);
    case Form::AppUpdate:
        return UpdateAppVersion(text);
    case Form::Nothing:
        return FailureWindows::Current().ShowNothing();
    }
}

void ErrorManager::OpenErrorPopup(int32_t status, const std::string& message, bool isBackToTitle) {
    if (!isBackToTitle) return FailureWindows::Current().ShowAlert(message);
    QuitAllTasks();
    FailureWindows::Current().ShowFatal(message, status < 0 ? "" : std::to_string(status));
}

void ErrorManager::UpdateAppVersion(const std::string& message) {
    FailureWindows::Current().ShowAppUpdate(message);
}

void ErrorManager::GotoApplicationStore() {
    OpenUrlUtils::OpenAddress(UserBuildSettingConst::Instance().ApplicationStoreURL());
}

void ErrorManager::QuitAllTasks() {
    if (const Engine::Ref<Task::TaskManager> tasks = Task::TaskManager::Instance()) tasks->ClearTask();
}

void ErrorManager::ShowDebugErrorMessage(int32_t status, const std::string& message) {
    Engine::Log::Debug("<color=red>system error : " + std::to_string(status) + "</color> " + message);
}

void LoginErrorRouter::Send(const std::string& message) {
    if (IsAuthAccessUrl(message) && IsForbiddenAccess(message))
        ErrorManager::Instance()->OpenRefusedLoginPopup();
    else
        ErrorManager::Instance()->OpenLoginErrorPopup(Status::LoginError, message);
}

bool LoginErrorRouter::IsAuthAccessUrl(const std::string& message) {
    return Contains(message, "auth/get") &&
           (Contains(message, "RequestToken") || Contains(message, "AccessToken"));
}

bool LoginErrorRouter::IsForbiddenAccess(const std::string& message) {
    // Searches only the part after the address, because the port may contain the same digits.
    const size_t error = message.find(" Error: ");
    const std::string answer = error == std::string::npos ? message : message.substr(error);
    return Contains(answer, "403") || Contains(answer, "Forbidden");
}

// Shows the player what a code word means. Any other reply is left to the caller.
bool SpecialResponseHandler::Filter(const std::string& reply) {
    const Engine::Ref<ErrorManager> errors = ErrorManager::Instance();
    if (reply == "503" || reply == "maintenance") {
        errors->OpenMaintenancePopup(Status::Maintenance);
    } else if (reply == "forceupdate") {
        errors->OpenAppVersionUpdatePopup(Status::OldVersion);
    } else if (reply == "403") {
        errors->OpenForbiddenUserAccessErrorPopup(Status::ForbiddenUserAccess);
    } else if (reply == "intentionInvalidCredentials") {
        ForgetDeletedAccount();
        errors->OpenIntentionalDeleteRequestedUserAccessErrorPopup(
            Status::IntentionalAccountDeleteRequestedUserAccess);
    } else {
        return false;
    }
    return true;
}

void ForgetDeletedAccount() {
    ApiClient::Instance().AccountDeleteRequestByRemoveCredential();
    EasySaveUtils::AccountDeleteRequestByEasySaveClear();
    Engine::Preferences::Current().DeleteAll();
    Engine::Preferences::Current().Save();
}

} // namespace Core::Network
