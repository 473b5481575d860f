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
    Managers unstarted = AllManagers();
    std::erase_if(unstarted, [](const auto& manager) {
        return manager->IsInitialized() || manager->IsReceivedMasterData();
    });
    if (!unstarted.empty()) StartupRequests::PrefetchMasterData();
    Chain(
        unstarted,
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
            // UserManager signs in. The other managers' requests can only be sent after that.
            const bool isSigningIn = dynamic_cast<CoreManager::User::UserManager*>(&manager) != nullptr;
            const auto goOn = [next, isSigningIn] {
                if (isSigningIn) StartupRequests::PrefetchUserData();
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

// For callers that poll until all managers have loaded.
void InitManager::Initialize() {
    Managers unfinished = AllManagers();
    m_targetCount = static_cast<int32_t>(unfinished.size());
    if (unfinished.empty()) return;
    std::erase_if(unfinished, [](const auto& manager) {
        return manager->IsInitialized() && manager->IsReceivedMasterData();
    });
    const int32_t finishedBefore = m_finishedCount;
    m_finishedCount = m_targetCount - static_cast<int32_t>(unfinished.size());

    RestartTimeoutOnProgress(finishedBefore);
    if (HasTimedOut()) {
        m_initStatus = InitActionResult::OCCUR_ERROR;
        return ShowErrorMsg();
    }
    for (const auto& manager : unfinished) {
        if (manager->IsInitialized()) continue;
        m_initStatus = InitActionResult::EXIST_NOT_INIT_MANAGER;
        manager->Initialize();
    }
}

// For callers that poll until all managers have loaded.
int32_t InitManager::LoadUserData() {
    constexpr int32_t AllLoaded = 1, StillLoading = 0, TimedOut = -1;
    if (!m_isActiveLoadUserData) { // don't count the time spent on master data
        m_isActiveLoadUserData = true;
        m_progressAt = -1;
        m_finishedCount = 0;
    }
    Managers unfinished = AllManagers();
    m_targetCount = static_cast<int32_t>(unfinished.size());
    std::erase_if(unfinished, [](const auto& manager) { return manager->IsReceivedUserData(); });
    const int32_t finishedBefore = m_finishedCount;
    m_finishedCount = m_targetCount - static_cast<int32_t>(unfinished.size());
    if (unfinished.empty()) return AllLoaded;

    RestartTimeoutOnProgress(finishedBefore);
    if (HasTimedOut()) {
        ShowErrorMsg();
        return TimedOut;
    }
    for (const auto& manager : unfinished) manager->LoadUserData(); // ignored by those that are loading
    return StillLoading;
}

void InitManager::RestartTimeoutOnProgress(int32_t finishedBefore) {
    const bool isFirstCall = m_progressAt < 0;
    if (isFirstCall || m_finishedCount != finishedBefore) m_progressAt = Engine::Clock::RealSeconds();
}

bool InitManager::HasTimedOut() const {
    const double waited = Engine::Clock::RealSeconds() - m_progressAt;
    return waited > Core::Network::UserBuildSettingConst::SERVER_TIMEOUT;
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
