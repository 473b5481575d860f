#pragma once

#include "server/GameServer.h"

namespace Play {

// A server for the game under test, on a free port, with the bundles made by the build. Its clock starts on a
// Wednesday morning in January, whatever today's date is.
class LocalServer : public Server::GameServer {
public:
    LocalServer();
    explicit LocalServer(std::filesystem::path content, // a test's own
                         bool startsWithTutorial = false,
                         const std::filesystem::path& remembers = {}); // folder where accounts are kept

    const std::filesystem::path GameData; // where the game saves its data; empty: nothing is kept
};

// Returns settings that make the game send all its requests to that server.
std::string SettingsFor(const Server::GameServer& server);

} // namespace Play
