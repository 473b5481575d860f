#include "framework/TaskManager.h"

#include "engine/time/Timers.h"

namespace Core::Task {

COMPONENT_TYPE(TaskManager, BaseBehaviour);

void TaskManager::RegistTask(std::string_view key, float interval, std::function<void()> task,
                             bool isCheckInBattle) {
    // With isCheckInBattle, the task is skipped during a battle.
    const auto runTask = [task = std::move(task), isCheckInBattle](int64_t) {
        if (!isCheckInBattle || !IsInBattle()) task();
    };
    DeleteTask(key);
    m_tasks.insert_or_assign(std::string(key), Engine::Timers::Every(this, interval, runTask));
}

void TaskManager::DeleteTask(std::string_view key) {
    const auto task = m_tasks.find(key);
    if (task == m_tasks.end()) return;
    task->second.Dispose();
    m_tasks.erase(task);
}

void TaskManager::ClearTask() {
    for (auto& [key, task] : m_tasks) task.Dispose();
    m_tasks.clear();
}

bool TaskManager::IsInBattle() {
    const Engine::Scenes& scenes = Engine::Stage::Current().GetScenes();
    return scenes.IsLoaded("BattlePlay") || scenes.IsLoaded("PlayerBattlePlay");
}

} // namespace Core::Task
