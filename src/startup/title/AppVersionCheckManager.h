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
    CurrentVersionUp, // there is an optional update
    ForceVersionUp,   // there is a mandatory update
    NetworkError,
    TimeOut,
};

struct AppVersionModel {
    std::string device_type;
    std::string version;        // "1.8.0"
    std::string review_version; // under review by the store
    int32_t version_code = 1;
    int32_t force_flag{};
    std::string url; // the store page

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

// Checks a file on the server for newer versions of the program and its master data. Each check also updates
// the settings with the store's URL and whether this version is under review.
class AppVersionCheckManager : public Core::SimpleSingleTone<AppVersionCheckManager> {
    COMPONENT(AppVersionCheckManager)
public:
    template <class Record> using FinishedCallback =
        std::function<void(VersionCheckResultType result, const Engine::Ptr<Record>& info)>;

    // Calls back once, when the server has replied or all retries have failed.
    void AppVersionCheck(FinishedCallback<AppVersionModel> finishedCallback);

    // Uses the result of the last check, and calls back before it returns.
    void MasterVersionCheck(const FinishedCallback<MasterVersionModel>& callback);
    void SaveLastMasterVersion() const; // remembers the version found by the last check

    // Checks at regular intervals while the player plays, except in battle.
    void RegistVersionCheckTask();
    void CancelVersionCheckTask();

private:
    static Engine::Ptr<Engine::HttpExchange> Request();
    Engine::Routine DownloadVersionCheckFile();
    VersionCheckResultType CheckAnnouncement(const Announcement& announcement);
    VersionCheckResultType CheckVersionData(const Engine::Json& contents); // throws if the file is unreadable
    void LoadLastMasterVersion();
    Engine::Routine VersionCheckTaskStart();
    void ActOnNewVersion(VersionCheckResultType result);

    RetryLimit m_retryLimit;
    FinishedCallback<AppVersionModel> m_actionFinishedCallback;
    Engine::Ptr<AppVersionModel> m_appVersionInfo;
    Engine::Ptr<MasterVersionModel> m_masterVersionInfo;
    Engine::RoutineHandle m_checkRoutine, m_versionCheckTaskRoutine;
    int32_t m_lastMsterVersion = 1;
};

} // namespace Gui
