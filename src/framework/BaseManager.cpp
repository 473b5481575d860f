#include "framework/BaseManager.h"

#include "engine/Log.h"
#include "framework/LibraryManager.h"
#include "network/errors/ErrorManager.h"
#include "player/UserManager.h"

namespace Core {

void BaseManager::SetIsInitialized(bool isInitialized) {
    m_isInitialized = isInitialized;
    if (isInitialized) return;
    m_isReceivingMasterData = false;
    m_isReceivedMasterData = false;
    m_isReceivedUserData = false;
    m_isReceivingUserData = false;
}

void BaseManager::ClearMaster() {
    SetIsInitialized(false);
}

void BaseManager::FinishMasterDataLoading() {
    m_isReceivingMasterData = false;
    SetIsReceivedMasterData(true);
    const Callback callback = m_onFinishLoadMasterdata; // a copy: the call may replace the original
    if (callback) callback();
    m_onFinishLoadMasterdata = nullptr; // also discards one that the call has set
}

void BaseManager::FinishUserDataLoading() {
    m_isReceivingUserData = false;
    SetIsReceivedUserData(true);
    const Callback callback = m_onFinishLoadUserdata; // a copy: the call may replace the original
    if (callback) callback();
    m_onFinishLoadUserdata = nullptr; // also discards one that the call has set
}

void BaseManager::ClearLoading() {
    m_isReceivingMasterData = false;
    m_isReceivingUserData = false;
}

void BaseManager::ShowError(int32_t status, const std::string& msg) {
    ShowError(status, Engine::Json::Dictionary({{"err", msg}}));
}

void BaseManager::ShowError(int32_t status, const std::vector<Engine::Json>& list) {
    ShowError(status, list.empty() ? Engine::Json() : list.front());
}

void BaseManager::ShowError(int32_t status, const std::exception& ex) {
    Engine::Log::Error("call ShowError: [" + std::to_string(status) + "] " + ex.what());
    // Not the override, which opens other popups for some of the server's status codes.
    BaseManager::ShowError(status, Engine::Json());
}

bool BaseManager::IsReceivedPlayerData() const {
    const auto user = Library<CoreManager::User::UserManager>();
    return user && user->IsReceivedUserData();
}

bool BaseManager::IsCompleteTutorial() const {
    const auto user = Library<CoreManager::User::UserManager>();
    return user && user->GetPlayer().IsFinishedTutorial();
}

void BaseManager::ShowError(int32_t status, const Engine::Json&) {
    Library<Network::ErrorManager>()->OpenSystemErrorPopup(status);
    ClearLoading();
    const bool isAwaited = m_onFinishLoadMasterdata || m_onFinishLoadUserdata;
    if (isAwaited && m_onLoadFailed && !Network::ErrorManager::IsBackToTitle(status)) m_onLoadFailed();
}

} // namespace Core
