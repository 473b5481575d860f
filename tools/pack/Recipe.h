#pragma once

#include "engine/assets/Pack.h"

#include <functional>
#include <string>
#include <vector>

namespace Tools {

// An asset on its way into a bundle.
struct MadeAsset {
    std::string Name;
    std::string Kind;
    Engine::StoredBytes Content;
    std::string Pack; // the file that it goes into
};

// Makes assets from one source. The same key always means the same result.
struct Recipe {
    std::string Key;
    std::function<std::vector<MadeAsset>()> Make; // may throw: "file:line: reason"
};

} // namespace Tools
