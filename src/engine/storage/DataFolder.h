#pragma once

#include <filesystem>

namespace Engine {

// The folder for everything that the program saves. The main function sets it; without one, as in most tests,
// everything stays in memory.
class DataFolder {
public:
    static const std::filesystem::path& Path();
    // Creates the folder if it doesn't exist, accessible only to its owner.
    static void Set(std::filesystem::path path);

    // Never leaves a half-written file: writes beside it and renames. False, with a log line, when it fails.
    static bool WriteFile(const std::filesystem::path& path, std::string_view content);
};

} // namespace Engine
