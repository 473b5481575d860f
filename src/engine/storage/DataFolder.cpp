#include "engine/storage/DataFolder.h"

#include "engine/Log.h"

#include <cerrno>
#include <cstring>
#include <fcntl.h>
#include <string>
#include <sys/stat.h>
#include <unistd.h>

namespace Engine {
namespace {

std::filesystem::path s_path;

bool WriteAll(int file, std::string_view content) {
    while (!content.empty()) {
        const ssize_t written = write(file, content.data(), content.size());
        if (written < 0 && errno == EINTR) continue;
        if (written < 0) return false;
        content.remove_prefix(static_cast<size_t>(written));
    }
    return fdatasync(file) == 0;
}

} // namespace

const std::filesystem::path& DataFolder::Path() {
    return s_path;
}

void DataFolder::Set(std::filesystem::path path) {
    s_path = std::move(path);
    if (s_path.empty()) return;
    std::error_code error;
    if (s_path.has_parent_path()) std::filesystem::create_directories(s_path.parent_path(), error);
    mkdir(s_path.c_str(), 0700);
}

bool DataFolder::WriteFile(const std::filesystem::path& path, std::string_view content) {
    const std::string temporary = path.string() + ".new";
    unlink(temporary.c_str()); // left by a crash; O_EXCL would fail
    const int file = open(temporary.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, 0600);
    bool isWritten = file >= 0 && WriteAll(file, content);
    if (file >= 0) isWritten = close(file) == 0 && isWritten;
    if (isWritten && rename(temporary.c_str(), path.c_str()) == 0) return true;
    Log::Error("cannot write " + path.string() + ": " + std::strerror(errno));
    unlink(temporary.c_str());
    return false;
}

} // namespace Engine
