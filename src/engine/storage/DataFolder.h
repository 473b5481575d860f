#pragma once

#include <filesystem>

namespace Engine {

// Where the program keeps what outlives it. The main function names the folder; without one, as in most
// tests, everything stays in memory.
class DataFolder {
public:
    static const std::filesystem::path& Path();
    // Makes the folder if need be, and then only its owner may look inside.
    static void Set(std::filesystem::path path);

    // Never leaves a half-written file: writes beside it and renames. False, with a log line, when it fails.
    static bool WriteFile(const std::filesystem::path& path, std::string_view content);
};

} // namespace Engine
