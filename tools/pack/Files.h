#pragma once

#include <cstddef>
#include <filesystem>
#include <span>
#include <string>
#include <string_view>

namespace Tools {

std::string ReadFile(const std::filesystem::path& file);

// Others see the old file or the new one, never half of it. An equal file is left alone.
void WriteFile(const std::filesystem::path& file, std::string_view text);
void WriteFile(const std::filesystem::path& file, std::span<const std::byte> bytes);

} // namespace Tools
