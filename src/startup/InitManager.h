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

// Brings all managers to life, one after the other in the order of their registration: first each loads its
// master data, then each its share of the player's. A manager that does not finish holds up the rest.
class InitManager : public Engine::Object {
public:
    using Callback = std::function<void()>;

    // Once for each initialiser; managers registered by an earlier one stay.
    void RegistManager();

    void LoadMasterdata(const Callback& onComplete, const Callback& onFailure);
    void LoadUserData(const Callback& onFinish, const Callback& onFailure);

    // Every manager forgets its data, and the requests under way are dropped.
    void ResetManager();

    // How far the managers are, for whoever asks step by step instead of waiting for the calls above. Without
    // any progress within the server's time-out the player is told so.
    void Initialize();
    int32_t LoadUserData(); // 1: all have it, 0: some were asked again, -1: timed out
    void ChangeFinishCount();
    InitActionResult InitStatus() const { return m_initStatus; }
    int32_t TargetCount() const { return m_targetCount; }
    int32_t FinishedCount() const { return m_finishedCount; }

protected:
    virtual void RegistLibraries() = 0;

private:
    bool IsTimedOut(int32_t finishedBefore);
    void ShowErrorMsg() const;

    InitActionResult m_initStatus = InitActionResult::EXIST_NOT_INIT_MANAGER;
    int32_t m_targetCount = 0;
    int32_t m_finishedCount = 0;
    bool m_isStarted = false;
    bool m_isActiveLoadUserData = false;
    double m_progressAt = -1; // real seconds; below 0 before the first pass
};

} // namespace Gui
