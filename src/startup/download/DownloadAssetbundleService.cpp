#include "startup/download/DownloadAssetbundleService.h"

#include "bundles/AssetBundleConst.h"
#include "bundles/AssetbundleHelper.h"
#include "engine/Log.h"
#include "engine/text/Format.h"
#include "engine/time/Timers.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "startup/download/DownloadAssetbundleContext.h"
#include "startup/download/DownloadAssetbundleView.h"
#include "texts/CommonMessages.h"
#include "texts/ErrorMessages.h"
#include "texts/StartupMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui::DownloadAssetbundle {

using Engine::Log;

namespace {

// Wraps a callback so that it does nothing once the player has left this screen. The objects that load
// bundles outlive the screen.
template <class Step> auto IfAlive(Step step) {
    return [step, screen = DownloadAssetbundleContext::Instance()](const auto&... arguments) {
        if (screen) step(screen->service, arguments...);
    };
}

DownloadAssetbundleContext& Screen() {
    return *DownloadAssetbundleContext::Instance();
}

} // namespace

void DownloadAssetbundleService::DownloadAssetListCsv() {
    AssetbundleHelper::Instance()->DownloadAssetList(
        IfAlive([](DownloadAssetbundleService& self, bool isSuccess, const std::string&) {
            self.DownloadFileListFinished(isSuccess);
        }),
        /*attempts=*/5);
}

void DownloadAssetbundleService::DownloadFileListFinished(bool isSuccess) {
    if (!isSuccess) {
        AlertPopupManager::Show(
            MessageConstants::ErrMsg_ConnectError,
            {.Button = MessageConstants::Button_Retry,
             .Then = IfAlive([](DownloadAssetbundleService& self) { self.DownloadAssetListCsv(); })});
        return;
    }
    Log::Warning("<color=cyan>asset list download finished, and download assetbundle start!</color>");
    const AssetbundleHelper& bundles = *AssetbundleHelper::Instance();
    m_downloadTargetList =
        bundles.CheckAssetVersion(bundles.GetDownloadAssetList(AssetLoadCategory::Preload));
    if (!m_downloadTargetList.empty()) return AskForDownload();
    Log::Debug("<color=cyan>No more download files</color>");
    AssetBundleLoadFinished();
}

void DownloadAssetbundleService::AskForDownload() {
    m_totalSize = AssetbundleHelper::GetDonwloadAssetTotalSize(m_downloadTargetList);
    AlertPopupManager::Ask(
        Engine::Format(MessageConstants::AssetDownload_Popup_Message,
                       AssetbundleHelper::CountSize(m_totalSize)),
        {.Title = MessageConstants::AssetDownload_Popup_Title,
         .Yes = MessageConstants::AssetDownload_Popup_Start,
         .Then = IfAlive([](DownloadAssetbundleService& self) { self.DownloadAssetbunles(); }),
         .No = MessageConstants::AssetDownload_Popup_Cansel,
         .Otherwise = IfAlive([](DownloadAssetbundleService& self) { self.Cancel(); })});
}

void DownloadAssetbundleService::DownloadAssetbunles() {
    m_downloadSucceedCount = 0;
    m_downloadedSize = 0;
    m_saveAssetList.clear();
    Screen().view->ShowGauge(true);
    StartPass(m_downloadTargetList, /*delay=*/0);
}

// Takes a copy of the entries, as a retry passes the list that is emptied here.
void DownloadAssetbundleService::StartPass(std::vector<AssetDataModel> entries, float delay) {
    m_downloadFailedAssetList.clear();
    Screen().StartRoutine(AssetbundleHelper::Instance()->DownLoadAssetBundles(
        std::move(entries), IfAlive([](DownloadAssetbundleService& self, const AssetDataModel& entry) {
            self.AssetDownloadSucced(entry);
        }),
        IfAlive([](DownloadAssetbundleService& self, const AssetDataModel& entry) {
            self.AssetDownloadFailed(entry);
        }),
        delay));
}

void DownloadAssetbundleService::AssetDownloadSucced(const AssetDataModel& entry) {
    ++m_downloadSucceedCount;
    m_downloadedSize += AssetbundleHelper::GetAssetDownloadSize(entry);
    m_saveAssetList.push_back(entry.assetName);
    IsDownloadProcessFinished();
}

void DownloadAssetbundleService::AssetDownloadFailed(const AssetDataModel& entry) {
    m_downloadFailedAssetList.push_back(entry);
    IsDownloadProcessFinished();
}

// Called after each bundle. After the last one, retries those that failed, or goes on.
void DownloadAssetbundleService::IsDownloadProcessFinished() {
    const size_t reported = static_cast<size_t>(m_downloadSucceedCount) + m_downloadFailedAssetList.size();
    if (reported < m_downloadTargetList.size()) {
        if (m_saveAssetList.size() >= BATCH_SAVE_COUNT) SaveAssetFiles();
        return;
    }
    SaveAssetFiles();
    AssetbundleHelper::Instance()->StopAllAssetLoadRoutine();
    if (m_downloadFailedAssetList.empty()) return AssetBundleLoadFinished();
    if (--m_retryCount >= 0) return RetryAssetDownload();
    Log::Error("Download assetdunbles Failed.");
    AssetBundleLoadFailed();
}

void DownloadAssetbundleService::SaveAssetFiles() {
    AssetbundleHelper::Instance()->SaveAssetFiles(m_saveAssetList);
    m_saveAssetList.clear();
}

void DownloadAssetbundleService::RetryAssetDownload() {
    StartPass(m_downloadFailedAssetList, /*delay=*/1);
}

void DownloadAssetbundleService::AssetBundleLoadFailed() {
    AskForAnotherTry([](DownloadAssetbundleService& self) {
        self.m_retryCount = RetryCount;
        self.RetryAssetDownload();
    });
}

void DownloadAssetbundleService::AskForAnotherTry(void (*retry)(DownloadAssetbundleService& self)) {
    AlertPopupManager::Ask(AssetbundleHelper::DescribeFailure(),
                           {.Yes = MessageConstants::Button_Retry,
                            .Then = IfAlive(retry),
                            .No = MessageConstants::AssetDownload_Popup_Cansel,
                            .Otherwise = IfAlive([](DownloadAssetbundleService& self) { self.Cancel(); })});
}

void DownloadAssetbundleService::Cancel() {
    Screen().view->ShowGauge(false);
    Screen().ReturnToTitle();
}

void DownloadAssetbundleService::AssetBundleLoadFinished() {
    Log::Debug("<color=yellow>Donwload assetbundle finished!</color>");
    Screen().view->ShowGauge(false);
    AssetbundleHelper::Instance()->FinalizeDownload();
    TakeNextScene();
    Engine::Timers::Once(DownloadAssetbundleContext::Instance(), /*seconds=*/1,
                         IfAlive([](DownloadAssetbundleService& self) { self.PreloadAsset(); }));
}

void DownloadAssetbundleService::TakeNextScene() {
    m_nextScene = Core::DataManager::Instance()
                      .GetDataOnce(Core::DataTransferKeys::RegistKeyForNextScnetToAssetDownloaded)
                      .value_or(m_nextScene);
}

void DownloadAssetbundleService::PreloadAsset() {
    std::vector<std::string> names(std::begin(AssetBundleConst::Resident),
                                   std::end(AssetBundleConst::Resident));
    names.emplace_back("voice_4"); // the guide's voice
    AssetbundleHelper::Instance()->LoadAssetbundles(
        std::move(names),
        IfAlive([](DownloadAssetbundleService& self) { Screen().GotoNextScne(self.m_nextScene); }),
        IfAlive([](DownloadAssetbundleService& self) {
            self.AskForAnotherTry([](DownloadAssetbundleService& again) { again.PreloadAsset(); });
        }),
        /*interval=*/0.5f);
}

void DownloadAssetbundleService::LoadTutorialLocalAssets() {
    m_tutorialSucceedCount = m_tutorialFailedCount = 0;
    const auto report = [](bool isOpen) {
        return IfAlive([isOpen](DownloadAssetbundleService& self) { self.TutorialAssetLoaded(isOpen); });
    };
    for (const char* name : AssetBundleConst::TutorialAssets)
        AssetbundleHelper::Instance()->LoadAssetBundleFromStreaming(name, report(true), report(false));
}

// Called after each bundle. After the last one, goes on, or tries again if any failed.
void DownloadAssetbundleService::TutorialAssetLoaded(bool isOpen) {
    ++(isOpen ? m_tutorialSucceedCount : m_tutorialFailedCount);
    if (!isOpen)
        Log::Debug("<color=red>Load tutorial assetbundle failed!</color>" +
                   std::to_string(m_tutorialFailedCount));
    if (m_tutorialSucceedCount + m_tutorialFailedCount < AssetBundleConst::TutorialAssets.size()) return;
    if (m_tutorialFailedCount == 0) {
        TakeNextScene();
        return Screen().GotoNextScne(m_nextScene);
    }
    Engine::Timers::Once(DownloadAssetbundleContext::Instance(), /*seconds=*/1,
                         IfAlive([](DownloadAssetbundleService& self) { self.LoadTutorialLocalAssets(); }));
}

} // namespace Gui::DownloadAssetbundle
