#include "startup/title/AppVersionCheckManager.h"

#include "bundles/FileNameDefines.h"
#include "engine/Log.h"
#include "engine/Random.h"
#include "framework/EasySaveKeyConst.h"
#include "framework/EasySaveUtils.h"
#include "framework/JsonUtils.h"
#include "framework/TaskManager.h"
#include "network/requests/ConnectRoutine.h"
#include "network/settings/UserBuildSettingConst.h"
#include "player/OpenUrlUtils.h"
#include "scenes/LoadSceneHelper.h"
#include "startup/GameSetting.h"
#include "texts/CommonMessages.h"
#include "texts/ErrorMessages.h"
#include "ui/AlertPopupManager.h"

#include <charconv>
#include <stdexcept>

namespace Gui {

using Core::EasySaveKeyConst;
using Core::EasySaveUtils;
using Core::Network::UserBuildSettingConst;
using Core::Task::TaskKeyConst;
using Core::Task::TaskManager;

COMPONENT_TYPE(AppVersionCheckManager, Core::BaseBehaviour);

RECORD(AppVersionModel, FIELD("device_type", device_type), FIELD("version", version),
       FIELD("review_version", review_version), FIELD("version_code", version_code),
       FIELD("force_flag", force_flag), FIELD("url", url));
RECORD(MasterVersionModel, FIELD("version", version), FIELD("force_flag", force_flag));
RECORD(AppVersionModels, FIELD("app_version", app_version), FIELD("master_version", master_version));

namespace {

int32_t NumberOf(const std::string& version) {
    int32_t parts[3]{};
    const char* at = version.data();
    const char* const end = at + version.size();
    for (int32_t& part : parts) {
        const auto [next, error] = std::from_chars(at, end, part);
        if (error != std::errc()) throw std::runtime_error("\"" + version + "\" isn't a version like 1.8.0");
        at = next == end ? end : next + 1; // skips the dot
    }
    return UserBuildSettingConst::GetAppVersion(parts[0], parts[1], parts[2]);
}

template <class Record> VersionCheckResultType UpdateTypeFor(const Record& record) {
    return record.force_flag == 1 ? VersionCheckResultType::ForceVersionUp
                                  : VersionCheckResultType::CurrentVersionUp;
}

} // namespace

void AppVersionCheckManager::AppVersionCheck(FinishedCallback<AppVersionModel> finishedCallback) {
    m_retryLimit = RetryLimit(GameSetting::AppVersionFileCheckRetryCount);
    m_appVersionInfo = nullptr;
    m_actionFinishedCallback = std::move(finishedCallback);
    m_checkRoutine.Stop();
    m_checkRoutine = StartRoutine(DownloadVersionCheckFile());
}

Engine::Ptr<Engine::HttpExchange> AppVersionCheckManager::Request() {
    const std::string base = UserBuildSettingConst::Instance().GetAppVersionBaseUrl();
    return Engine::HttpClient::Send({.Url = base + "/" + FileNameDefines::FileName_Version,
                                     .Timeout = GameSetting::AppVersionFileCheckTimeOutInterval});
}

VersionCheckResultType AppVersionCheckManager::CheckAnnouncement(const Announcement& announcement) {
    switch (announcement.Result) {
    case Announcement::Outcome::Absent:
        return VersionCheckResultType::None;
    case Announcement::Outcome::NetworkError:
        return VersionCheckResultType::NetworkError;
    case Announcement::Outcome::TimeOut:
        return VersionCheckResultType::TimeOut;
    case Announcement::Outcome::Read:
        break;
    }
    try {
        return CheckVersionData(announcement.Text);
    } catch (const std::exception& error) {
        Engine::Log::Warning(std::string("the announced version can't be read: ") + error.what());
        return VersionCheckResultType::NetworkError;
    }
}

Engine::Routine AppVersionCheckManager::DownloadVersionCheckFile() {
    while (true) {
        const Engine::Ptr<Engine::HttpExchange> exchange = Request();
        while (!exchange->IsDone()) co_await Engine::NextFrame();
        const Announcement announcement = Announcement::Of(*exchange);
        const VersionCheckResultType result = CheckAnnouncement(announcement);
        const bool hasFailed =
            result == VersionCheckResultType::NetworkError || result == VersionCheckResultType::TimeOut;
        if (hasFailed && m_retryLimit.AllowsRetry(*exchange, GameSetting::AppVersionFileCheckTimeOutInterval))
            continue;
        if (hasFailed)
            Engine::Log::Warning(std::string("<color=red>check appversion error</color> : ") +
                                 (result == VersionCheckResultType::TimeOut ? "TimeOut" : "NetworkError") +
                                 ", response : " + std::to_string(announcement.Status));
        // Taken out of the member first: the callback may start the next check, which sets another.
        const auto finished = std::move(m_actionFinishedCallback);
        finished(result, m_appVersionInfo);
        co_return;
    }
}

VersionCheckResultType AppVersionCheckManager::CheckVersionData(const Engine::Json& contents) {
    const auto models = Core::JsonUtils::ParseJsonObject<AppVersionModels>(contents);
    m_masterVersionInfo = models->master_version;
    const auto entry = std::find_if(models->app_version.begin(), models->app_version.end(),
                                    [](const AppVersionModel& app) { return app.device_type == "Android"; });
    if (entry == models->app_version.end()) return VersionCheckResultType::None;

    UserBuildSettingConst& settings = UserBuildSettingConst::Instance();
    const std::string ownVersion = settings.Version();
    const bool isNewer = NumberOf(entry->version) > NumberOf(ownVersion);
    m_appVersionInfo = Engine::MakePtr<AppVersionModel>(*entry);

    const bool isUnderReview = entry->review_version != entry->version && entry->review_version == ownVersion;
    settings.SetActiveReviewVersion(isUnderReview);
    settings.SetApplicationStoreURL(entry->url);
    // A version under review uses servers of its own.
    Core::Network::ConnectRoutine::Instance()->UpdateServerHost();
    return isNewer ? UpdateTypeFor(*entry) : VersionCheckResultType::None;
}

void AppVersionCheckManager::LoadLastMasterVersion() {
    const auto saved = EasySaveUtils::LoadData(EasySaveKeyConst::ES_LastMasterVersion);
    const Engine::Json json = Engine::Json::Parse(saved.value_or(""));
    m_lastMsterVersion = json ? Core::JsonUtils::ParseJsonObject<MasterVersionModel>(json)->version : 1;
}

void AppVersionCheckManager::MasterVersionCheck(const FinishedCallback<MasterVersionModel>& callback) {
    if (!m_masterVersionInfo) return callback(VersionCheckResultType::None, {});
    LoadLastMasterVersion();
    const bool isNewer = m_lastMsterVersion < m_masterVersionInfo->version;
    callback(isNewer ? UpdateTypeFor(*m_masterVersionInfo) : VersionCheckResultType::None,
             m_masterVersionInfo);
}

void AppVersionCheckManager::SaveLastMasterVersion() const {
    if (!m_masterVersionInfo) return;
    EasySaveUtils::SaveData(Engine::Json::Dictionary({{"version", m_masterVersionInfo->version},
                                                      {"force_flag", m_masterVersionInfo->force_flag}})
                                .ToText(),
                            EasySaveKeyConst::ES_LastMasterVersion);
}

void AppVersionCheckManager::RegistVersionCheckTask() {
    const int32_t interval = Engine::Random::Integer(GameSetting::VersionCheckTaskTimeIntervalMin,
                                                     GameSetting::VersionCheckTaskTimeIntervalMax);
    TaskManager::Instance()->RegistTask(
        TaskKeyConst::TaskKey_VersionCheck, static_cast<float>(interval),
        [this] {
            m_versionCheckTaskRoutine.Stop();
            m_versionCheckTaskRoutine = StartRoutine(VersionCheckTaskStart());
        },
        /*isCheckInBattle=*/true); // skips the task during a battle
}

void AppVersionCheckManager::CancelVersionCheckTask() {
    TaskManager::Instance()->DeleteTask(TaskKeyConst::TaskKey_VersionCheck);
}

Engine::Routine AppVersionCheckManager::VersionCheckTaskStart() {
    const Engine::Ptr<Engine::HttpExchange> exchange = Request();
    while (!exchange->IsDone()) co_await Engine::NextFrame();
    if (TaskManager::IsInBattle()) co_return; // a battle has just begun; a later check will do
    const Announcement announcement = Announcement::Of(*exchange);
    if (announcement.Result != Announcement::Outcome::Read) co_return;
    try {
        ActOnNewVersion(CheckVersionData(announcement.Text));
    } catch (const std::exception& error) {
        Engine::Log::Warning(std::string("the announced version can't be read: ") + error.what());
    }
}

void AppVersionCheckManager::ActOnNewVersion(VersionCheckResultType result) {
    const bool hasNewMasterData = m_masterVersionInfo && m_lastMsterVersion < m_masterVersionInfo->version;
    if (result == VersionCheckResultType::ForceVersionUp) {
        const auto openStore = [url = m_appVersionInfo->url] {
            Core::OpenUrlUtils::OpenAddress(url);
            LoadSceneHelper::ReturnToTitle();
        };
        AlertPopupManager::Show(MessageConstants::ErrMsg_AppVersion,
                                {.Button = MessageConstants::Button_GotoApplicationStore, .Then = openStore});
    } else if (hasNewMasterData) {
        SaveLastMasterVersion();
        LoadSceneHelper::ReturnToTitle();
    }
}

} // namespace Gui
