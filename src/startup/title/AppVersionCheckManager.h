#pragma once

#include "engine/data/Field.h"
#include "framework/SimpleSingleTone.h"
#include "startup/Announcement.h"

#include <functional>
#include <string>
#include <vector>

namespace Gui {

enum class VersionCheckResultType : int32_t {
    None,
    CurrentVersionUp, // there is a newer one, to be had if wanted
    ForceVersionUp,   // without the newer one there is no playing
    NetworkError,
    TimeOut,
};

struct AppVersionModel {
    std::string device_type;
    std::string version;        // "1.8.0"
    std::string review_version; // the one that the store is looking at
    int32_t version_code = 1;
    int32_t force_flag{};
    std::string url; // the store's page

    static const Engine::RecordType Type;
};

struct MasterVersionModel {
    int32_t version = 1;
    int32_t force_flag{};

    static const Engine::RecordType Type;
};

struct AppVersionModels {
    std::vector<AppVersionModel> app_version;
    Engine::Ptr<MasterVersionModel> master_version;

    static const Engine::RecordType Type;
};

// Learns from a file on the server whether the program and its master data are the newest. Each reading also
// tells the settings where the store is and whether this version is under review.
class AppVersionCheckManager : public Core::SimpleSingleTone<AppVersionCheckManager> {
    COMPONENT(AppVersionCheckManager)
public:
    template <class Record> using FinishedCallback =
        std::function<void(VersionCheckResultType result, const Engine::Ptr<Record>& info)>;

    // Calls back once, when the server has answered or all attempts are spent.
    void AppVersionCheck(FinishedCallback<AppVersionModel> finishedCallback);

    // By what the last reading has brought, within the call.
    void MasterVersionCheck(const FinishedCallback<MasterVersionModel>& callback);
    void SaveLastMasterVersion() const; // the player has it from now on

    // While the player plays: every so often, but not in battle.
    void RegistVersionCheckTask();
    void CancelVersionCheckTask();

private:
    static Engine::Ptr<Engine::HttpExchange> Ask();
    Engine::Routine DownloadVersionCheckFile();
    VersionCheckResultType CheckVersionData(const Engine::Json& contents); // raises for a broken one
    void LoadLastMasterVersion();
    Engine::Routine VersionCheckTaskStart();
    void ActOnNewVersion(VersionCheckResultType result);

    Patience m_patience;
    FinishedCallback<AppVersionModel> m_actionFinishedCallback;
    Engine::Ptr<AppVersionModel> m_appVersionInfo;
    Engine::Ptr<MasterVersionModel> m_masterVersionInfo;
    Engine::RoutineHandle m_checkRoutine, m_versionCheckTaskRoutine;
    int32_t m_lastMsterVersion = 1;
};

} // namespace Gui
