#include "startup/maintenance/MaintenanceCheckManager.h"

#include "bundles/FileNameDefines.h"
#include "engine/Log.h"
#include "engine/Random.h"
#include "framework/JsonUtils.h"
#include "framework/ServerTimer.h"
#include "framework/TaskManager.h"
#include "network/settings/UserBuildSettingConst.h"
#include "scenes/LoadSceneConst.h"
#include "scenes/LoadSceneHelper.h"
#include "scenes/LoadingViewManager.h"
#include "startup/GameSetting.h"

namespace Gui {

using Core::Task::TaskKeyConst;
using Core::Task::TaskManager;

COMPONENT_TYPE(MaintenanceCheckManager, Core::BaseBehaviour);

RECORD(MaintenanceInfoModel, FIELD("from_date", from_date), FIELD("to_date", to_date), FIELD("title", title),
       FIELD("description", description), FIELD("category", category));

void MaintenanceCheckManager::MaintenanceCheck(FinishedCallback finishedCallback, bool isCloseLoadingView) {
    m_retryLimit = RetryLimit(GameSetting::MaintenanceFileCheckRetryCount);
    m_isCloseLoadingView = isCloseLoadingView;
    m_checkRoutine.Stop();
    m_checkRoutine = StartRoutine(DownloadMaintenanceFile(std::move(finishedCallback)));
}

Engine::Ptr<Engine::HttpExchange> MaintenanceCheckManager::Request() {
    const std::string base = Core::Network::UserBuildSettingConst::Instance().GetMaintenanceBaseUrl();
    return Engine::HttpClient::Send({.Url = base + "/" + FileNameDefines::FileName_MaintenanceFile,
                                     .Timeout = GameSetting::MaintenanceFileCheckTimeOutInterval});
}

// Closing the loading window may immediately start the next check, so each check keeps its own callback.
Engine::Routine MaintenanceCheckManager::DownloadMaintenanceFile(FinishedCallback finished) {
    using Outcome = Announcement::Outcome;
    while (true) {
        const Engine::Ptr<Engine::HttpExchange> exchange = Request();
        while (!exchange->IsDone()) co_await Engine::NextFrame();
        if (m_isCloseLoadingView) LoadingViewManager::Instance()->CloseLoadingWindow();

        const Announcement announcement = Announcement::Of(*exchange);
        const bool hasFailed =
            announcement.Result == Outcome::NetworkError || announcement.Result == Outcome::TimeOut;
        if (hasFailed &&
            m_retryLimit.AllowsRetry(*exchange, GameSetting::MaintenanceFileCheckTimeOutInterval))
            continue;

        if (hasFailed) {
            const bool isTimeOut = announcement.Result == Outcome::TimeOut;
            Engine::Log::Warning(std::string("<color=red>check maintenance error</color> : ") +
                                 (isTimeOut ? "TimeOut" : "NetworkError") +
                                 ", responseCode : " + std::to_string(announcement.Status));
            finished(isTimeOut ? MaintenanceResultType::TimeOut : MaintenanceResultType::NetworkError, {});
        } else {
            const auto info = CheckMaintenanceData(announcement.Text);
            finished(info ? MaintenanceResultType::Maintenance : MaintenanceResultType::None, info);
        }
        co_return;
    }
}

// Returns null if no maintenance is in progress.
Engine::Ptr<MaintenanceInfoModel>
MaintenanceCheckManager::CheckMaintenanceData(const Engine::Json& contents) {
    if (!contents) return {};
    try {
        auto info = Core::JsonUtils::ParseJsonObject<MaintenanceInfoModel>(contents);
        // The announced end doesn't matter: maintenance lasts until the file is removed.
        if (Core::ServerTimer::Instance()->IsValidityDateTime(info->from_date, /*to=*/"")) return info;
    } catch (const std::exception& error) {
        Engine::Log::Warning(std::string("the announced maintenance can't be read: ") + error.what());
    }
    return {};
}

void MaintenanceCheckManager::RegistMaintenanceCheckTask() {
    const int32_t interval = Engine::Random::Integer(GameSetting::MaintenanceFileCheckTimeIntervalMin,
                                                     GameSetting::MaintenanceFileCheckTimeIntervalMax);
    TaskManager::Instance()->RegistTask(
        TaskKeyConst::TaskKey_MaintenanceCheck, static_cast<float>(interval),
        [this] {
            m_maintenanceTaskRoutine.Stop();
            m_maintenanceTaskRoutine = StartRoutine(MaintenanceCheckTaskStart());
        },
        /*isCheckInBattle=*/true); // skips the task during a battle
}

void MaintenanceCheckManager::CancelMaintenananceCheckTask() {
    TaskManager::Instance()->DeleteTask(TaskKeyConst::TaskKey_MaintenanceCheck);
}

Engine::Routine MaintenanceCheckManager::MaintenanceCheckTaskStart() {
    const Engine::Ptr<Engine::HttpExchange> exchange = Request();
    while (!exchange->IsDone()) co_await Engine::NextFrame();
    if (TaskManager::IsInBattle()) co_return; // a battle has just begun; a later check will do
    const Announcement announcement = Announcement::Of(*exchange);
    if (announcement.Result == Announcement::Outcome::Read && CheckMaintenanceData(announcement.Text))
        LoadSceneHelper::Instance()->LoadScene(LoadSceneConst::MAINTENANCE, SceneLoadType::Load,
                                               SceneLoadModel::Single);
}

} // namespace Gui
