#pragma once

#include "server/http/HttpServer.h"

#include <filesystem>
#include <map>
#include <mutex>
#include <string>
#include <string_view>
#include <vector>

namespace Server {

// Serves static files to the game: "AppVersion.json", "Maintenance.json", "AssetBundleList.csv",
// "Android/item" ...
class StaticFiles {
public:
    // A file is taken from the first folder that has it.
    explicit StaticFiles(std::vector<std::filesystem::path> folders);

    // Publish replaces a file or adds a new one, Withdraw hides it, and Restore undoes both.
    void Publish(const std::string& name, std::string content);
    void Withdraw(const std::string& name);
    void Restore(const std::string& name);

    HttpReply Fetch(std::string_view name) const;

private:
    std::vector<std::filesystem::path> m_folders;
    mutable std::mutex m_mutex;
    std::map<std::string, std::optional<std::string>, std::less<>> m_published;
};

} // namespace Server
