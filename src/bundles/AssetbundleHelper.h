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

// All pictures, sounds and figures that do not come with the program are in bundles, and this is the one who
// knows them. The download screen fetches those that must be here before the game begins; any other is
// fetched when a screen asks for something in it:
//
//     AssetbundleHelper::Instance()->GetAsset<Engine::Picture>("item", "item_7", [](auto picture) { ... });
//
// Names match without regard to case; an empty one and "0" stand for nothing and fail at once. A bundle once
// opened is shared by all until somebody unloads it.
class AssetbundleHelper : public Core::SimpleSingleTone<AssetbundleHelper> {
    COMPONENT(AssetbundleHelper)
public:
    using Assets = std::vector<AssetDataModel>;
    using AssetCallback = std::function<void(const Engine::Ptr<Engine::Object>& asset)>;
    using EntryCallback = std::function<void(const AssetDataModel& entry)>;
    using ListCallback = std::function<void(bool isSuccess, const std::string& error)>;

    void InitAssetManager(const std::string& baseUrl, uint32_t version);

    // The list of what the server has
    void DownloadAssetList(ListCallback callback, int32_t attempts);
    void LoadCsvFromStreaming(const ListCallback& callback); // the one that came with the program
    void ReadAssetListCSV(std::string_view text, const ListCallback& callback = {});
    void AddToLoadAssetList(AssetDataModel entry) { m_assetDataMap.Set(std::move(entry)); }
    Assets GetDownloadAssetList(AssetLoadCategory category) const; // None: all there are
    void FinalizeDownload() { m_assetDataMap = {}; }               // forgets the list

    // The record of what is here
    void LoadAssetFileList() { m_downloaded.Load(); }
    void SaveAssetFiles(const std::vector<std::string>& names);
    bool ContainsLocalFiles(const std::string& name) const { return m_downloaded.Find(name) != nullptr; }

    // What must be fetched: what is new, has changed, or is no longer in the cache.
    Assets CheckAssetVersion(const Assets& entries) const;
    bool IsUpdateAsset(const AssetDataModel& entry) const;
    static double GetAssetDownloadSize(const AssetDataModel& entry) { return entry.androidFileSize; }
    static double GetDonwloadAssetTotalSize(const Assets& entries);
    static std::string CountSize(double bytes); // "1.00 MB"

    // A routine for the caller to run, a few bundles at a time in any order. Each entry is reported once.
    static constexpr size_t ParallelDownloadCount = 6;
    Engine::Routine DownLoadAssetBundles(Assets entries, EntryCallback success, EntryCallback error,
                                         float delay);
    void StopAllAssetLoadRoutine() { StopAllRoutines(); } // nobody who waits will be called

    // Opens bundles ahead. One that fails is tried again; then the error is reported, once for all of them.
    void LoadAssetBundle(const std::string& bundleName, Callback success, Callback error);
    void LoadAssetbundles(std::vector<std::string> bundleNames, Callback success, Callback error,
                          float interval);

    // Bundles that come with the program: those of the tutorial, and others by their exact names.
    void LoadAssetBundleFromStreaming(const std::string& bundleName, Callback success, Callback error);
    Engine::Routine StartLoadAssetBundleFromStreaming(const std::string& bundleName, Callback success,
                                                      Callback error);
    Engine::Routine LoadAssetFromStreaming(const std::string& bundleName, Callback success, Callback error);

    // An asset of a bundle, which is opened with all that it depends on. Empty when there is no such asset.
    void GetAsset(const std::string& bundleName, const std::string& assetName, const Engine::AssetKind& kind,
                  AssetCallback callback, Callback failure = {});
    // The same, but read in the background: for what is large, and for many at once.
    void GetLargeAsset(const std::string& bundleName, const std::string& assetName,
                       const Engine::AssetKind& kind, AssetCallback callback, Callback failure = {});
    // Read in the background, of a bundle that depends on no other.
    void GetAssetAsync(const std::string& bundleName, const std::string& assetName,
                       const Engine::AssetKind& kind, AssetCallback callback, Callback failure = {});
    // Only where the bundle has been downloaded.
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
    // For a routine, which awaits it at once. The asset stays empty after a failure.
    template <class T> Engine::Routine GetAssetFromLocalAsync(std::string bundleName, std::string assetName,
                                                              Engine::Ptr<T>& asset);

    // What the program brings along, by path.
    template <class T> static Engine::Ptr<T> LaodAssetFromResources(std::string_view path) {
        return Engine::Resources::Load<T>(path);
    }
    static Engine::SceneObject& LaodInstantiateAssetFromResources(std::string_view path); // it must exist

    // For a bundle that lacks what it should hold: it is fetched anew the next time.
    void Forget(const std::string& bundleName);
    // What to tell the player when bundles can't be had.
    static const char* DescribeFailure();

    // Assets that were taken live on.
    void UnloadAsset(const std::string& bundleName);
    void UnloadAssetWithDependencies(const std::string& bundleName);
    void UnloadAssetWithIgnoreAsset(); // all but those that every screen needs
    void UnloadAllAsset(bool releaseTaken);
    // Frees what was taken from open bundles and from the program's own resources and is no longer held.
    void UnloadUnusedAssets();

    void OutputAssetbundleNames() const; // all that is open, to the log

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

    bool IsKept(const std::string& bundleName) const { // on the device
        return Engine::BundleCache::Holds(RequestForBundle(bundleName).Url, m_unitVersion);
    }
    Engine::Ptr<Engine::BundleRequest> Fetch(const std::string& bundleName);
    bool Open(const std::string& bundleName, Engine::BundleRequest& request);
    static Bundle OpenFile(const std::string& bundleName, const std::string& subFolder);
    static Engine::Routine Tell(bool isOpen, Callback success, Callback error);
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
    // The bundle, when it is open. Otherwise whoever wants the asset comes again by that function once it is,
    // or hears that there is none of such a name.
    Bundle Opened(const std::string& bundleName, const std::string& assetName, const Engine::AssetKind& kind,
                  const AssetCallback& callback, const Callback& failure, Get get);

    bool m_isCleanCache = false; // begins without what earlier runs have kept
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
    const auto answer = std::make_shared<std::optional<Engine::Ptr<T>>>();
    GetAssetFromLocal<T>(
        bundleName, assetName, [answer](const Engine::Ptr<T>& loaded) { *answer = loaded; },
        [answer] { *answer = nullptr; });
    while (!*answer) co_await Engine::NextFrame();
    asset = **answer;
}

} // namespace Gui
