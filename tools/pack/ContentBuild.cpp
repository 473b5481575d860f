#include "tools/pack/ContentBuild.h"

#include "SettingsCipher.h"
#include "engine/data/Digest.h"
#include "tools/figures/FigureBuilder.h"
#include "tools/pack/Files.h"
#include "tools/pack/SourceFolder.h"
#include "tools/pack/YamlText.h"
#include "tools/pictures/Lettering.h"
#include "tools/settings/EnvironmentAsset.h"
#include "tools/sounds/CharacterVoices.h"

#include <chrono>
#include <sstream>

namespace Tools {
namespace {

const std::string BuiltIn = "builtin";

// The name of a bundle becomes part of a URL and of a file's path.
bool IsBundleName(const std::string& name) {
    return !name.empty() &&
           name.find_first_not_of("abcdefghijklmnopqrstuvwxyz0123456789_-") == std::string::npos;
}

// Higher than the version of any earlier bundle, even from a build tree that was deleted.
int64_t NewVersion() {
    using namespace std::chrono;
    return duration_cast<seconds>(system_clock::now() - sys_days(2024y / January / 1)).count();
}

} // namespace

ContentBuild::ContentBuild(Places places)
    : m_places(std::move(places)), m_rules(m_places.Source / "bundles.yaml"),
      m_scenes(m_places.Source / "parts"), m_recipeRunner(m_places.Store) {}

std::vector<std::string> ContentBuild::Run() {
    // The record of the previous build: a line for each pack, with its digest and version.
    const std::filesystem::path record = m_places.Target / "packs.txt";
    if (std::filesystem::exists(record)) {
        std::istringstream earlierLines(ReadFile(record));
        std::string name;
        for (Written written; earlierLines >> name >> written.Digest >> written.Version;)
            m_before[name] = written;
    }

    Gather();
    WritePacks();
    RemoveOthers();
    WriteList();

    std::string lines;
    for (const auto& [name, written] : m_written)
        lines += name + ' ' + written.Digest + ' ' + std::to_string(written.Version) + '\n';
    WriteFile(record, lines);

    m_failures.insert(m_failures.end(), m_recipeRunner.Failures().begin(), m_recipeRunner.Failures().end());
    return std::move(m_failures);
}

void ContentBuild::Gather() {
    AddFolder(m_places.Source / "builtin", BuiltIn);
    AddFolder(m_places.Source / "scenes", BuiltIn, "scenes/");
    AddFigures();
    AddVoices();
    AddLettering();
    if (std::filesystem::exists(m_places.Source / "bundles"))
        for (const auto& entry : std::filesystem::directory_iterator(m_places.Source / "bundles")) {
            const std::string name = entry.path().filename().string();
            if (!entry.is_directory()) continue;
            if (IsBundleName(name))
                AddFolder(entry.path(), name);
            else
                m_failures.push_back(entry.path().string() +
                                     ": bundle names may only contain lower-case letters, digits, - and _");
        }
}

void ContentBuild::AddFigures() {
    if (!std::filesystem::exists(m_places.Source / "figures")) return;
    Add([&] { return FigureBuilder(m_places.Source / "figures").Recipes(); });
}

void ContentBuild::AddVoices() {
    const std::filesystem::path file = m_places.Source / "sounds" / "characters.yaml";
    if (std::filesystem::exists(file)) Add([&] { return CharacterVoices(file); });
}

void ContentBuild::AddLettering() {
    const std::filesystem::path folder = m_places.Source / "master";
    if (std::filesystem::exists(folder)) Add([&] { return Lettering(folder); });
}

void ContentBuild::Add(const std::function<std::vector<Recipe>()>& read) {
    try {
        const std::vector<Recipe> recipes = read();
        m_recipes.insert(m_recipes.end(), recipes.begin(), recipes.end());
    } catch (const std::exception& error) {
        m_failures.emplace_back(error.what());
    }
}

void ContentBuild::AddFolder(const std::filesystem::path& folder, const std::string& pack,
                             const std::string& start) {
    if (!std::filesystem::exists(folder)) return;
    const SourceFolder sources(folder, pack, m_scenes, start);
    m_recipes.insert(m_recipes.end(), sources.Recipes().begin(), sources.Recipes().end());
    m_failures.insert(m_failures.end(), sources.Failures().begin(), sources.Failures().end());
}

MadeAsset ContentBuild::MakeEnvironment() const {
    const std::string asset = MakeEnvironmentAsset(ToJson(ReadYaml(m_places.Settings)), SettingsCipher::Key,
                                                   SettingsCipher::Vector);
    return {"environment", "text", Engine::StoredBytes::Make(std::as_bytes(std::span(asset))), BuiltIn};
}

void ContentBuild::WritePacks() {
    std::map<std::string, std::vector<MadeAsset>> packs;
    for (std::vector<MadeAsset>& made : m_recipeRunner.Make(m_recipes))
        for (MadeAsset& asset : made) packs[asset.Pack].push_back(std::move(asset));
    if (std::filesystem::exists(m_places.Settings)) packs[BuiltIn].push_back(MakeEnvironment());
    for (auto& [name, assets] : packs) WritePack(name, assets);
}

void ContentBuild::WritePack(const std::string& name, std::vector<MadeAsset>& assets) {
    std::ranges::sort(assets, {}, [](const MadeAsset& asset) { return std::tie(asset.Name, asset.Kind); });
    Engine::PackWriter writer(name);
    for (MadeAsset& asset : assets) writer.Add(asset.Name, asset.Kind, std::move(asset.Content));
    const std::vector<std::byte> bytes = writer.Write();
    Written& written = m_written[name];
    written.Digest = Engine::DigestOf({reinterpret_cast<const char*>(bytes.data()), bytes.size()});
    const Written& before = m_before[name]; // without a digest if it is new
    const bool isSame = before.Digest == written.Digest;
    written.Version = isSame ? before.Version : std::max(NewVersion(), before.Version + 1);
    // Even if the record says that nothing has changed, an interrupted build may have left another file.
    WriteFile(FileOf(name), bytes);
}

std::filesystem::path ContentBuild::FileOf(const std::string& pack) const {
    if (pack == BuiltIn) return m_places.Target / "builtin.pack";
    return m_places.Target / (m_rules.ComesWithProgram(pack) ? "Tutorial" : "assetbundles/Android") / pack;
}

void ContentBuild::RemoveOthers() const {
    for (const auto& [name, written] : m_before)
        if (!m_written.contains(name)) std::filesystem::remove(FileOf(name));
}

// One line per bundle: name, version, category, and its size for each of four platforms.
void ContentBuild::WriteList() const {
    std::string lines;
    for (const auto& [name, written] : m_written) {
        if (name == BuiltIn || m_rules.ComesWithProgram(name)) continue;
        const std::string size = ',' + std::to_string(std::filesystem::file_size(FileOf(name)));
        const std::string sizes = size + size + size + size; // the same file serves all platforms
        lines += name + ',' + std::to_string(written.Version) + ',' + m_rules.CategoryOf(name) + sizes + '\n';
    }
    WriteFile(m_places.Target / "assetbundles" / "AssetBundleList.csv", lines);
}

} // namespace Tools
