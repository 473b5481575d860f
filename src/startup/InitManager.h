#pragma once

#include "engine/Object.h"

#include <cstdint>
#include <functional>
#include <string>

namespace Core {
class IManager;
}

namespace Gui {

enum class InitActionResult { EXIST_NOT_INIT_MANAGER = 0, INIT_ALL_MANAGERS = 1, OCCUR_ERROR = 2 };

// Loads the data of all managers, one after the other in order of registration: first the master data of all,
// then the player data of all. A manager that never finishes holds up the rest.
class InitManager : public Engine::Object {
public:
    using Callback = std::function<void()>;

    // Registers all managers, keeping those that an earlier initialiser has registered. Only the first call
    // has an effect.
    void RegistManager();

    void LoadMasterdata(const Callback& onComplete, const Callback& onFailure);
    void LoadUserData(const Callback& onFinish, const Callback& onFailure);

    // Clears the data of all managers and drops pending requests.
    void ResetManager();

    // For callers that poll instead of waiting for the callbacks above. Each call starts the managers that
    // haven't loaded yet and updates the counts. If there is no progress within the server's time-out, the
    // player sees an error.
    void Initialize();
    int32_t LoadUserData(); // 1: all loaded, 0: still loading, -1: timed out
    void ChangeFinishCount();
    InitActionResult InitStatus() const { return m_initStatus; }
    int32_t TargetCount() const { return m_targetCount; }
    int32_t FinishedCount() const { return m_finishedCount; }

protected:
    virtual void RegistLibraries() = 0;

private:
    void RestartTimeoutOnProgress(int32_t finishedBefore);
    bool HasTimedOut() const;
    void ShowErrorMsg() const;

    InitActionResult m_initStatus = InitActionResult::EXIST_NOT_INIT_MANAGER;
    int32_t m_targetCount = 0;
    int32_t m_finishedCount = 0;
    bool m_isStarted = false;
    bool m_isActiveLoadUserData = false;
    double m_progressAt = -1; // real time of the last progress; negative before the first call
};

} // namespace Gui
