#pragma once

#include <cstdint>
#include <filesystem>
#include <string>
#include <vector>

namespace Play {

// Changes what new players start with: in a file of content/new-player/, Old is replaced by New.
struct NewPlayerChange {
    std::string File, Old, New;
};
NewPlayerChange Silver(int32_t amount); // replaces the usual amount

// Returns a folder with the content and these changes, for a test's own server.
std::filesystem::path ContentWith(const std::vector<NewPlayerChange>& changes);

} // namespace Play
