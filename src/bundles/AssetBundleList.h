#pragma once

#include "bundles/AssetDataModel.h"

#include <map>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace Gui {

// Names come from servers and become parts of addresses and paths: one that would lead elsewhere is none. Nor
// are the empty one and "0", which stand for nothing.
bool IsBundleName(std::string_view name);

// "AssetBundleList.csv", in its order: name, version, category, and the size for each of four platforms.
// Raises Engine::FormatError for a line that is none.
std::vector<AssetDataModel> ReadAssetBundleList(std::string_view text);

// Bundles in the order in which they were listed, found by name.
class AssetCatalogue {
public:
    void Set(AssetDataModel entry); // in the place of one of its name, if there is one
    const AssetDataModel* Find(const std::string& name) const; // null when it is not listed
    const std::vector<AssetDataModel>& Entries() const { return m_entries; }

private:
    std::vector<AssetDataModel> m_entries;
    std::unordered_map<std::string, size_t> m_places;
};

// What has been downloaded to this device, remembered in the local save.
class DownloadedBundles {
public:
    void Load();
    void Add(const std::vector<AssetDataModel>& bundles); // and saves

    const AssetDataModel* Find(const std::string& name) const; // null when it is not here

private:
    std::map<std::string, AssetDataModel> m_bundles;
};

} // namespace Gui
