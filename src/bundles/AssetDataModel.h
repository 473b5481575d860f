#pragma once

#include "engine/data/Field.h"

namespace Gui {

enum class AssetLoadCategory : int32_t {
    None = -1,
    Preload = 0,  // fetched before the game begins
    Tutorial = 1, // comes with the program
    Normal = 2,   // fetched when it is needed
};

// A bundle's entry in the server's list, or in the device's record of downloaded bundles.
struct AssetDataModel {
    std::string assetName;
    int32_t assetVersion{};
    AssetLoadCategory assetLoadCategory{};
    double iosFileSize{}; // bytes
    double androidFileSize{};
    double osxFileSize{};
    double winFileSize{};

    static const Engine::RecordType Type;
};

struct AssetListSaveModel {
    std::vector<AssetDataModel> AssetDataModels;

    static const Engine::RecordType Type;
};

} // namespace Gui
