#include "startup/InitManager.h"

#include "engine/Log.h"
#include "engine/time/Clock.h"
#include "framework/BaseManager.h"
#include "framework/LibraryManager.h"
#include "framework/WaterfallSequencer.h"
#include "network/errors/ErrorManager.h"
#include "network/requests/ApiClient.h"
#include "network/settings/UserBuildSettingConst.h"
#include "player/UserManager.h"
#include "startup/StartupRequests.h"

namespace Gui {

using Core::BaseManager;
using Core::LibraryManager;

namespace {

using Managers = std::vector<Engine::Ref<BaseManager>>;

Managers AllManagers() {
    return LibraryManager::Instance().GetAllLibraries<BaseManager>();
}

// Runs a loading step for each manager in turn. If one throws, the rest don't run.
template <class Load> void Chain(const Managers& managers, Load load, const InitManager::Callback& onEnd,
                                 const InitManager::Callback& onFailure) {
    WaterfallSequence::WaterfallSequencer<> sequencer;
    for (const Engine::Ref<BaseManager>& manager : managers)
        sequencer.Register([manager, load, onFailure](const std::function<void()>& next) {
            manager->SetOnLoadFailed(onFailure);
            try {
                load(*manager, next);
            } catch (const std::exception& error) {
                Engine::Log::Error(std::string("a manager failed to load: ") + error.what());
                if (onFailure) onFailure();
            }
        });
    sequencer.Run(onEnd);
}

InitManager::Callback ThenDropPrefetched(const InitManager::Callback& onEnd) {
    return [onEnd] {
        StartupRequests::DropPrefetched();
        if (onEnd) onEnd();
    };
}

} // namespace

void InitManager::RegistManager() {
    if (m_isStarted) return;
    RegistLibraries();
    m_isStarted = true;
}

void InitManager::LoadMasterdata(const Callback& onComplete, const Callback& onFailure) {
    Managers managers = AllManagers();
    std::erase_if(managers, [](const auto& manager) {
        return manager->IsInitialized() || manager->IsReceivedMasterData();
    });
    if (!managers.empty()) StartupRequests::PrefetchMasterData();
    Chain(
        managers,
        [](BaseManager& manager, const Callback& next) {
            manager.SetOnFinishLoadMasterdata(next);
            manager.Initialize();
        },
        ThenDropPrefetched(onComplete), onFailure);
}

void InitManager::LoadUserData(const Callback& onFinish, const Callback& onFailure) {
    Chain(
        AllManagers(),
        [](BaseManager& manager, const Callback& next) {
            const auto goOn = [next, isSignedIn = dynamic_cast<CoreManager::User::UserManager*>(&manager)] {
                if (isSignedIn) StartupRequests::PrefetchUserData();
                next();
            };
            manager.SetOnFinishLoadUserdata(goOn);
            manager.LoadUserData();
        },
        ThenDropPrefetched(onFinish), onFailure);
}

void InitManager::ResetManager() {
    const Managers managers = AllManagers();
    m_progressAt = -1;
    m_initStatus = InitActionResult::EXIST_NOT_INIT_MANAGER;
    m_targetCount = static_cast<int32_t>(managers.size());
    m_finishedCount = 0;
    for (const auto& manager : managers) manager->ClearMaster();
    Core::Network::ApiClient::Instance().Initialize();
}

void InitManager::Initialize() {
    Managers open = AllManagers();
    const int32_t before = m_finishedCount;
    m_targetCount = static_cast<int32_t>(open.size());
    if (open.empty()) return;
    std::erase_if(open, [](const auto& manager) {
        return manager->IsInitialized() && manager->IsReceivedMasterData();
    });
    m_finishedCount = m_targetCount - static_cast<int32_t>(open.size());
    if (IsTimedOut(before)) {
        m_initStatus = InitActionResult::OCCUR_ERROR;
        return ShowErrorMsg();
    }
    for (const auto& manager : open) {
        if (manager->IsInitialized()) continue;
        m_initStatus = InitActionResult::EXIST_NOT_INIT_MANAGER;
        manager->Initialize();
    }
}

int32_t InitManager::LoadUserData() {
    if (!m_isActiveLoadUserData) { // don't count the time spent on master data
        m_isActiveLoadUserData = true;
        m_progressAt = -1;
        m_finishedCount = 0;
    }
    Managers open = AllManagers();
    const int32_t before = m_finishedCount;
    m_targetCount = static_cast<int32_t>(open.size());
    std::erase_if(open, [](const auto& manager) { return manager->IsReceivedUserData(); });
    m_finishedCount = m_targetCount - static_cast<int32_t>(open.size());
    if (open.empty()) return 1;
    if (IsTimedOut(before)) {
        ShowErrorMsg();
        return -1;
    }
    for (const auto& manager : open) manager->LoadUserData();
    return 0;
}

bool InitManager::IsTimedOut(int32_t finishedBefore) {
    const double now = Engine::Clock::RealSeconds();
    if (m_finishedCount != finishedBefore || m_progressAt < 0) m_progressAt = now;
    return now - m_progressAt > Core::Network::UserBuildSettingConst::SERVER_TIMEOUT;
}

void InitManager::ChangeFinishCount() {
    const Managers managers = AllManagers();
    m_finishedCount =
        static_cast<int32_t>(std::count_if(managers.begin(), managers.end(), [](const auto& manager) {
            return manager->IsInitialized() && manager->IsReceivedMasterData();
        }));
    if (m_finishedCount == static_cast<int32_t>(managers.size()))
        m_initStatus = InitActionResult::INIT_ALL_MANAGERS;
}

void InitManager::ShowErrorMsg() const {
    Core::Library<Core::Network::ErrorManager>()->OpenTimeoutErrorPopup(
        Core::Network::ServiceResultStatus::TimedOut);
}

} // namespace Gui
