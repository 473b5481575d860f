#pragma once

#include "server/FaultPlan.h"
#include "server/SeasonalBundles.h"
#include "server/ServerClock.h"
#include "server/StaticFiles.h"
#include "server/calls/CallHandler.h"
#include "server/http/HttpServer.h"
#include "server/master/MasterData.h"

#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

namespace Server {

struct ServerOptions {
    int Port = 0;                  // 0: any free one
    std::filesystem::path Data;    // where the players' data is stored; empty: in memory only
    std::filesystem::path Content; // the project's content/, with its master tables
    std::filesystem::path Bundles; // built from the content: the bundle list and the bundles

    // The consumer keys that calls may be signed with, and their secrets, as in the game's settings.
    std::map<std::string, std::string> Consumers;
    int64_t AccessLifetime = Hour;   // seconds until a login must be renewed
    int64_t Now = 0;                 // start time of the server's clock; 0: this machine's time
    bool StartsWithTutorial = false; // new players start with the tutorial; otherwise it counts as finished
};

// The local game server. It answers every request of the game in the format that the game expects.
//
//     /api/CATEGORY/FUNCTION    requests of the game
//     /files/NAME               static files
//     /control/faults           makes calls fail, for tests from outside
//     /control/raid             chooses the raid that is on
//
// It runs on its own threads for as long as the object lives, so a test can run one next to the game.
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
    CallHandler m_calls;
    HttpServer m_http; // last: everything else must be ready before it listens
};

} // namespace Server
