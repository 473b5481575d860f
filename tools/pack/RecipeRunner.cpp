#include "tools/pack/RecipeRunner.h"

#include "engine/data/Digest.h"
#include "tools/pack/Files.h"

#include <algorithm>
#include <cstdlib>
#include <mutex>
#include <thread>

namespace Tools {
namespace {

// Raise it when the format of any asset or of the cached files changes.
constexpr std::string_view Edition = "2";
constexpr auto LongestUnused = std::chrono::days(7);

// One for each processor, or fewer if the build says that memory is short.
int WorkersAtOnce() {
    const char* const limit = std::getenv("VELMORA_MAKERS");
    const int processors = static_cast<int>(std::thread::hardware_concurrency());
    return std::max(1, limit ? std::min(processors, std::atoi(limit)) : processors);
}

} // namespace

std::filesystem::path RecipeRunner::DefaultStore() {
    const char* cache = std::getenv("XDG_CACHE_HOME");
    const char* home = std::getenv("HOME");
    if (cache && *cache) return std::filesystem::path(cache) / "velmora";
    if (home && *home) return std::filesystem::path(home) / ".cache" / "velmora";
    return std::filesystem::temp_directory_path() / "velmora";
}

RecipeRunner::RecipeRunner(std::filesystem::path store) : m_store(std::move(store)) {
    std::filesystem::create_directories(m_store);
}

std::vector<std::vector<MadeAsset>> RecipeRunner::Make(const std::vector<Recipe>& recipes) {
    std::vector<std::vector<MadeAsset>> made(recipes.size());
    std::vector<std::string> failures(recipes.size());

    // Each worker takes the next recipe until there are none left.
    std::atomic<size_t> next = 0;
    const auto work = [&] {
        for (size_t index = next++; index < recipes.size(); index = next++) {
            try {
                made[index] = MakeOne(recipes[index]);
            } catch (const std::exception& error) {
                failures[index] = error.what();
            }
        }
    };
    std::vector<std::jthread> workers;
    for (int i = WorkersAtOnce(); i > 0; --i) workers.emplace_back(work);
    workers.clear(); // waits for all

    // An error in a file that many recipes use is reported once.
    for (const std::string& failure : failures)
        if (!failure.empty() && !std::ranges::count(m_failures, failure)) m_failures.push_back(failure);
    if (m_cacheMisses > 0) RemoveUnusedFiles(); // the cache has grown
    return made;
}

std::vector<MadeAsset> RecipeRunner::MakeOne(const Recipe& recipe) {
    const std::filesystem::path file = m_store / Engine::DigestOf(std::string(Edition) + '\n' + recipe.Key);
    std::vector<MadeAsset> assets;
    const bool isCached = Fetch(file, assets);
    if (isCached) return assets;
    assets = recipe.Make();
    ++m_cacheMisses;
    Keep(file, assets);
    return assets;
}

bool RecipeRunner::Fetch(const std::filesystem::path& file, std::vector<MadeAsset>& assets) const {
    std::error_code error;
    if (!std::filesystem::exists(file, error)) return false;
    try {
        const std::string bytes = ReadFile(file);
        Engine::ByteReader reader(std::as_bytes(std::span(bytes)));
        for (size_t left = reader.Count(/*leastBytesEach=*/1); left > 0; --left) {
            MadeAsset& asset = assets.emplace_back();
            asset.Name = reader.Text();
            asset.Kind = reader.Text();
            asset.Pack = reader.Text();
            asset.Content.IsCompressed = reader.Number<uint8_t>() != 0;
            asset.Content.Size = reader.Number<uint32_t>();
            const std::span<const std::byte> content = reader.Take(reader.Number<uint32_t>());
            asset.Content.Bytes.assign(content.begin(), content.end());
        }
        // Marks the file as used; see RemoveUnusedFiles.
        std::filesystem::last_write_time(file, std::filesystem::file_time_type::clock::now(), error);
        return true;
    } catch (const std::exception&) { // damaged, or just deleted by another process
        assets.clear();
        return false;
    }
}

void RecipeRunner::Keep(const std::filesystem::path& file, const std::vector<MadeAsset>& assets) const {
    Engine::ByteWriter writer;
    writer.Number<uint32_t>(static_cast<uint32_t>(assets.size()));
    for (const MadeAsset& asset : assets) {
        writer.Text(asset.Name);
        writer.Text(asset.Kind);
        writer.Text(asset.Pack);
        writer.Number<uint8_t>(asset.Content.IsCompressed);
        writer.Number<uint32_t>(asset.Content.Size);
        writer.Number<uint32_t>(static_cast<uint32_t>(asset.Content.Bytes.size()));
        writer.Bytes(asset.Content.Bytes);
    }
    WriteFile(file, writer.Written());
}

void RecipeRunner::RemoveUnusedFiles() const {
    std::error_code error;
    const auto oldest = std::filesystem::file_time_type::clock::now() - LongestUnused;
    std::vector<std::filesystem::path> old;
    for (const auto& entry : std::filesystem::directory_iterator(m_store, error))
        if (entry.last_write_time(error) < oldest) old.push_back(entry.path());
    for (const std::filesystem::path& file : old) std::filesystem::remove(file, error);
}

} // namespace Tools
