#include "player/UserManager.h"

#include "engine/Log.h"
#include "engine/time/Clock.h"
#include "framework/FirebaseUtils.h"
#include "framework/LibraryManager.h"
#include "network/errors/ErrorManager.h"
#include "network/requests/ApiClient.h"
#include "network/services/ApiCategory.h"
#include "player/BattleReport.h"
#include "player/UserBoostModel.h"
#include "records/MasterRows.h"

#include <ranges>
#include <utility>

namespace CoreManager::User {

using Core::Network::ApiClient;
using Core::Network::RequestModel;
using Engine::Json;

namespace {

struct UserService : Core::Network::BaseDataService {
    UserService() : BaseDataService(Core::Network::ApiCategory::User) {}

    void Login(const std::string& pushToken, const std::string& adsId,
               RequestModel::ObjectCallback callback) const {
        ApiClient::Instance().ClearConnectionSettings();
        ApiClient::Instance().RegistrationAuth([=, this] {
            // Comes first, so that the player's data already includes the results of that battle.
            Battle::BattleReport::ResendUnanswered();
            ConnectServer("login", {{"pushNotificationToken", pushToken}, {"advertisementId", adsId}},
                          callback);
        });
    }
    void UpdateSettings(const UserInfoModel& player, RequestModel::ObjectCallback callback) const {
        ConnectServer("updateConfig",
                      {{"userName", player.UserName},
                       {"isSoundMute", player.IsSoundMute},
                       {"bgmVolume", player.BgmVolume},
                       {"seVolume", player.SeVolume},
                       {"voiceVolume", player.VoiceVolume},
                       {"battleSpeed", player.BattleSpeed},
                       {"autoSkill", player.IsAutoSkill},
                       {"message", player.Message}},
                      std::move(callback));
    }
    void RecoveryStamina(RequestModel::ObjectCallback callback) const {
        ConnectServer("recoveryStamina", {}, std::move(callback));
    }
    void AgreementTermsOfService(RequestModel::ObjectCallback callback) const {
        ConnectServer("agreementTermsOfService", {}, std::move(callback));
    }
    void RequestAccountDeletion(const std::string& inputKeyWord,
                                RequestModel::ObjectCallback callback) const {
        ConnectServer("requestAccountDeletion", {{"inputKeyWord", inputKeyWord}}, std::move(callback));
    }
};
const UserService Service;

} // namespace

PlayerModel& Player() {
    return Core::Library<UserManager>()->GetPlayer();
}

void UserManager::Initialize() {
    if (IsInitialized()) return Engine::Log::Warning("<color=red>UserManager Manager not inited! </color>");
    LoadMasterData(Service, UserMaster);
}

void UserManager::GetUserMasterData(Callback callback) {
    const auto answer = [this, callback](int32_t status, std::string_view bytes) {
        if (status == Status::Success) UserMaster = Engine::ReadMessagePack<UserMasterModel>(bytes);
        callback(status);
    };
    Service.GetMasterData(/*version=*/"1.0.0", /*hash=*/"0", answer);
}

void UserManager::LoadUserData() {
    Engine::Log::Warning("<color=cyan>Load base user data.</color>");
    if (IsReceivedUserData() || IsUserDataLoading()) return;
    StartUserDataLoading();
    Login();
}

void UserManager::Login() {
    m_unansweredSettings.clear();
    // There is no advertising id, as no attribution service is in use.
    Service.Login(Core::FirebaseUtils::Instance().Token(), "", [this](int32_t status, const Json& reply) {
        if (status != Status::Success) return ShowError(status, reply);
        if (!reply["user"]) return ShowError(Status::IllegalResponse, reply);
        if (!TryReading([&] { UpdateUserData(status, reply); })) return;
        m_lastLogin = Engine::Clock::DeviceMilliseconds();
        FinishUserDataLoading();
        Engine::Log::Warning("<color=cyan>User login finished!</color>");
    });
}

UserType UserManager::GetUserType() const {
    return m_player.IsFinishedTutorial() ? UserType::PLAYER : UserType::IN_TUTORIAL;
}

bool UserManager::IsRequireAgreement() const {
    if (!m_player.UserInfo) return false;
    const auto terms = m_player.UserInfo->GetUrlSettingConfigMaster(Core::UserUrlSettingType::TERMS);
    if (!terms) Engine::Log::Warning("the server has no terms of service, so there is nothing to agree to");
    return terms && m_player.UserInfo->AgreementServiceVersion != terms->Version;
}

Engine::Ptr<const UserTutorialMasterModel> UserManager::GetTutorialMaster() const {
    if (!m_player.UserInfo) return nullptr;
    const int32_t currentStep = m_player.UserInfo->TutorialStep;
    return Core::FirstRow(UserMaster, &UserMasterModel::UserTutorialMasters,
                          [currentStep](const auto& row) { return row.Step == currentStep; });
}

bool UserManager::IsOverLimitCharacter() const {
    return static_cast<int32_t>(m_player.UserCharacters.size()) > m_player.UserInfo->CharacterMaxCount;
}

bool UserManager::IsOverLimitEquipment() const {
    return static_cast<int32_t>(m_player.UserEquipments.size()) > m_player.UserInfo->EquipmentMaxCount;
}

bool UserManager::IsUserExpBoost() const {
    return std::any_of(m_player.UserBoosts.begin(), m_player.UserBoosts.end(), [](const auto& boost) {
        return boost->BoostType == BoostType::USER_EXP && boost->IsAvailable();
    });
}

void UserManager::UpdateUserName(const std::string& userName, Refused refused) {
    SendSettings(&UserInfoModel::UserName, userName, std::move(refused));
}
void UserManager::UpdateMessage(const std::string& message, Refused refused) {
    SendSettings(&UserInfoModel::Message, message, std::move(refused));
}

void UserManager::SendSettings(std::string UserInfoModel::*changed, const std::string& text,
                               Refused refused) {
    UserInfoModel& user = *m_player.UserInfo;
    const int number = ++m_lastSetting;
    m_unansweredSettings[number] = {
        .Changed = changed, .Text = text, .Before = user.*changed, .WhenRefused = std::move(refused)};
    ApplyUnansweredSettings();
    Service.UpdateSettings(user, [this, number](int32_t status, const Json& reply) {
        if (status != Status::Success) {
            RevertUnansweredSettings();
            return ShowError(status, reply);
        }
        m_unansweredSettings.erase(number);
        UpdateUserData(status, reply);
        ApplyUnansweredSettings(); // the reply still has the old texts of later changes
    });
}

// Undoes all unconfirmed changes, as those queued behind a failed one are never sent. Starts with the last
// change, so that the oldest text remains in the end.
void UserManager::RevertUnansweredSettings() {
    const auto settings = std::exchange(m_unansweredSettings, {});
    for (const auto& [number, setting] : std::views::reverse(settings)) {
        (*m_player.UserInfo).*setting.Changed = setting.Before;
        if (setting.WhenRefused) setting.WhenRefused();
    }
}

void UserManager::ApplyUnansweredSettings() {
    for (const auto& [number, setting] : m_unansweredSettings)
        (*m_player.UserInfo).*setting.Changed = setting.Text;
}

RequestModel::ObjectCallback UserManager::ApplyThenReportSuccess(Callback callback) {
    return ApplyThen([callback = std::move(callback)] {
        if (callback) callback(Status::Success);
    });
}

void UserManager::RecoveryStamina(Callback callback) {
    Service.RecoveryStamina(ApplyThenReportSuccess(std::move(callback)));
}
void UserManager::AgreementTermsOfService(Callback callback) {
    Service.AgreementTermsOfService(ApplyThenReportSuccess(std::move(callback)));
}

void UserManager::RequestAccountDeletion(const std::string& inputKeyWord, Callback callback) {
    Service.RequestAccountDeletion(inputKeyWord, [this, callback](int32_t status, const Json& reply) {
        const bool isDeleted =
            status == Status::Success || status == Status::AlreadyUserAccountDeleteRequestReceived;
        if (isDeleted) RemoveAccountCache();
        if (status != Status::Success) return ShowError(status, reply);
        if (callback) callback(status);
    });
}

void UserManager::RemoveAccountCache() {
    Core::Network::ForgetDeletedAccount();
}

} // namespace CoreManager::User
