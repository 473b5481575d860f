#include "bundles/AssetbundleHelper.h"

#include "bundles/AESCryption.h"
#include "bundles/AssetBundleConst.h"
#include "bundles/FileNameDefines.h"
#include "bundles/GameBundles.h"
#include "engine/Log.h"
#include "engine/assets/TextAsset.h"
#include "engine/data/Json.h"
#include "engine/stage/ObjectTemplate.h"
#include "engine/text/Format.h"
#include "engine/text/Utf.h"
#include "framework/EasySaveKeyConst.h"
#include "framework/EasySaveUtils.h"
#include "framework/ListUtils.h"
#include "network/settings/UserBuildSettingConst.h"
#include "texts/ErrorMessages.h"

#include <cmath>
#include <fstream>

namespace Gui {

using Engine::Log;
using Engine::LowerCase;

COMPONENT_TYPE(AssetbundleHelper, Core::BaseBehaviour, OPTIONAL_FIELD("cleanCache", m_isCleanCache));

namespace {

const std::string CRYPTO_SIGN = "____csab____"; // begins the name of an asset that marks encrypted bundles
constexpr float RetryDelay = 0.3f;              // seconds

bool IsNothing(const std::string& name) {
    return name.empty() || name == "0";
}

void Call(const AssetbundleHelper::Callback& callback) {
    if (callback) callback();
}

void LogFailure(const std::string& step, const Engine::BundleRequest& request) {
    Log::Debug(step + request.Address() + "</color> \n " + request.Error());
}

} // namespace

void AssetbundleHelper::InitAssetManager(const std::string& baseUrl, uint32_t version) {
    if (m_isCleanCache) Engine::BundleCache::Clear();
    m_assetbaseURL = baseUrl;
    m_unitVersion = version;
    m_assetDataMap = {};
    Core::IAssetBundles::SetCurrent(Engine::MakePtr<GameBundles>());
}

Engine::HttpRequest AssetbundleHelper::RequestFor(const std::string& path, float timeout) const {
    const int32_t version = Core::Network::UserBuildSettingConst::Instance().AppVersion();
    return {.Url = m_assetbaseURL + "/" + path,
            .Headers = {{"X-VEL-MORA-APP-VERSION", std::to_string(version)},
                        {"X-VEL-MORA-APP-PLATFORM", "ANDROID"}},
            .Timeout = timeout};
}

Engine::HttpRequest AssetbundleHelper::RequestForBundle(const std::string& name) const {
    // No limit on the total time: a slow download may go on for as long as data keeps arriving.
    Engine::HttpRequest request = RequestFor("Android/" + LowerCase(name), /*timeout=*/0);
    request.MaxSilence = 30;
    return request;
}

// The list

void AssetbundleHelper::DownloadAssetList(ListCallback callback, int32_t attempts) {
    StartRoutine(DownloadAssetListStart(std::move(callback), attempts));
}

Engine::Routine AssetbundleHelper::DownloadAssetListStart(ListCallback callback, int32_t attempts) {
    while (true) {
        const Engine::HttpRequest request =
            RequestFor(FileNameDefines::FileName_AssetBundleList, /*timeout=*/10);
        Log::Debug("load asset list : " + request.Url);
        const auto exchange = Engine::HttpClient::Send(request);
        while (!exchange->IsDone()) co_await Engine::NextFrame();
        std::string error = exchange->Error();
        if (error.empty()) {
            try {
                ReadAssetListCSV(exchange->Text());
                ForgetOutdated(exchange->Text());
            } catch (const Engine::FormatError& unreadable) {
                error = unreadable.what();
            }
        }
        if (error.empty()) {
            callback(true, "");
            co_return;
        }
        if (--attempts <= 0) {
            Log::Error("Download assetdunble csv file Failed.");
            callback(false, error);
            co_return;
        }
        co_await Engine::RealSeconds(RetryDelay);
    }
}

void AssetbundleHelper::LoadCsvFromStreaming(const ListCallback& callback) {
    std::ifstream file(Engine::Resources::Folder() / "AssetData" / FileNameDefines::FileName_AssetBundleList);
    if (!file) return callback(false, "the built-in bundle list is missing");
    try {
        ReadAssetListCSV(std::string(std::istreambuf_iterator<char>(file), {}));
    } catch (const Engine::FormatError& unreadable) {
        return callback(false, unreadable.what());
    }
    callback(true, "");
}

void AssetbundleHelper::ReadAssetListCSV(std::string_view text, const ListCallback& callback) {
    for (AssetDataModel& entry : ReadAssetBundleList(text)) m_assetDataMap.Set(std::move(entry));
    if (callback) callback(true, "");
}

// Bundles fetched on demand have no download record, so outdated ones would stay in the cache for ever.
// Comparing the new list with the previous one shows which have changed and can be dropped.
void AssetbundleHelper::ForgetOutdated(std::string_view list) {
    constexpr auto Key = Core::EasySaveKeyConst::ES_AssetbundleLastList;
    const std::string last = Core::EasySaveUtils::LoadData(Key).value_or("");
    if (last == list) return;
    AssetCatalogue before;
    try {
        for (AssetDataModel& entry : ReadAssetBundleList(last)) before.Set(std::move(entry));
    } catch (const Engine::FormatError&) {
        // The old list is unreadable: everything counts as changed.
    }
    for (const AssetDataModel& entry : GetDownloadAssetList(AssetLoadCategory::Normal)) {
        const AssetDataModel* const known = before.Find(entry.assetName);
        const bool isUnchanged = known && known->assetVersion >= entry.assetVersion;
        if (isUnchanged) continue;
        if (IsCached(entry.assetName))
            Forget(entry.assetName);
        else
            UnloadAsset(LowerCase(entry.assetName)); // may be open although its file is gone
    }
    Core::EasySaveUtils::SaveData(std::string(list), Key);
}

AssetbundleHelper::Assets AssetbundleHelper::GetDownloadAssetList(AssetLoadCategory category) const {
    const bool isAnyCategory = category == AssetLoadCategory::None;
    Assets entries;
    for (const AssetDataModel& entry : m_assetDataMap.Entries())
        if (isAnyCategory || entry.assetLoadCategory == category) entries.push_back(entry);
    return entries;
}

void AssetbundleHelper::SaveAssetFiles(const std::vector<std::string>& names) {
    if (names.empty()) return;
    Assets finished;
    for (const std::string& name : names)
        if (const AssetDataModel* const entry = m_assetDataMap.Find(name)) finished.push_back(*entry);
    m_downloaded.Add(finished);
}

AssetbundleHelper::Assets AssetbundleHelper::CheckAssetVersion(const Assets& entries) const {
    Assets changed;
    for (const AssetDataModel& entry : entries)
        if (IsUpdateAsset(entry)) changed.push_back(entry);
    return changed;
}

bool AssetbundleHelper::IsUpdateAsset(const AssetDataModel& entry) const {
    const AssetDataModel* const here = m_downloaded.Find(entry.assetName);
    if (!here || here->assetVersion < entry.assetVersion) return true;
    return !IsCached(entry.assetName);
}

double AssetbundleHelper::GetDonwloadAssetTotalSize(const Assets& entries) {
    double bytes = 0;
    for (const AssetDataModel& entry : entries) bytes += GetAssetDownloadSize(entry);
    return bytes;
}

std::string AssetbundleHelper::CountSize(double bytes) {
    if (std::isnan(bytes)) return "";
    constexpr double Step = 1024;
    for (const char* unit : {"{0:F2} Byte", "{0:F2} KB", "{0:F2} MB"}) {
        if (bytes < Step) return Engine::Format(unit, bytes);
        bytes /= Step;
    }
    return Engine::Format("{0:F2} GB", bytes);
}

// The download

Engine::Routine AssetbundleHelper::DownLoadAssetBundles(Assets entries, EntryCallback success,
                                                        EntryCallback error, float delay) {
    if (delay > 0) co_await Engine::RealSeconds(delay);
    Core::ListUtils::Shuffle(entries);
    for (const AssetDataModel& entry : entries) StartRoutine(Download(entry, success, error));
}

Engine::Routine AssetbundleHelper::Download(AssetDataModel entry, EntryCallback success,
                                            EntryCallback error) {
    const std::string name = LowerCase(entry.assetName);
    Engine::HttpRequest request = RequestForBundle(name);
    request.MaxParallel = ParallelDownloadCount + 1; // this one, beside ParallelDownloadCount others
    // An older file in the cache has the same address and cache version, so it would count as the new one.
    if (Engine::BundleCache::Holds(request.Url, m_unitVersion)) Engine::BundleCache::Forget(name);

    const auto download = Engine::BundleCache::Fetch(request, m_unitVersion);
    while (!download->IsDone()) co_await Engine::NextFrame();
    if (!download->Error().empty()) {
        LogFailure("<color=red> url : ", *download);
        error(entry);
        co_return;
    }
    UnloadAsset(name); // may still be open in its old version
    success(entry);
}

// Opening

// Callers that need the same bundle share one request. If it stalls, the next caller starts a new one, which
// then serves all of them.
Engine::Ptr<Engine::BundleRequest> AssetbundleHelper::Fetch(const std::string& bundleName) {
    constexpr float StallSeconds = 3;
    std::weak_ptr<Engine::BundleRequest>& onItsWay = m_requests[bundleName];
    Engine::Ptr<Engine::BundleRequest> request = onItsWay.lock();
    if (!request || request->IsDone() || request->Silence() > StallSeconds) {
        request = Engine::BundleCache::Fetch(RequestForBundle(bundleName), m_unitVersion);
        onItsWay = request.Shared();
    }
    return request;
}

// Opens a fetched bundle, unless another caller already has. Returns false when it can't be opened, and
// removes it from the cache; otherwise it would never be downloaded again.
bool AssetbundleHelper::Open(const std::string& bundleName, Engine::BundleRequest& request) {
    if (bundleDic.contains(bundleName)) return true;
    const bool isOpened = Keep(bundleName, Deciphered(request.Open()));
    if (!isOpened) Engine::BundleCache::Forget(bundleName);
    return isOpened;
}

// Adds a bundle to the open ones. Returns false if there is none, because it couldn't be opened.
bool AssetbundleHelper::Keep(const std::string& bundleName, const Bundle& bundle) {
    if (bundle) bundleDic[bundleName] = bundle;
    return static_cast<bool>(bundle);
}

AssetbundleHelper::Bundle AssetbundleHelper::Deciphered(const Bundle& bundle) {
    const bool isEncrypted = bundle && bundle->Contains(CRYPTO_SIGN + bundle->Name());
    return isEncrypted ? DecryptingAssetBundle(bundle) : bundle;
}

// An encrypted bundle is stored as a text asset in a plain bundle of the same name. Returns null when the
// settings don't have its password.
AssetbundleHelper::Bundle AssetbundleHelper::DecryptingAssetBundle(const Bundle& wrapper) {
    const auto enciphered = wrapper->Load<Engine::TextAsset>(wrapper->Name());
    if (!enciphered) return wrapper; // only marked as encrypted
    const auto bytes = AESCryption::Decryption(enciphered->Text());
    if (!bytes) return nullptr;
    const auto start = reinterpret_cast<const std::byte*>(bytes->data());
    return Engine::Bundle::Open(wrapper->Name(),
                                Engine::SharedBytes(std::vector<std::byte>(start, start + bytes->size())));
}

void AssetbundleHelper::LoadAssetBundle(const std::string& bundleName, Callback success, Callback error) {
    if (!IsBundleName(bundleName)) return Call(error);
    StartRoutine(LoadSingle(LowerCase(bundleName), std::move(success), std::move(error), /*attempts=*/2));
}

Engine::Routine AssetbundleHelper::LoadSingle(std::string bundleName, Callback success, Callback error,
                                              int32_t attempts) {
    while (!bundleDic.contains(bundleName)) {
        const auto request = Fetch(bundleName);
        // Another caller may open the bundle in the meantime. Open then just returns true.
        while (!request->IsDone() && !bundleDic.contains(bundleName)) co_await Engine::NextFrame();
        if (request->Error().empty()) {
            const bool isOpen = Open(bundleName, *request);
            if (isOpen) break;
            LogFailure("LoadSingle failed: <color=red> url : ", *request);
        } else {
            LogFailure("Error Single Load : <color=red> url :", *request);
        }
        if (--attempts <= 0) {
            if (error) Log::Error("AssetSingleLoad Failed : " + bundleName);
            Call(error);
            co_return;
        }
        co_await Engine::RealSeconds(RetryDelay);
    }
    Call(success);
}

// The state of one LoadAssetbundles call, which reports all its bundles together. Several calls can overlap.
struct AssetbundleHelper::SummaryLoad {
    Callback Success, Error;
    int32_t RetryPasses = 5;
    size_t Missing = 0; // bundles of this pass that are still loading
    std::vector<std::string> Failed = {};
};

void AssetbundleHelper::LoadAssetbundles(std::vector<std::string> bundleNames, Callback success,
                                         Callback error, float interval) {
    if (bundleNames.empty()) return Call(success);
    const auto load = std::make_shared<SummaryLoad>(SummaryLoad{std::move(success), std::move(error)});
    StartRoutine(SummaryLoadAssetBundlesStart(load, std::move(bundleNames), interval));
}

Engine::Routine AssetbundleHelper::SummaryLoadAssetBundlesStart(std::shared_ptr<SummaryLoad> load,
                                                                std::vector<std::string> bundleNames,
                                                                float interval) {
    constexpr size_t DownloadCountInterval = 6;
    load->Missing = bundleNames.size();
    load->Failed.clear();
    size_t downloads = 0; // bundles already on the device need no pause
    for (const std::string& name : bundleNames) {
        const bool isOnDevice = bundleDic.contains(LowerCase(name)) || IsCached(name);
        StartRoutine(LoadOneOf(load, LowerCase(name)));
        if (isOnDevice || interval <= 0) continue;
        if (downloads > 0 && downloads % DownloadCountInterval == 0) co_await Engine::RealSeconds(interval);
        ++downloads;
    }
}

Engine::Routine AssetbundleHelper::LoadOneOf(std::shared_ptr<SummaryLoad> load, std::string bundleName) {
    bool isOpen = bundleDic.contains(bundleName);
    if (!isOpen && IsBundleName(bundleName)) {
        const auto request = Fetch(bundleName);
        // Another caller may open the bundle in the meantime. Open then just returns true.
        while (!request->IsDone() && !bundleDic.contains(bundleName)) co_await Engine::NextFrame();
        if (request->Error().empty())
            isOpen = Open(bundleName, *request);
        else
            LogFailure("SummaryLoad : <color=red> url : ", *request);
    }
    Report(load, bundleName, isOpen);
}

void AssetbundleHelper::Report(const std::shared_ptr<SummaryLoad>& load, const std::string& bundleName,
                               bool isSuccess) {
    if (!isSuccess) Core::ListUtils::AddToNotDuplicate(load->Failed, bundleName);
    if (--load->Missing > 0) return;
    if (load->Failed.empty()) return Call(load->Success);
    if (load->RetryPasses-- > 0) {
        StartRoutine(SummaryLoadAssetBundlesStart(load, load->Failed, /*interval=*/0.5f));
        return;
    }
    if (load->Error) Log::Error("Summary Download Failed : " + std::to_string(load->Failed.size()));
    Call(load->Error);
}

// Bundles that come with the program

AssetbundleHelper::Bundle AssetbundleHelper::OpenFile(const std::string& bundleName,
                                                      const std::string& subFolder) {
    if (!IsBundleName(bundleName)) return nullptr;
    return Engine::Bundle::Open(AssetBundleConst::GetTutorialAssetPath(bundleName, subFolder));
}

// Reports a success in the next frame, and a failure at once.
Engine::Routine AssetbundleHelper::ReportResult(bool isOpen, Callback success, Callback error) {
    if (isOpen) co_await Engine::NextFrame();
    Call(isOpen ? success : error);
}

void AssetbundleHelper::LoadAssetBundleFromStreaming(const std::string& bundleName, Callback success,
                                                     Callback error) {
    StartRoutine(
        StartLoadAssetBundleFromStreaming(LowerCase(bundleName), std::move(success), std::move(error)));
}

// The name may be a reference, as this function itself doesn't wait: only ReportResult does.
Engine::Routine AssetbundleHelper::StartLoadAssetBundleFromStreaming(const std::string& bundleName,
                                                                     Callback success, Callback error) {
    const bool isOpen = bundleDic.contains(bundleName) || Keep(bundleName, OpenFile(bundleName, "Tutorial/"));
    return ReportResult(isOpen, std::move(success), std::move(error));
}

Engine::Routine AssetbundleHelper::LoadAssetFromStreaming(const std::string& bundleName, Callback success,
                                                          Callback error) {
    const bool isOpen = bundleDic.contains(bundleName) ||
                        Keep(bundleName, Deciphered(OpenFile(bundleName, "AssetData/Android/")));
    return ReportResult(isOpen, std::move(success), std::move(error));
}

// Assets

std::vector<std::string> AssetbundleHelper::GetDependencies(Engine::Bundle& bundle) {
    std::vector<std::string> names;
    if (!bundle.Contains("dependencies")) return names;
    if (const auto list = bundle.Load<Engine::TextAsset>("dependencies"))
        for (const Engine::Json& name : Engine::Json::Parse(list->Text()).Elements())
            names.emplace_back(name.Text());
    return names;
}

AssetbundleHelper::Bundle AssetbundleHelper::Opened(const std::string& bundleName,
                                                    const std::string& assetName,
                                                    const Engine::AssetKind& kind,
                                                    const AssetCallback& callback, const Callback& failure,
                                                    Get get) {
    if (!IsBundleName(bundleName) || IsNothing(assetName)) {
        Call(failure);
        return nullptr;
    }
    const auto open = bundleDic.find(LowerCase(bundleName));
    if (open != bundleDic.end()) return open->second;
    // All kinds are constants, so `kind` can be captured by reference.
    const auto getAgain = [=, this, &kind] { (this->*get)(bundleName, assetName, kind, callback, failure); };
    LoadAssetBundle(bundleName, getAgain, failure);
    return nullptr;
}

void AssetbundleHelper::GetAsset(const std::string& bundleName, const std::string& assetName,
                                 const Engine::AssetKind& kind, AssetCallback callback, Callback failure) {
    const Bundle bundle =
        Opened(bundleName, assetName, kind, callback, failure, &AssetbundleHelper::GetAsset);
    if (!bundle) return; // Opened opens it and calls this function again, or else failure
    const auto read = [bundle, assetName, &kind, callback] { callback(bundle->Load(assetName, kind)); };
    LoadAssetbundles(GetDependencies(*bundle), read, std::move(failure), /*interval=*/0.5f);
}

void AssetbundleHelper::GetLargeAsset(const std::string& bundleName, const std::string& assetName,
                                      const Engine::AssetKind& kind, AssetCallback callback,
                                      Callback failure) {
    const Bundle bundle =
        Opened(bundleName, assetName, kind, callback, failure, &AssetbundleHelper::GetLargeAsset);
    if (!bundle) return; // Opened opens it and calls this function again, or else failure
    const auto read = [=, this, &kind] { GetAssetAsync(bundleName, assetName, kind, callback, failure); };
    LoadAssetbundles(GetDependencies(*bundle), read, failure, /*interval=*/0.5f);
}

void AssetbundleHelper::GetAssetAsync(const std::string& bundleName, const std::string& assetName,
                                      const Engine::AssetKind& kind, AssetCallback callback,
                                      Callback failure) {
    const Bundle bundle =
        Opened(bundleName, assetName, kind, callback, failure, &AssetbundleHelper::GetAssetAsync);
    if (!bundle) return; // Opened opens it and calls this function again, or else failure
    bundle->LoadInBackground(assetName, kind, this, std::move(callback));
}

void AssetbundleHelper::GetAssetFromLocal(const std::string& bundleName, const std::string& assetName,
                                          const Engine::AssetKind& kind, AssetCallback callback,
                                          Callback failure) {
    if (ContainsLocalFiles(assetName) || ContainsLocalFiles(bundleName))
        return GetAsset(bundleName, assetName, kind, std::move(callback), std::move(failure));
    Call(failure);
    Log::Debug(assetName + " is not downloaded.");
}

Engine::SceneObject& AssetbundleHelper::LaodInstantiateAssetFromResources(std::string_view path) {
    return Engine::Resources::Load<Engine::ObjectTemplate>(path)->Make(/*parent=*/{});
}

void AssetbundleHelper::Forget(const std::string& bundleName) {
    UnloadAsset(LowerCase(bundleName));
    Engine::BundleCache::Forget(LowerCase(bundleName));
}

const char* AssetbundleHelper::DescribeFailure() {
    return Engine::BundleCache::HasRoom() ? MessageConstants::ErrMsg_AssetDownloadFailed
                                          : MessageConstants::ErrMsg_StorageFull;
}

// Unloading

void AssetbundleHelper::UnloadAsset(const std::string& bundleName) {
    const auto open = bundleDic.find(bundleName);
    if (open == bundleDic.end()) return;
    open->second->Close();
    bundleDic.erase(open);
}

void AssetbundleHelper::UnloadAssetWithDependencies(const std::string& bundleName) {
    const auto open = bundleDic.find(bundleName);
    if (open == bundleDic.end()) return;
    for (const std::string& name : GetDependencies(*open->second)) UnloadAsset(name);
    UnloadAsset(bundleName);
}

void AssetbundleHelper::UnloadAssetWithIgnoreAsset() {
    const auto isResident = [](const std::string& name) {
        return std::ranges::find(AssetBundleConst::Resident, name) != std::end(AssetBundleConst::Resident);
    };
    std::vector<std::string> leaving; // collected first, because UnloadAsset changes bundleDic
    for (const auto& entry : bundleDic)
        if (!isResident(entry.first)) leaving.push_back(entry.first);
    for (const std::string& name : leaving) UnloadAsset(name);
}

void AssetbundleHelper::UnloadAllAsset(bool releaseTaken) {
    for (const auto& entry : std::exchange(bundleDic, {})) entry.second->Close(releaseTaken);
    UnloadUnusedAssets();
}

void AssetbundleHelper::UnloadUnusedAssets() {
    for (const auto& entry : bundleDic) entry.second->FreeUnused();
    if (const Bundle& builtIn = Engine::Resources::All()) builtIn->FreeUnused();
}

void AssetbundleHelper::OutputAssetbundleNames() const {
    std::string text = ">>>> Loaded bundleDic AssetbundleNames\n";
    for (const auto& [name, bundle] : bundleDic)
        for (const std::string& asset : bundle->AssetNames()) text += '[' + name + "] " + asset + '\n';
    Log::Debug(text);
}

} // namespace Gui
