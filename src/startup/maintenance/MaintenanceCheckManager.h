#pragma once

#include "engine/data/Field.h"
#include "framework/SimpleSingleTone.h"
#include "startup/Announcement.h"

#include <functional>
#include <string>

namespace Gui {

enum class MaintenanceResultType : int32_t { None, NetworkError, TimeOut, Maintenance };

struct MaintenanceInfoModel {
    std::string from_date; // "yyyyMMddHHmmss"; empty: it has begun
    std::string to_date;   // for the reader; the file's going is what ends it
    std::string title;
    std::string description;
    int32_t category{};

    static const Engine::RecordType Type;
};

// Learns from a file on the server whether the game is closed for maintenance.
class MaintenanceCheckManager : public Core::SimpleSingleTone<MaintenanceCheckManager> {
    COMPONENT(MaintenanceCheckManager)
public:
    // The record comes with a maintenance alone.
    using FinishedCallback =
        std::function<void(MaintenanceResultType result, const Engine::Ptr<MaintenanceInfoModel>& info)>;

    // Calls back once, when the server has answered or all attempts are spent.
    void MaintenanceCheck(FinishedCallback finishedCallback, bool isCloseLoadingView);

    // While the player plays: every so often, but not in battle.
    void RegistMaintenanceCheckTask();
    void CancelMaintenananceCheckTask();

private:
    Engine::Routine DownloadMaintenanceFile(FinishedCallback finished);
    Engine::Routine MaintenanceCheckTaskStart();
    static Engine::Ptr<Engine::HttpExchange> Ask();
    static Engine::Ptr<MaintenanceInfoModel> CheckMaintenanceData(const Engine::Json& contents);

    Patience m_patience;
    bool m_isCloseLoadingView = true;
    Engine::RoutineHandle m_checkRoutine, m_maintenanceTaskRoutine;
};

} // namespace Gui
