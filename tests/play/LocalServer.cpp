#include "tests/play/LocalServer.h"

#include "Places.h"

#include <yaml-cpp/yaml.h>

namespace Play {
namespace {

constexpr const char* Morning = "20270113100000";
constexpr int64_t Year = 365 * 24 * 3600;

// Reads a key from the settings for playing by hand on this machine. Saved logins are encrypted with these
// keys, so an account that a test has left can be continued by hand.
std::string KeyOf(const char* setting) {
    static const YAML::Node s_settings = YAML::LoadFile(VELMORA_SOURCE_DIR "/local/settings.yaml");
    return s_settings[setting].as<std::string>();
}

} // namespace

LocalServer::LocalServer() : LocalServer(VELMORA_SOURCE_DIR "/content") {}

LocalServer::LocalServer(std::filesystem::path content, bool startsWithTutorial,
                         const std::filesystem::path& remembers)
    : GameServer({.Data = remembers.empty() ? "" : remembers / "server",
                  .Content = std::move(content),
                  .Bundles = VELMORA_CONTENT_DIR "/assetbundles",
                  .Consumers = {{KeyOf("AppConsumerKey"), KeyOf("AppConsumerSecret")}},
                  .AccessLifetime = Year, // months pass in a minute, which only allows a few logins
                  .StartsWithTutorial = startsWithTutorial}),
      GameData(remembers.empty() ? "" : remembers / "player") {
    Clock().SetNow(Server::ServerClock::ReadDate(Morning));
    Raids().Hold(Server::RaidType::Alone, Server::RaidMoment::Battle, Clock().Now()); // a raid is always on
}

std::string SettingsFor(const Server::GameServer& server) {
    std::string text = std::string(R"({"GameTarget": 1, "Log": true, "AppConsumerKey": ")") +
                       KeyOf("AppConsumerKey") + R"(", "AppConsumerSecret": ")" + KeyOf("AppConsumerSecret") +
                       R"(", "ProtocolHttp": "http://", "ServerName": "127.0.0.1", "ApiBaseName": "api/", )"
                       R"("AbPassword": "example-password", "AbSalt": "example-salt", )"
                       R"("PortHttp": )" +
                       std::to_string(server.Port()) + R"(, "Html": "http://127.0.0.1:)" +
                       std::to_string(server.Port()) + R"(/files/pages/news.html")";
    for (const std::string name : {"Ab", "AppVersion", "Maintenance", "Scenario"})
        text += ", \"" + name + "Protocol\": \"http://\", \"" + name + "ServerName\": \"127.0.0.1\", \"" +
                name + "Port\": " + std::to_string(server.Port()) + ", \"" + name + "BaseName\": \"files" +
                (name == "Scenario" ? "/stories/\"" : "\"");
    return text + "}";
}

} // namespace Play
