#include "tools/pack/Files.h"

#include <fstream>
#include <sstream>
#include <stdexcept>
#include <thread>
#include <unistd.h>

namespace Tools {

std::string ReadFile(const std::filesystem::path& file) {
    std::ifstream stream(file, std::ios::binary);
    std::string text(std::filesystem::is_regular_file(file) ? std::filesystem::file_size(file) : 0, '\0');
    if (!stream.read(text.data(), static_cast<std::streamsize>(text.size())))
        throw std::runtime_error(file.string() + " can't be read");
    return text;
}

void WriteFile(const std::filesystem::path& file, std::string_view text) {
    if (std::filesystem::is_regular_file(file) && std::filesystem::file_size(file) == text.size() &&
        ReadFile(file) == text)
        return;

    // First writes a file whose name no other process or thread uses.
    std::filesystem::create_directories(file.parent_path());
    std::ostringstream partName;
    partName << file.string() << '.' << getpid() << '.' << std::this_thread::get_id() << ".part";
    const std::string part = partName.str();
    std::ofstream stream(part, std::ios::binary);
    stream.write(text.data(), static_cast<std::streamsize>(text.size()));
    stream.close();
    if (!stream) {
        std::filesystem::remove(part);
        throw std::runtime_error(file.string() + " can't be written");
    }
    std::filesystem::rename(part, file);
}

void WriteFile(const std::filesystem::path& file, std::span<const std::byte> bytes) {
    WriteFile(file, std::string_view(reinterpret_cast<const char*>(bytes.data()), bytes.size()));
}

} // namespace Tools
