#include "startup/ApplicationManager.h"

#include "engine/Log.h"
#include "engine/assets/BundleCache.h"
#include "framework/EasySaveUtils.h"
#include "framework/LibraryManager.h"
#include "startup/QuitManager.h"

namespace Gui {

COMPONENT_TYPE(ApplicationManager, Core::BaseBehaviour);

GameInitManager& ApplicationManager::Initialiser() {
    if (!m_InitManager) throw std::logic_error("InitApplicationManager must be called first");
    return *m_InitManager;
}

void ApplicationManager::InitApplicationManager() {
    Engine::Log::Warning("<color=cyan>Regist manager!</color>");
    m_InitManager = std::make_unique<GameInitManager>();
    m_InitManager->RegistManager();
}

void ApplicationManager::ApplicationManagerInitialize(const Callback& loadMasterDataFinished,
                                                      const Callback& loadMasterDataFailure) {
    Engine::Log::Warning("<color=cyan>Initialize manager!</color>");
    Initialiser().LoadMasterdata(loadMasterDataFinished, loadMasterDataFailure);
}

void ApplicationManager::LoadUserData(const Callback& loadUserDataFinished,
                                      const Callback& loadUserDataFailed) {
    Initialiser().LoadUserData(loadUserDataFinished, loadUserDataFailed);
}

void ApplicationManager::ResetAllManager() {
    // The last reset deleted the initialiser, but the managers may have loaded data since then.
    if (!m_InitManager) m_InitManager = std::make_unique<GameInitManager>();
    ResetAllManger();
    m_InitManager = nullptr;
}

void ApplicationManager::ResetAllManger() {
    if (m_InitManager) m_InitManager->ResetManager();
}

void ApplicationManager::ReInitiallizeAllManager() {
    if (!m_InitManager) return;
    m_InitManager->ResetManager();
    m_InitManager->Initialize();
}

void ApplicationManager::ClearAndQuitManager() {
    if (const auto quit = Core::Library<QuitManager>()) quit->Quit();
}

void ApplicationManager::GameCacheClear() {
    Engine::BundleCache::Clear();
}

void ApplicationManager::GameStorageClear() {
    Core::EasySaveUtils::EasySaveClear();
}

} // namespace Gui
