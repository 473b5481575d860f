#pragma once

#include "bundles/AssetDataModel.h"

#include <map>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace Gui {

// Returns whether this is a valid bundle name. Names come from servers and become part of URLs and paths, so
// any that could lead elsewhere are rejected. Empty names and "0" stand for "no bundle".
bool IsBundleName(std::string_view name);

// Reads "AssetBundleList.csv" and keeps its order. The columns are name, version, category, and the size for
// each of four platforms. Throws Engine::FormatError for an invalid line.
std::vector<AssetDataModel> ReadAssetBundleList(std::string_view text);

// A list of bundles in their original order, with lookup by name.
class AssetCatalogue {
public:
    void Set(AssetDataModel entry);                            // replaces an entry of the same name
    const AssetDataModel* Find(const std::string& name) const; // null when it is not listed
    const std::vector<AssetDataModel>& Entries() const { return m_entries; }

private:
    std::vector<AssetDataModel> m_entries;
    std::unordered_map<std::string, size_t> m_places;
};

// The bundles that the download screen has fetched, remembered in the local save. Those fetched on demand
// aren't listed.
class DownloadedBundles {
public:
    void Load();
    void Add(const std::vector<AssetDataModel>& bundles); // and saves

    const AssetDataModel* Find(const std::string& name) const; // null when it is not listed

private:
    std::map<std::string, AssetDataModel> m_bundles;
};

} // namespace Gui
