#pragma once

#include "bundles/AssetDataModel.h"

#include <string>
#include <vector>

namespace Gui::DownloadAssetbundle {

// Runs the download: gets the list of bundles from the server, asks the player, downloads the bundles,
// retries those that failed, and finally loads the ones that all screens share.
class DownloadAssetbundleService {
public:
    void DownloadAssetListCsv();

    // Goes on without a download, as soon as all bundles that come with the program are open. Has no caller
    // yet.
    void LoadTutorialLocalAssets();

    int32_t GetDonwloadFinishedCount() const { return m_downloadSucceedCount; }
    int32_t GetTotalAssetCount() const { return static_cast<int32_t>(m_downloadTargetList.size()); }
    double GetDownloadedSize() const { return m_downloadedSize; } // bytes
    double GetTotalDownloadSize() const { return m_totalSize; }

private:
    static constexpr int32_t RetryCount = 10;
    static constexpr size_t BATCH_SAVE_COUNT = 20;

    void DownloadFileListFinished(bool isSuccess);
    void AskForDownload();
    void DownloadAssetbunles();
    void StartPass(std::vector<AssetDataModel> entries, float delay);
    void AssetDownloadSucced(const AssetDataModel& entry);
    void AssetDownloadFailed(const AssetDataModel& entry);
    void IsDownloadProcessFinished();
    void SaveAssetFiles();
    void RetryAssetDownload();
    void AssetBundleLoadFailed();
    void AskForAnotherTry(void (*retry)(DownloadAssetbundleService& self));
    void Cancel();
    void AssetBundleLoadFinished();
    void TakeNextScene();
    void PreloadAsset();
    void TutorialAssetLoaded(bool isOpen);

    std::vector<AssetDataModel> m_downloadTargetList, m_downloadFailedAssetList;
    std::vector<std::string> m_saveAssetList; // downloaded, but not recorded yet
    int32_t m_downloadSucceedCount = 0;
    double m_downloadedSize = 0, m_totalSize = 0;
    int32_t m_retryCount = RetryCount;
    std::string m_nextScene = "Home";
    size_t m_tutorialSucceedCount = 0, m_tutorialFailedCount = 0;
};

} // namespace Gui::DownloadAssetbundle
