#pragma once

#include "bundles/AssetBundleList.h"
#include "engine/assets/BundleCache.h"
#include "engine/assets/Resources.h"
#include "framework/SimpleSingleTone.h"

#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace Engine {
class SceneObject;
}

namespace Gui {

// Fetches, opens and shares bundles. They hold all pictures, sounds and figures that don't come with the
// program. The download screen fetches the ones needed before the game begins; any other is fetched when a
// screen asks for something in it:
//
//     AssetbundleHelper::Instance()->GetAsset<Engine::Picture>("item", "item_7", [](auto picture) { ... });
//
// Requests ignore the case of names; an empty name or "0" stands for "nothing" and fails at once. An open
// bundle is shared by all callers until it is unloaded.
class AssetbundleHelper : public Core::SimpleSingleTone<AssetbundleHelper> {
    COMPONENT(AssetbundleHelper)
public:
    using Assets = std::vector<AssetDataModel>;
    using AssetCallback = std::function<void(const Engine::Ptr<Engine::Object>& asset)>;
    using EntryCallback = std::function<void(const AssetDataModel& entry)>;
    using ListCallback = std::function<void(bool isSuccess, const std::string& error)>;

    void InitAssetManager(const std::string& baseUrl, uint32_t version);

    // The server's list of bundles
    void DownloadAssetList(ListCallback callback, int32_t attempts);
    void LoadCsvFromStreaming(const ListCallback& callback); // the list that comes with the program
    void ReadAssetListCSV(std::string_view text, const ListCallback& callback = {});
    void AddToLoadAssetList(AssetDataModel entry) { m_assetDataMap.Set(std::move(entry)); }
    Assets GetDownloadAssetList(AssetLoadCategory category) const; // None: all categories
    void FinalizeDownload() { m_assetDataMap = {}; }               // clears the list

    // The record of the bundles that the download screen has fetched
    void LoadAssetFileList() { m_downloaded.Load(); }
    void SaveAssetFiles(const std::vector<std::string>& names);
    bool ContainsLocalFiles(const std::string& name) const { return m_downloaded.Find(name) != nullptr; }

    // Returns the entries to download: those that are new, changed, or no longer in the cache.
    Assets CheckAssetVersion(const Assets& entries) const;
    bool IsUpdateAsset(const AssetDataModel& entry) const;
    static double GetAssetDownloadSize(const AssetDataModel& entry) { return entry.androidFileSize; }
    static double GetDonwloadAssetTotalSize(const Assets& entries);
    static std::string CountSize(double bytes); // "1.00 MB"

    // Returns a routine for the caller to run. It downloads a few bundles at a time, in random order, and
    // reports each of them once.
    static constexpr size_t ParallelDownloadCount = 6;
    Engine::Routine DownLoadAssetBundles(Assets entries, EntryCallback success, EntryCallback error,
                                         float delay);
    void StopAllAssetLoadRoutine() { StopAllRoutines(); } // callbacks waiting for a bundle are dropped

    // Open bundles ahead of use, with retries. If any still fail, error is called once for all of them.
    void LoadAssetBundle(const std::string& bundleName, Callback success, Callback error);
    void LoadAssetbundles(std::vector<std::string> bundleNames, Callback success, Callback error,
                          float interval);

    // Open bundles that come with the program: those of the tutorial, and others by their exact names.
    void LoadAssetBundleFromStreaming(const std::string& bundleName, Callback success, Callback error);
    Engine::Routine StartLoadAssetBundleFromStreaming(const std::string& bundleName, Callback success,
                                                      Callback error);
    Engine::Routine LoadAssetFromStreaming(const std::string& bundleName, Callback success, Callback error);

    // Loads an asset, after opening its bundle and all that it depends on. Calls back with null when the
    // bundle has no such asset.
    void GetAsset(const std::string& bundleName, const std::string& assetName, const Engine::AssetKind& kind,
                  AssetCallback callback, Callback failure = {});
    // The same, but reads in the background: for large assets, or many at once.
    void GetLargeAsset(const std::string& bundleName, const std::string& assetName,
                       const Engine::AssetKind& kind, AssetCallback callback, Callback failure = {});
    // Reads in the background, from a bundle that depends on no other.
    void GetAssetAsync(const std::string& bundleName, const std::string& assetName,
                       const Engine::AssetKind& kind, AssetCallback callback, Callback failure = {});
    // Fails unless the download screen has fetched the bundle.
    void GetAssetFromLocal(const std::string& bundleName, const std::string& assetName,
                           const Engine::AssetKind& kind, AssetCallback callback, Callback failure = {});

    template <class T> using Receiver = std::type_identity_t<std::function<void(Engine::Ptr<T> asset)>>;
    template <class T> void GetAsset(const std::string& bundleName, const std::string& assetName,
                                     Receiver<T> callback, Callback failure = {}) {
        GetAsset(bundleName, assetName, T::Kind, As<T>(std::move(callback)), std::move(failure));
    }
    template <class T> void GetLargeAsset(const std::string& bundleName, const std::string& assetName,
                                          Receiver<T> callback, Callback failure = {}) {
        GetLargeAsset(bundleName, assetName, T::Kind, As<T>(std::move(callback)), std::move(failure));
    }
    template <class T> void GetAssetAsync(const std::string& bundleName, const std::string& assetName,
                                          Receiver<T> callback, Callback failure = {}) {
        GetAssetAsync(bundleName, assetName, T::Kind, As<T>(std::move(callback)), std::move(failure));
    }
    template <class T> void GetAssetFromLocal(const std::string& bundleName, const std::string& assetName,
                                              Receiver<T> callback, Callback failure = {}) {
        GetAssetFromLocal(bundleName, assetName, T::Kind, As<T>(std::move(callback)), std::move(failure));
    }
    // For routines, which must await it at once. After a failure the asset is null.
    template <class T> Engine::Routine GetAssetFromLocalAsync(std::string bundleName, std::string assetName,
                                                              Engine::Ptr<T>& asset);

    // Loads an asset that comes with the program, by its path.
    template <class T> static Engine::Ptr<T> LaodAssetFromResources(std::string_view path) {
        return Engine::Resources::Load<T>(path);
    }
    static Engine::SceneObject& LaodInstantiateAssetFromResources(std::string_view path); // it must exist

    // Removes an outdated or incomplete bundle from the cache; it is downloaded again when next needed.
    void Forget(const std::string& bundleName);
    // Returns the message to show when bundles can't be downloaded.
    static const char* DescribeFailure();

    // Unload bundles. Assets already loaded from them stay valid, unless releaseTaken is set.
    void UnloadAsset(const std::string& bundleName);
    void UnloadAssetWithDependencies(const std::string& bundleName);
    void UnloadAssetWithIgnoreAsset(); // all but those that every screen needs
    void UnloadAllAsset(bool releaseTaken);
    // Frees assets of open bundles and of the program's own resources that nothing uses any more.
    void UnloadUnusedAssets();

    void OutputAssetbundleNames() const; // logs the assets of all open bundles

private:
    struct SummaryLoad;
    using Bundle = Engine::Ptr<Engine::Bundle>;

    template <class T> static AssetCallback As(Receiver<T> callback) {
        return [callback = std::move(callback)](const Engine::Ptr<Engine::Object>& asset) {
            callback(std::dynamic_pointer_cast<T>(asset.Shared()));
        };
    }

    Engine::HttpRequest RequestFor(const std::string& path, float timeout) const;
    Engine::HttpRequest RequestForBundle(const std::string& name) const;
    void ForgetOutdated(std::string_view list);
    Engine::Routine DownloadAssetListStart(ListCallback callback, int32_t attempts);
    Engine::Routine Download(AssetDataModel entry, EntryCallback success, EntryCallback error);

    bool IsCached(const std::string& bundleName) const { // in the device's cache
        return Engine::BundleCache::Holds(RequestForBundle(bundleName).Url, m_unitVersion);
    }
    Engine::Ptr<Engine::BundleRequest> Fetch(const std::string& bundleName);
    bool Open(const std::string& bundleName, Engine::BundleRequest& request);
    static Bundle OpenFile(const std::string& bundleName, const std::string& subFolder);
    static Engine::Routine ReportResult(bool isOpen, Callback success, Callback error);
    bool Keep(const std::string& bundleName, const Bundle& bundle);
    static Bundle Deciphered(const Bundle& bundle);
    static Bundle DecryptingAssetBundle(const Bundle& wrapper);
    Engine::Routine LoadSingle(std::string bundleName, Callback success, Callback error, int32_t attempts);

    Engine::Routine SummaryLoadAssetBundlesStart(std::shared_ptr<SummaryLoad> load,
                                                 std::vector<std::string> bundleNames, float interval);
    Engine::Routine LoadOneOf(std::shared_ptr<SummaryLoad> load, std::string bundleName);
    void Report(const std::shared_ptr<SummaryLoad>& load, const std::string& bundleName, bool isSuccess);

    static std::vector<std::string> GetDependencies(Engine::Bundle& bundle);
    using Get = void (AssetbundleHelper::*)(const std::string&, const std::string&, const Engine::AssetKind&,
                                            AssetCallback, Callback);
    // Returns the bundle if it is open. Otherwise returns null, opens it, and then calls get with the same
    // arguments again. Calls failure when a name is invalid or the bundle can't be opened.
    Bundle Opened(const std::string& bundleName, const std::string& assetName, const Engine::AssetKind& kind,
                  const AssetCallback& callback, const Callback& failure, Get get);

    bool m_isCleanCache = false; // clears the cache of earlier runs at the start
    std::string m_assetbaseURL;
    uint32_t m_unitVersion = 1;
    AssetCatalogue m_assetDataMap;
    DownloadedBundles m_downloaded;
    std::map<std::string, Bundle> bundleDic;
    std::map<std::string, std::weak_ptr<Engine::BundleRequest>> m_requests;
};

template <class T> Engine::Routine AssetbundleHelper::GetAssetFromLocalAsync(std::string bundleName,
                                                                             std::string assetName,
                                                                             Engine::Ptr<T>& asset) {
    // Gets a value once there is an answer. After a failure, that value is a null asset.
    const auto answer = std::make_shared<std::optional<Engine::Ptr<T>>>();
    GetAssetFromLocal<T>(
        bundleName, assetName, [answer](const Engine::Ptr<T>& loaded) { *answer = loaded; },
        [answer] { *answer = nullptr; });
    while (!*answer) co_await Engine::NextFrame();
    asset = **answer;
}

} // namespace Gui
