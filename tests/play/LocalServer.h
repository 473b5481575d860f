#pragma once

#include "server/GameServer.h"

namespace Play {

// A server beside the game, with the bundles that the build has made, on a free port.
class LocalServer : public Server::GameServer {
public:
    LocalServer();
    explicit LocalServer(std::filesystem::path content, // a test's own
                         bool beginsWithFirstSteps = false, int64_t accessLifetime = 3600);
};

// The game's settings, so that all its requests go to that server.
std::string SettingsFor(const Server::GameServer& server);

} // namespace Play
