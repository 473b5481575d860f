#pragma once

#include "server/FaultPlan.h"
#include "server/SeasonalBundles.h"
#include "server/ServerClock.h"
#include "server/StaticFiles.h"
#include "server/calls/CallDesk.h"
#include "server/http/HttpServer.h"
#include "server/master/MasterData.h"

#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

namespace Server {

struct ServerOptions {
    int Port = 0;                  // 0: any free one
    std::filesystem::path Data;    // where players are remembered; empty: only while the server runs
    std::filesystem::path Content; // the project's content/, with its master tables
    std::filesystem::path Bundles; // what the build made of it: the bundle list and the bundles

    // The keys and secrets that calls may be signed with, as the game's settings have them.
    std::map<std::string, std::string> Consumers;
    int64_t AccessLifetime = 3600;     // seconds until a login must be renewed
    int64_t Now = 0;                   // the moment at which its clock begins; 0: this machine's
    bool BeginsWithFirstSteps = false; // new players are led through the tutorial; else they know it all
};

// The other end of every request: what the game asks, this answers, in the forms that the game expects.
//
//     /api/CATEGORY/FUNCTION    requests of the game
//     /files/NAME               files as they are
//     /control/faults           things that are to go wrong, for tests from outside
//     /control/raid             the raid that is to be on
//
// It runs on threads of its own from its making to its end, so a test can hold one beside the game.
class GameServer {
public:
    explicit GameServer(ServerOptions options);
    ~GameServer();

    int Port() const { return m_http.Port(); }

    FaultPlan& Faults() { return m_faults; }
    StaticFiles& Files() { return m_files; }
    MasterData& Master() { return m_master; }
    ServerClock& Clock() { return m_clock; }
    RaidCalendar& Raids() { return m_raids; }

private:
    HttpReply Answer(const HttpRequest& request);
    HttpReply AnswerCall(std::string_view route, const HttpRequest& request);
    HttpReply ChangeFaults(const HttpRequest& request);
    HttpReply HoldRaid(const HttpRequest& request);

    FaultPlan m_faults;
    StaticFiles m_files;
    MasterData m_master;
    SeasonalBundles m_bundles{m_files, m_master};
    ServerClock m_clock;
    RaidCalendar m_raids;
    CallDesk m_calls;
    HttpServer m_http; // last: once it listens, all else must stand
};

} // namespace Server
