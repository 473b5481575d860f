#include "server/StaticFiles.h"

#include <fstream>
#include <sstream>

namespace Server {

namespace {

// Keeps requests within the folders: no "..", no absolute paths, no hidden files.
bool IsPlainName(std::string_view name) {
    if (name.empty() || name.find('\0') != name.npos || name.find('\\') != name.npos) return false;
    for (size_t start = 0; start <= name.size();) {
        const size_t end = std::min(name.find('/', start), name.size());
        if (end == start || name[start] == '.') return false;
        start = end + 1;
    }
    return true;
}

std::string TypeOf(std::string_view name) {
    if (name.ends_with(".json")) return "application/json; charset=utf-8";
    if (name.ends_with(".html")) return "text/html; charset=utf-8";
    if (name.ends_with(".css")) return "text/css; charset=utf-8";
    if (name.ends_with(".csv")) return "text/csv; charset=utf-8";
    return "application/octet-stream";
}

} // namespace

StaticFiles::StaticFiles(std::vector<std::filesystem::path> folders) : m_folders(std::move(folders)) {
    std::erase(m_folders, ""); // an empty path would mean the working directory
}

void StaticFiles::Publish(const std::string& name, std::string content) {
    const std::lock_guard lock(m_mutex);
    m_published[name] = std::move(content);
}

void StaticFiles::Withdraw(const std::string& name) {
    const std::lock_guard lock(m_mutex);
    m_published[name] = std::nullopt;
}

void StaticFiles::Restore(const std::string& name) {
    const std::lock_guard lock(m_mutex);
    m_published.erase(name);
}

HttpReply StaticFiles::Fetch(std::string_view name) const {
    const HttpReply missing{.Status = 404, .ContentType = "text/plain", .Body = "no such file"};
    {
        const std::lock_guard lock(m_mutex);
        // A published file without content has been withdrawn.
        if (const auto published = m_published.find(name); published != m_published.end())
            return published->second ? HttpReply{.ContentType = TypeOf(name), .Body = *published->second}
                                     : missing;
    }
    if (!IsPlainName(name)) return missing;
    for (const std::filesystem::path& folder : m_folders) {
        const std::filesystem::path path = folder / name;
        std::error_code ignored; // a name that is too long for the disk is simply not found
        if (!std::filesystem::is_regular_file(path, ignored)) continue;
        std::ifstream file(path, std::ios::binary);
        std::ostringstream content;
        content << file.rdbuf();
        return {.ContentType = TypeOf(name), .Body = std::move(content).str()};
    }
    return missing;
}

} // namespace Server
