#pragma once

#include <cstddef>
#include <filesystem>
#include <span>
#include <string>
#include <string_view>

namespace Tools {

std::string ReadFile(const std::filesystem::path& file);

// Other processes see either the old file or the new one, never half of it. A file that already has this
// content is left alone.
void WriteFile(const std::filesystem::path& file, std::string_view text);
void WriteFile(const std::filesystem::path& file, std::span<const std::byte> bytes);

} // namespace Tools
