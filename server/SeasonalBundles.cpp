#include "server/SeasonalBundles.h"

#include "server/ServerClock.h"

#include <sstream>

namespace Server {

namespace {

constexpr std::string_view Folder = "Android/";

// A bundle's version is its build time, in seconds since this date.
const std::string VersionsBegin = "20240101000000";

struct Line {
    std::string Name, Version, Rest;
};

Line Split(const std::string& text) {
    Line line;
    std::istringstream fields(text);
    std::getline(fields, line.Name, ',');
    std::getline(fields, line.Version, ',');
    std::getline(fields, line.Rest);
    return line;
}

} // namespace

HttpReply SeasonalBundles::Fetch(std::string_view name) {
    if (name.starts_with(Folder)) {
        const Json::Value bundle(std::string(name.substr(Folder.size())));
        const Json::Value& season = m_master.Find("bundle", "Season", "bundle", bundle);
        if (season.isObject()) // null: the bundle itself is sent
            return m_files.Fetch(std::string(Folder) + season["file"].asString());
    }
    HttpReply reply = m_files.Fetch(name);
    if (name == "AssetBundleList.csv" && reply.Status == 200) reply.Body = ListForToday(reply.Body);
    return reply;
}

// Describes each seasonal bundle as the file that is sent for it today.
std::string SeasonalBundles::ListForToday(const std::string& list) {
    std::map<std::string, Line> bundles;
    std::vector<std::string> order; // of the names in the list
    std::istringstream lines(list);
    for (std::string text; std::getline(lines, text);) {
        const Line line = Split(text);
        order.push_back(line.Name);
        bundles[line.Name] = line;
    }

    for (const Json::Value& season : m_master.Table("bundle", "Season")) {
        const auto sent = bundles.find(season["file"].asString());
        const auto requested = bundles.find(season["bundle"].asString());
        if (sent == bundles.end() || requested == bundles.end()) continue;
        // The version is new when the season begins, and again when the file is built anew.
        const int64_t seasonVersion =
            ServerClock::ReadDate(season["since"].asString()) - ServerClock::ReadDate(VersionsBegin);
        const int64_t buildVersion = std::atoll(sent->second.Version.c_str());
        requested->second.Version = std::to_string(std::max(seasonVersion, buildVersion));
        requested->second.Rest = sent->second.Rest;
    }

    std::string today;
    for (const std::string& name : order)
        today += name + ',' + bundles[name].Version + ',' + bundles[name].Rest + '\n';
    return today;
}

} // namespace Server
