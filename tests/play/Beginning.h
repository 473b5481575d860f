#pragma once

#include <cstdint>
#include <filesystem>
#include <string>
#include <vector>

namespace Play {

// Changes what new players start with: in a file of content/new-player/, Old is replaced by New.
struct Beginning {
    std::string File, Old, New;
};
Beginning Silver(int32_t amount); // replaces the usual amount

// Returns a folder with the content and these changes, for a test's own server.
std::filesystem::path ContentWith(const std::vector<Beginning>& beginnings);

} // namespace Play
