#pragma once

#include "engine/data/Field.h"
#include "framework/SimpleSingleTone.h"
#include "startup/Announcement.h"

#include <functional>
#include <string>

namespace Gui {

enum class MaintenanceResultType : int32_t { None, NetworkError, TimeOut, Maintenance };

struct MaintenanceInfoModel {
    std::string from_date; // "yyyyMMddHHmmss"; empty if it has already begun
    std::string to_date;   // not used: maintenance ends when the file is removed
    std::string title;
    std::string description;
    int32_t category{};

    static const Engine::RecordType Type;
};

// Checks a file on the server to find out whether the game is closed for maintenance.
class MaintenanceCheckManager : public Core::SimpleSingleTone<MaintenanceCheckManager> {
    COMPONENT(MaintenanceCheckManager)
public:
    // `info` is null unless the result is Maintenance.
    using FinishedCallback =
        std::function<void(MaintenanceResultType result, const Engine::Ptr<MaintenanceInfoModel>& info)>;

    // Calls back once, when the server has replied or all retries have failed.
    void MaintenanceCheck(FinishedCallback finishedCallback, bool isCloseLoadingView);

    // Checks at regular intervals while the player plays, except in battle.
    void RegistMaintenanceCheckTask();
    void CancelMaintenananceCheckTask();

private:
    Engine::Routine DownloadMaintenanceFile(FinishedCallback finished);
    Engine::Routine MaintenanceCheckTaskStart();
    static Engine::Ptr<Engine::HttpExchange> Request();
    static Engine::Ptr<MaintenanceInfoModel> CheckMaintenanceData(const Engine::Json& contents);

    RetryLimit m_retryLimit;
    bool m_isCloseLoadingView = true;
    Engine::RoutineHandle m_checkRoutine, m_maintenanceTaskRoutine;
};

} // namespace Gui
