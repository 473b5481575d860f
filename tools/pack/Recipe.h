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

// How to make assets out of one source. While the key stays the same, the result does.
struct Recipe {
    std::string Key;
    std::function<std::vector<MadeAsset>()> Make; // may throw: "file:line: reason"
};

} // namespace Tools
