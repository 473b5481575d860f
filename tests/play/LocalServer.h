#pragma once

#include "server/GameServer.h"

namespace Play {

// A server beside the game, with the bundles that the build has made, on a free port. Whatever today is, a
// test begins on a Wednesday morning in January.
class LocalServer : public Server::GameServer {
public:
    LocalServer();
    explicit LocalServer(std::filesystem::path content, // a test's own
                         bool beginsWithFirstSteps = false,
                         const std::filesystem::path& remembers = {}); // the folder that players are left in

    const std::filesystem::path GameData; // what the game beside it saves; empty: nothing outlives it
};

// The game's settings, so that all its requests go to that server.
std::string SettingsFor(const Server::GameServer& server);

} // namespace Play
