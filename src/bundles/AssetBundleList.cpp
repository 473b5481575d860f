#include "bundles/AssetBundleList.h"

#include "engine/data/JsonRecord.h"
#include "engine/text/Format.h"
#include "engine/text/Utf.h"
#include "framework/EasySaveKeyConst.h"
#include "framework/EasySaveUtils.h"

#include <array>
#include <charconv>

namespace Gui {
namespace {

template <class Number> Number ReadNumber(std::string_view text) {
    Number number{};
    text = Engine::Trim(text);
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc() || end != text.data() + text.size())
        throw Engine::FormatError("the bundle list has \"" + std::string(text) + "\" in place of a number");
    return number;
}

AssetLoadCategory ReadCategory(std::string_view text) {
    const std::string name = Engine::LowerCase(Engine::Trim(text));
    if (name == "preload") return AssetLoadCategory::Preload;
    if (name == "tutorial") return AssetLoadCategory::Tutorial;
    if (name == "normal") return AssetLoadCategory::Normal;
    if (name == "none") return AssetLoadCategory::None;
    throw Engine::FormatError("the bundle list has an unknown category: " + name);
}

// Removes the text up to and including the next `end`, and returns it without `end`.
std::string_view TakeUpTo(char end, std::string_view& text) {
    const size_t length = std::min(text.find(end), text.size());
    const std::string_view taken = text.substr(0, length);
    text.remove_prefix(std::min(length + 1, text.size()));
    return taken;
}

AssetDataModel ReadLine(std::string_view line) {
    std::array<std::string_view, 7> fields;
    for (std::string_view& field : fields) field = TakeUpTo(',', line);
    if (!IsBundleName(fields[0])) throw Engine::FormatError("the bundle list has an invalid bundle name");
    return {.assetName = std::string(fields[0]),
            .assetVersion = ReadNumber<int32_t>(fields[1]),
            .assetLoadCategory = ReadCategory(fields[2]),
            .iosFileSize = ReadNumber<double>(fields[3]),
            .androidFileSize = ReadNumber<double>(fields[4]),
            .osxFileSize = ReadNumber<double>(fields[5]),
            .winFileSize = ReadNumber<double>(fields[6])};
}

} // namespace

bool IsBundleName(std::string_view name) {
    constexpr unsigned char Delete = 127;
    const auto isForbidden = [](unsigned char c) { return c < ' ' || c == Delete || c == '/' || c == '\\'; };
    const bool isNothing = name.empty() || name == "0"; // both stand for "no bundle"
    const bool leadsUpwards = name.find("..") != std::string_view::npos;
    return !isNothing && !leadsUpwards && std::ranges::none_of(name, isForbidden);
}

std::vector<AssetDataModel> ReadAssetBundleList(std::string_view text) {
    std::vector<AssetDataModel> list;
    while (!text.empty()) {
        const std::string_view line = TakeUpTo('\n', text);
        if (!Engine::Trim(line).empty()) list.push_back(ReadLine(line));
    }
    return list;
}

void AssetCatalogue::Set(AssetDataModel entry) {
    const auto [place, isNew] = m_places.emplace(entry.assetName, m_entries.size());
    if (isNew)
        m_entries.push_back(std::move(entry));
    else
        m_entries[place->second] = std::move(entry);
}

const AssetDataModel* AssetCatalogue::Find(const std::string& name) const {
    const auto place = m_places.find(name);
    return place == m_places.end() ? nullptr : &m_entries[place->second];
}

void DownloadedBundles::Load() {
    m_bundles.clear();
    const auto saved = Core::EasySaveUtils::LoadData(Core::EasySaveKeyConst::ES_AssetbundleDownloadedList);
    if (!saved || saved->empty()) return;
    AssetListSaveModel list;
    try {
        Engine::ReadJson(Engine::Json::Parse(*saved), AssetListSaveModel::Type, &list);
    } catch (const Engine::DataError&) {
        return; // with an unreadable record, bundles are just downloaded again
    }
    for (AssetDataModel& bundle : list.AssetDataModels) m_bundles[bundle.assetName] = std::move(bundle);
}

void DownloadedBundles::Add(const std::vector<AssetDataModel>& bundles) {
    for (const AssetDataModel& bundle : bundles) m_bundles[bundle.assetName] = bundle;
    AssetListSaveModel list;
    for (const auto& entry : m_bundles) list.AssetDataModels.push_back(entry.second);
    Core::EasySaveUtils::SaveData(Engine::ToJson(list).ToIndentedText(),
                                  Core::EasySaveKeyConst::ES_AssetbundleDownloadedList);
}

const AssetDataModel* DownloadedBundles::Find(const std::string& name) const {
    const auto found = m_bundles.find(name);
    return found == m_bundles.end() ? nullptr : &found->second;
}

} // namespace Gui
