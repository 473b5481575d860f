#pragma once

#include "engine/data/Field.h"

namespace Gui {

enum class AssetLoadCategory : int32_t {
    None = -1,
    Preload = 0,  // fetched before the game begins
    Tutorial = 1, // comes with the program
    Normal = 2,   // fetched when it is needed
};

// A bundle as the server's list names it, and as the device records it once it is here.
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
