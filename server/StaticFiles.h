#pragma once

#include "server/http/HttpServer.h"

#include <filesystem>
#include <map>
#include <mutex>
#include <string>
#include <string_view>
#include <vector>

namespace Server {

// The files that the game fetches as they are: "AppVersion.json", "Maintenance.json",
// "AssetBundleList.csv", "Android/item" ...
class StaticFiles {
public:
    // A file is taken from the first folder that has it.
    explicit StaticFiles(std::vector<std::filesystem::path> folders);

    // Puts a file in place of what the folders hold, or takes it from the game's sight.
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
