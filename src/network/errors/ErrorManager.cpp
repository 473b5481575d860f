#include "network/errors/ErrorManager.h"

#include "engine/Log.h"
#include "engine/storage/Preferences.h"
#include "engine/text/Format.h"
#include "framework/EasySaveUtils.h"
#include "framework/LibraryManager.h"
#include "framework/TaskManager.h"
#include "network/errors/FailureWindows.h"
#include "network/player/OpenUrlUtils.h"
#include "network/requests/ApiClient.h"
#include "network/settings/UserBuildSettingConst.h"

namespace Core::Network {
namespace {

using Status = UserActionResultStatus;

// How a status is shown. An empty text stands for the caller's.
struct ErrorInfo {
    enum class Form { Alert, Fatal, FatalWithoutCode, AppUpdate, Nothing };
    int32_t Status;
    Form Shown;
    const char* Text = "";
};
using Form = ErrorInfo::Form;

constexpr const char* SystemErrorWithNumber = "システムエラーが発生しました\nしばらくお待ちの上\n"
                                              "再度タイトルからやり直してください\nエラー番号";
constexpr const char* AccessBlocked =
    "\nゲームコンテンツ保護のため\nアクセスがブロックされています\n後ほどもう一度アクセスし直してください\n\n"
    "このブロックが何らかの間違いであると\n思われる場合は、お問い合わせフォームより\nお問い合わせください";
constexpr const char* OverLimit = "利用上限に達しているため\n正常に処理できませんでした";
constexpr const char* EnhancingFailed =
    "鍛錬処理中にエラーが発生しました。\nしばらくお待ちの上、やり直してください。";
constexpr const char* UnknownError = "エラーが発生しました\n改善されない場合、下記の番号を記載し\n"
                                     "お問い合わせフォームからお問い合わせください\nエラー番号";

constexpr ErrorInfo Errors[] = {
    {Status::TimedOut, Form::Fatal},
    {Status::LoginError, Form::Fatal},
    {Status::IllegalMasterData, Form::Fatal},
    {Status::IllegalResponse, Form::Fatal},
    {Status::PaymentError, Form::Fatal,
     "購入処理中にエラーが発生しました\nGoogle Playに請求が発生している場合は\nお問い合わせフォームから\n"
     "お問い合わせください"},
    {Status::Maintenance, Form::FatalWithoutCode},
    {Status::ForbiddenUserAccess, Form::FatalWithoutCode},
    {Status::OldVersion, Form::AppUpdate},
    {Status::IntentionalAccountDeleteRequestedUserAccess, Form::FatalWithoutCode,
     "ゲームデータの取得に失敗しました\nしばらくお待ちの上\nアクセスし直してください"},
    {Status::InvalidParameter, Form::Fatal, SystemErrorWithNumber},
    {Status::InvalidReceipt, Form::Fatal, SystemErrorWithNumber},
    {Status::NotMatchCondition, Form::Fatal, SystemErrorWithNumber},
    {Status::NotFoundMasterData, Form::Fatal, SystemErrorWithNumber},
    {Status::NotFoundUserData, Form::Fatal, SystemErrorWithNumber},
    {Status::NotFoundCharacter, Form::Fatal, SystemErrorWithNumber},
    {Status::NotFoundEquipment, Form::Fatal, SystemErrorWithNumber},
    {Status::AlreadyReceived, Form::Fatal, SystemErrorWithNumber},
    {Status::Expired, Form::Alert, "利用期限が過ぎているため正常に処理できません"},
    {Status::NOT_FOUND_FRIEND_DATA, Form::Alert, "対象IDのユーザは見つかりませんでした"},
    {Status::NotEnoughGold, Form::Alert, "銀貨が足りません"},
    {Status::NotEnoughStamina, Form::Alert, "スタミナが足りません"},
    {Status::NotEnoughItem, Form::Alert, "アイテムが不足しています"},
    {Status::NotEnoughGem, Form::Alert, "蒼輝晶が足りません"},
    {Status::OverMaxLevel, Form::Alert, "最高のレベルに達しています"},
    {Status::OverMaxAwakeningCount, Form::Alert, "これ以上昇級はできません"},
    {Status::OverLimitCount, Form::Alert, OverLimit},
    {Status::AdvertisingRewardOverLimitCount, Form::Alert, OverLimit},
    {Status::OverLimitUserFriendCount, Form::Alert, "盟友リストに空きがありません。"},
    {Status::OverLimitOtherFriendCount, Form::Alert, "相手の盟友リストに空きがありません。"},
    {Status::OverLimitMaxStamina, Form::Alert, "スタミナ上限に達しています"},
    {Status::OverLimitMaxPlayerBattlePoint, Form::Alert, "BPが上限に達しています"},
    {Status::OverLimitMaxRaidPoint, Form::Alert,
     "CPの回復に失敗しました\nしばらくお待ちの上、やり直してください"},
    {Status::AlreadyReceivedGreet, Form::Nothing},
    {Status::OverLimitMaxPlayerRankBattlePoint, Form::Alert,
     "RPの回復に失敗しました\nしばらくお待ちの上、やり直してください"},
    {Status::OverMaxEquipmentAwakeningCount, Form::Alert, EnhancingFailed},
    {Status::OverMaxSelectFortifyEquipmentCount, Form::Alert, EnhancingFailed},
    {Status::AdvertisingUserConfigDisable, Form::Alert, "現在開催期間外です"},
    {Status::OverMaxReceiveGold, Form::Alert,
     "銀貨の所持上限を超えてしまうなどの\n理由により受け取りに失敗しました"},
    {Status::OverMaxReceivePoint, Form::Alert,
     "盟友ポイントの所持上限を超えてしまうなどの\n理由により受け取りに失敗しました"},
    {Status::SpendGemFoundResidue, Form::Fatal, "新しいデータがあります\nタイトルからやり直してください"},
    {Status::NotYetReceivableRaidTeamRankReward, Form::Alert,
     "RANK報酬の配布はまだ準備中です\nしばらくお待ちの上\nもう一度お試しください"},
    {Status::ExpireRaidTeamEntry, Form::Alert,
     "エントリー期間は終了しています。\n再度、災凶戦画面に入り直してください。"},
    {Status::StopServiceApi, Form::Alert, "現在、この機能は利用できません"},
    {Status::StopServiceAndResumeFutureApi, Form::Alert,
     "現在、この機能は利用できません\nしばらくお待ちの上\n再度やり直してください"},
    {Status::StopServiceAndBackToTitleApi, Form::FatalWithoutCode,
     "現在、この機能は利用できないため\n通信に失敗しました\nタイトルからやり直してください"},
    {Status::AlreadyUserAccountDeleteRequestReceived, Form::FatalWithoutCode,
     "既にアカウント削除リクエスト済みです\n通信エラーなどの理由により\n継続的にこの画面が表示される場合は\n"
     "アプリを再起動してください"},
    {Status::LUMEXCheckLoginErrorByOnetimeToken, Form::Fatal,
     "サービス提供元のアカウント情報が\n見つかりません。\nアカウント情報をご確認の上\nゲームを再起動してくだ"
     "さい。"},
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
    Open(status, "システムエラーが発生しました\nしばらくお待ちの上\n再度タイトルからやり直してください");
}

void ErrorManager::OpenLoginErrorPopup(int32_t status, const std::string& message) {
    const std::string text = "ログインに失敗しました\nしばらくお待ちの上\n再度タイトルからやり直してください";
    Engine::Log::Debug(text + " : " + message);
    Open(status, text);
}

void ErrorManager::OpenMasterVersionErrorPopup(int32_t status) {
    Open(status, "新しいデータがあります\nタイトルからやり直してください");
}

void ErrorManager::OpenAppVersionUpdatePopup(int32_t status) {
    Open(status, "<color=yellow>アプリがアップデートされました\n"
                 "ストアから最新バージョンに更新してください</color>\n\n"
                 "ストアで新しいバージョンのアプリが\n配信されていない場合、\n"
                 "時間をおいてから再度お試しください\n\n誤ってアプリをアンインストールされた場合、\n"
                 "<color=red>プレイデータは保持されません</color>のでご注意ください");
}

void ErrorManager::OpenTimeoutErrorPopup(int32_t status) {
    Open(status, "処理がタイムアウトしました\nしばらくお待ちの上\n再度タイトルからやり直してください");
}

void ErrorManager::OpenMaintenancePopup(int32_t status, const Engine::Json& data) {
    const auto piece = [&](const char* key) { return std::string(data[key].Text()); };
    Open(status, "\n" + piece("arg1") + "ただいま" + piece("arg2") + "メンテナンス中です。\n" +
                     piece("arg3") + "恐れ入りますが、メンテナンス終了まで\nお待ちください。" +
                     piece("arg4"));
}

void ErrorManager::OpenAssetDownloadErrorPopup(int32_t status) {
    Open(status,
         "データのダウンロード中にエラーが発生しました\n通信環境によっては\n長時間かかる場合がございます");
}

void ErrorManager::OpenForbiddenUserAccessErrorPopup(int32_t status) {
    Open(status, AccessBlocked);
}

void ErrorManager::OpenRefusedLoginPopup() {
    QuitAllTasks();
    FailureWindows::Current().ShowRefusedLogin(AccessBlocked, &ForgetDeletedAccount);
}

void ErrorManager::OpenIntentionalDeleteRequestedUserAccessErrorPopup(int32_t status) {
    Open(status, "ゲームデータの取得に失敗しました\nしばらくお待ちの上\nアクセスし直してください");
}

void ErrorManager::OpenConnectionErrorPopup(int32_t status, const std::string& message) {
    Open(status,
         !message.empty() ? message : "通信に失敗しました\nしばらくお待ちの上\n再度やり直してください");
}

void ErrorManager::OpenRetryPopup(std::function<void()> retry) {
    FailureWindows::Current().ShowRetry("通信エラーが発生しました\nリトライしますか？", std::move(retry));
}

void ErrorManager::Open(int32_t status, const std::string& message) {
    SetErrorInfo(status, message);
    ShowDebugErrorMessage(status, message);
}

void ErrorManager::SetErrorInfo(int32_t status, const std::string& message) {
    const ErrorInfo* info = InfoOf(status);
    if (!info) return OpenErrorPopup(status, UnknownError, true);
    const std::string text = *info->Text ? info->Text : message;
    switch (info->Shown) {
    case Form::Alert:
        return OpenErrorPopup(status, text);
    case Form::Fatal:
        return OpenErrorPopup(status, text, true);
    case Form::FatalWithoutCode:
        return OpenErrorPopup(NoCode, text, true);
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
    // Only what follows the address tells of the answer: a port may hold the same digits.
    const size_t error = message.find(" Error: ");
    const std::string answer = error == std::string::npos ? message : message.substr(error);
    return Contains(answer, "403") || Contains(answer, "Forbidden");
}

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
