#include "engine/assets/BundleCache.h"

#include "engine/Log.h"
#include "engine/ProgramWide.h"
#include "engine/data/Digest.h"
#include "engine/storage/DataFolder.h"

#include <fstream>

namespace Engine {
namespace {

// The cache when there is no data folder.
ProgramWide<std::map<std::string, SharedBytes>> s_kept;
ProgramWide<bool> s_isFull;

std::filesystem::path Folder() {
    return DataFolder::Path().empty() ? std::filesystem::path() : DataFolder::Path() / "bundles";
}

// The last part of the address.
std::string_view NameOf(std::string_view address) {
    return address.substr(address.rfind('/') + 1);
}

// The file names of all versions of a bundle begin with this.
std::string StartOf(std::string_view name) {
    return DigestOf(name).substr(0, 16) + '-';
}

// Opens a cached file and verifies the checksum at its end.
SharedBytes OpenKept(const std::filesystem::path& path) {
    constexpr size_t ChecksumSize = sizeof(uint32_t);
    const SharedBytes file = MapFile(path);
    const size_t contentSize = file.View.size() - std::min(file.View.size(), ChecksumSize);
    ByteReader end(file.View.subspan(contentSize));
    const bool isWhole = end.Left() == ChecksumSize &&
                         end.Number<uint32_t>() == ChecksumOf(file.Text().substr(0, contentSize));
    if (!isWhole) throw BrokenBytes("its checksum is wrong");
    return {file.View.first(contentSize), file.Owner};
}

} // namespace

std::string BundleCache::KeyOf(const std::string& address, uint32_t version) {
    return StartOf(NameOf(address)) + DigestOf(address + '\n' + std::to_string(version)).substr(0, 32);
}

bool BundleCache::Holds(const std::string& address, uint32_t version) {
    const std::string key = KeyOf(address, version);
    std::error_code error;
    return Folder().empty() ? s_kept.Get().contains(key) : std::filesystem::exists(Folder() / key, error);
}

void BundleCache::Forget(const std::string& name) {
    const std::string start = StartOf(name);
    std::erase_if(s_kept.Get(), [&](const auto& kept) { return kept.first.starts_with(start); });
    if (Folder().empty()) return;
    std::error_code error;
    for (const auto& entry : std::filesystem::directory_iterator(Folder(), error))
        if (entry.path().filename().string().starts_with(start)) std::filesystem::remove(entry.path(), error);
}

void BundleCache::Clear() {
    s_kept.Get().clear();
    std::error_code error;
    if (!Folder().empty()) std::filesystem::remove_all(Folder(), error);
}

bool BundleCache::Keep(const std::string& address, uint32_t version, std::string_view bytes) {
    const std::string key = KeyOf(address, version);
    if (Folder().empty()) { // kept in memory
        const std::span<const std::byte> view = std::as_bytes(std::span(bytes));
        s_kept.Get()[key] = SharedBytes(std::vector<std::byte>(view.begin(), view.end()));
        return true;
    }

    // Not synced to the disk: a file cut short by a power failure fails its checksum and is downloaded again.
    std::error_code error;
    std::filesystem::create_directories(Folder(), error);
    const std::filesystem::path file = Folder() / key, part = Folder() / (key + ".part");
    std::ofstream stream(part, std::ios::binary);
    const uint32_t checksum = ChecksumOf(bytes);
    stream.write(bytes.data(), static_cast<std::streamsize>(bytes.size()));
    stream.write(reinterpret_cast<const char*>(&checksum), sizeof checksum);
    stream.close();
    if (stream) std::filesystem::rename(part, file, error);
    s_isFull.Get() = !stream || error;
    if (s_isFull.Get()) std::filesystem::remove(part, error);
    return !s_isFull.Get();
}

bool BundleCache::HasRoom() {
    return !s_isFull.Get();
}

Ptr<Bundle> BundleCache::Open(const std::string& address, uint32_t version) {
    const std::string key = KeyOf(address, version);
    Ptr<Bundle> bundle;
    try {
        bundle = Bundle::Open(address, Folder().empty() ? s_kept.Get()[key] : OpenKept(Folder() / key));
    } catch (const BrokenBytes& broken) {
        Log::Warning("the cached copy of " + address + " can't be used: " + broken.what());
    }
    if (!bundle) Forget(std::string(NameOf(address))); // the next request downloads it again
    return bundle;
}

Ptr<BundleRequest> BundleCache::Fetch(HttpRequest request, uint32_t version, uint32_t checksum) {
    const Ptr<BundleRequest> bundleRequest = MakePtr<BundleRequest>();
    bundleRequest->m_address = request.Url;
    bundleRequest->m_version = version;
    bundleRequest->m_checksum = checksum;
    bundleRequest->m_isDone = Holds(request.Url, version);
    if (!bundleRequest->m_isDone) bundleRequest->m_exchange = HttpClient::Send(std::move(request));
    return bundleRequest;
}

bool BundleRequest::IsDone() {
    // The first call after the download also stores the bundle.
    if (!m_isDone && m_exchange->IsDone()) {
        m_isDone = true;
        m_error = m_exchange->Error();
        if (m_error.empty()) Store();
    }
    return m_isDone;
}

void BundleRequest::Store() {
    const std::string_view bytes = m_exchange->Text();
    if (m_checksum != 0 && m_checksum != ChecksumOf(bytes)) {
        m_error = "the bundle's checksum is wrong";
        return;
    }
    try {
        Pack::Open(SharedBytes(m_exchange->Body(), /*owner=*/nullptr)); // only checks that it can be opened
    } catch (const BrokenBytes& broken) {
        Log::Error("the file from " + m_address + " isn't a bundle: " + broken.what());
        m_error = "the file isn't a bundle";
        return;
    }
    if (!BundleCache::Keep(m_address, m_version, bytes)) m_error = "the bundle can't be saved";
}

Ptr<Bundle> BundleRequest::Open() {
    return IsDone() && m_error.empty() ? BundleCache::Open(m_address, m_version) : nullptr;
}

} // namespace Engine
