#include "startup/title/TitleService.h"

#include "bundles/AssetbundleHelper.h"
#include "engine/Log.h"
#include "framework/EasySaveKeyConst.h"
#include "framework/EasySaveUtils.h"
#include "framework/FirebaseUtils.h"
#include "framework/LibraryManager.h"
#include "network/settings/UserBuildSettingConst.h"
#include "player/OpenUrlUtils.h"
#include "scenes/LoadSceneConst.h"
#include "scenes/LoadSceneHelper.h"
#include "scenes/LoadingViewManager.h"
#include "startup/ApplicationManager.h"
#include "startup/StartupRequests.h"
#include "startup/boot/BootContext.h"
#include "startup/title/TitleContext.h"
#include "startup/title/TitleView.h"
#include "texts/CommonMessages.h"
#include "texts/ErrorMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui {
namespace {

// Wraps a callback so that it does nothing once the player has left the title. The objects that run the steps
// outlive the title.
template <class Step> auto IfAlive(Step step) {
    return [step, title = TitleContext::Instance()](const auto&... arguments) {
        if (title) step(title->service, arguments...);
    };
}

} // namespace

void TitleService::LoadInitData(Callback callback) {
    m_callback = std::move(callback);
    const Engine::Ref<TitleView> view = TitleContext::Instance()->view;
    view->SetVersionInfo();
    _userDisplayId = BootContext::Instance()->GetUserDisplayId().value_or("");
    SetUserId();
    view->FadeOutMask([this] { CheckMaintenance(); });
}

void TitleService::SetUserId() const {
    if (_userDisplayId.empty()) return;
    TitleContext::Instance()->view->SetUserId(_userDisplayId);
    Core::FirebaseUtils::Instance().CrashlyticsSetUserId(_userDisplayId);
}

void TitleService::CheckMaintenance() {
    MaintenanceCheckManager::Instance()->MaintenanceCheck(
        IfAlive([](TitleService& self, MaintenanceResultType result, const auto& info) {
            self.MaintenanceCheckFinished(result, info);
        }),
        /*isCloseLoadingView=*/false);
}

void TitleService::MaintenanceCheckFinished(MaintenanceResultType result,
                                            const Engine::Ptr<MaintenanceInfoModel>& info) {
    if (result == MaintenanceResultType::NetworkError || result == MaintenanceResultType::TimeOut)
        return ShowConnectionError(result == MaintenanceResultType::TimeOut);
    if (result == MaintenanceResultType::Maintenance && info)
        return LoadSceneHelper::Instance()->LoadScene(LoadSceneConst::MAINTENANCE, SceneLoadType::Load,
                                                      SceneLoadModel::Single);
    CheckAppVersion();
}

void TitleService::ShowConnectionError(bool isTimeOut) {
    Engine::Log::Warning("<color=red>Network error : check maintenance</color>");
    AlertPopupManager::Show(
        isTimeOut ? MessageConstants::ErrMsg_TimeOut : MessageConstants::ErrMsg_ConnectError,
        {.Then = IfAlive([](TitleService& self) { self.CheckMaintenance(); }), .LooksLikeYes = true});
}

void TitleService::CheckAppVersion() {
    AppVersionCheckManager::Instance()->AppVersionCheck(
        IfAlive([](TitleService& self, VersionCheckResultType result, const auto& info) {
            self.AppVersionCheckFinished(result, info);
        }));
}

void TitleService::AppVersionCheckFinished(VersionCheckResultType result,
                                           const Engine::Ptr<AppVersionModel>& info) {
    const auto openStore = [info] {
        Core::OpenUrlUtils::OpenAddress(info->url);
        LoadSceneHelper::ReturnToTitle();
    };
    switch (result) {
    case VersionCheckResultType::None:
        return CheckMansterVersion();
    case VersionCheckResultType::CurrentVersionUp:
        return AlertPopupManager::Ask(
            MessageConstants::ErrMsg_AppVersion,
            {.Yes = MessageConstants::Button_GotoApplicationStore,
             .Then = openStore,
             .No = MessageConstants::Button_Close,
             .Otherwise = IfAlive([](TitleService& self) { self.CheckMansterVersion(); })});
    case VersionCheckResultType::ForceVersionUp:
        LoadingViewManager::Instance()->CloseLoadingWindow();
        return AlertPopupManager::Show(
            MessageConstants::ErrMsg_AppVersion,
            {.Button = MessageConstants::Button_GotoApplicationStore, .Then = openStore});
    case VersionCheckResultType::NetworkError:
    case VersionCheckResultType::TimeOut:
        return ShowConnectionError(result == VersionCheckResultType::TimeOut);
    }
}

// If there is newer master data, returns to the title to start over.
void TitleService::CheckMansterVersion() {
    AppVersionCheckManager& versions = *AppVersionCheckManager::Instance();
    versions.MasterVersionCheck([&](VersionCheckResultType result, const auto&) { // called at once
        const bool hasNewMasterData = result != VersionCheckResultType::None;
        if (hasNewMasterData) {
            versions.SaveLastMasterVersion();
            return LoadSceneHelper::ReturnToTitle();
        }
        InitAssetManager();
        StartupRequests::PrefetchMasterData(); // loads in parallel with the background
        // Updating the list of bundles also discards a background whose season is over. If that fails, the
        // title goes on all the same.
        AssetbundleHelper::Instance()->DownloadAssetList(
            IfAlive([](TitleService& self, bool, const std::string&) { self.LoadBackground(); }),
            /*attempts=*/1);
    });
}

void TitleService::LoadBackground() {
    TitleContext::Instance()->view->LoadTitleBackgroundMotionCanvas(
        IfAlive([](TitleService& self) { self.InitManager(); }));
}

// Must come after the version check, which determines the servers for this version.
void TitleService::InitAssetManager() {
    AssetbundleHelper::Instance()->InitAssetManager(
        Core::Network::UserBuildSettingConst::Instance().GetAssetBundleBaseUrl(), /*version=*/1);
}

void TitleService::InitManager() {
    const Engine::Ref<ApplicationManager> application = ApplicationManager::Instance();
    application->InitApplicationManager();
    application->ApplicationManagerInitialize(IfAlive([](TitleService& self) { self.LoadUserData(); }),
                                              IfAlive([](TitleService& self) { self.LoadFailed(); }));
}

void TitleService::LoadUserData() {
    ApplicationManager::Instance()->LoadUserData(
        IfAlive([](TitleService& self) { self.LoadUserDataSuccess(); }),
        IfAlive([](TitleService& self) { self.LoadFailed(); }));
}

void TitleService::LoadUserDataSuccess() {
    const auto& player = Core::Library<CoreManager::User::UserManager>();
    const std::string& displayId = player->GetPlayer().UserInfo->DisplayId;
    if (_userDisplayId != displayId && !displayId.empty()) {
        _userDisplayId = displayId;
        Core::EasySaveUtils::SaveData(displayId, Core::EasySaveKeyConst::ES_UserDiaplayId);
        SetUserId();
    }
    if (const Callback callback = std::exchange(m_callback, {})) callback();
}

void TitleService::LoadFailed() {
    LoadingViewManager::Instance()->CloseLoadingWindow();
    AlertPopupManager::Show(
        MessageConstants::ErrMsg_SystemError,
        {.Button = MessageConstants::Button_ReturnToTitle, .Then = [] { LoadSceneHelper::ReturnToTitle(); }});
}

} // namespace Gui
