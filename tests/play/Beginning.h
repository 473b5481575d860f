#pragma once

#include <cstdint>
#include <filesystem>
#include <string>
#include <vector>

namespace Play {

// What a new player begins with instead: the first text of a file in content/new-player/ becomes the second.
struct Beginning {
    std::string File, Old, New;
};
Beginning Silver(int32_t amount); // whatever newcomers have otherwise

// The content as it is but for that, for a server of the test's own.
std::filesystem::path ContentWith(const std::vector<Beginning>& beginnings);

} // namespace Play
