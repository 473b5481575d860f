#pragma once

#include "engine/Event.h"
#include "framework/SimpleSingleTone.h"

#include <functional>
#include <map>
#include <string>
#include <string_view>

namespace Core::Task {

struct TaskKeyConst {
    static constexpr std::string_view TaskKey_MaintenanceCheck = "TaskKey_MaintenanceCheck";
    static constexpr std::string_view TaskKey_VersionCheck = "TaskKey_VersionCheck";
};

// Repeats tasks in the background while the player plays, one task per key.
class TaskManager : public SimpleSingleTone<TaskManager> {
    COMPONENT(TaskManager)
public:
    // Runs the task after every interval of real time, in place of the key's previous task. With
    // isCheckInBattle, runs during a battle are skipped.
    void RegistTask(std::string_view key, float interval, std::function<void()> task, bool isCheckInBattle);
    void DeleteTask(std::string_view key);
    void ClearTask();
    static bool IsInBattle();

private:
    std::map<std::string, Engine::Subscription, std::less<>> m_tasks;
};

} // namespace Core::Task
