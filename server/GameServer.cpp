#include "server/GameServer.h"

#include "server/storage/JsonText.h"

#include <json/value.h>

#include <stdexcept>

namespace Server {

namespace {

constexpr std::string_view CallBase = "/api/";
constexpr std::string_view FileBase = "/files/";
constexpr std::string_view FaultPath = "/control/faults";
constexpr std::string_view RaidPath = "/control/raid";

// Creates the folder with access for its owner alone, since it will hold the players' tokens.
std::filesystem::path DatabaseIn(const std::filesystem::path& folder) {
    if (folder.empty()) return {};
    if (std::filesystem::create_directories(folder))
        std::filesystem::permissions(folder, std::filesystem::perms::owner_all);
    return folder / "players.db";
}

HttpReply PlainReply(int status, std::string reason) {
    return {.Status = status, .ContentType = "text/plain; charset=utf-8", .Body = std::move(reason) + "\n"};
}

bool IsName(std::string_view text) {
    return !text.empty() && std::ranges::all_of(text, [](unsigned char c) { return std::isalnum(c) != 0; });
}

} // namespace

GameServer::GameServer(ServerOptions options)
    : m_files(
          // Without a data folder, the first of these is left out.
          {options.Data.empty() ? "" : options.Data / "files", options.Content / "files", options.Bundles}),
      m_master(options.Content / "master"), m_clock(options.Now),
      m_calls({.Database = DatabaseIn(options.Data),
               .StartingBelongings = options.Content / "new-player",
               .Neighbours = options.Content / "neighbours.json",
               .Consumers = options.Consumers,
               .AccessLifetime = options.AccessLifetime,
               .StartsWithTutorial = options.StartsWithTutorial},
              m_master, m_clock, m_raids),
      m_http(options.Port, [this](const HttpRequest& request) {
          HttpReply reply = Answer(request);
          reply.Date = m_clock.Now();
          return reply;
      }) {
    m_master.SetAddress("http://127.0.0.1:" + std::to_string(Port())); // the port is known only now
}

GameServer::~GameServer() {
    m_faults.Clear(); // or calls left without an answer would block the shutdown forever
}

HttpReply GameServer::Answer(const HttpRequest& request) {
    const std::string_view path = request.Path;
    if (path == FaultPath) return ChangeFaults(request);
    if (path == RaidPath) return HoldRaid(request);

    m_master.SetToday(m_clock.Today()); // some rows of the tables depend on the season
    const bool isCall = path.starts_with(CallBase);
    if (!isCall && !path.starts_with(FileBase)) return PlainReply(404, "no such address");
    const std::string_view route = path.substr(isCall ? CallBase.size() : FileBase.size());

    const std::optional<Fault> fault = m_faults.TakeAfterDelay(route);
    if (fault && fault->Answer) return *fault->Answer;
    HttpReply reply = isCall ? AnswerCall(route, request) : m_bundles.Fetch(route);
    if (fault) reply.BreaksOffAfter = fault->BreaksOffAfter;
    return reply;
}

HttpReply GameServer::AnswerCall(std::string_view route, const HttpRequest& request) {
    const size_t slash = route.rfind('/');
    if (slash == route.npos) return PlainReply(404, "no such call");
    const std::string category(route.substr(0, slash));
    const std::string_view function = route.substr(slash + 1);

    if (function == "getMasterData" && IsName(category))
        return {.ContentType = "application/octet-stream", .Body = m_master.Bundle(category)};
    return m_calls.Answer(category, function, request);
}

// POST {"route": "user/login", "times": 2, ...} adds a fault, DELETE ends them all.
HttpReply GameServer::ChangeFaults(const HttpRequest& request) {
    if (!request.Origin.empty()) return PlainReply(403, "web pages can't add faults");
    if (request.Method == "DELETE") {
        m_faults.Clear();
        return PlainReply(200, "all faults removed");
    }
    if (request.Method != "POST") return PlainReply(405, "use POST or DELETE");
    try {
        const Json::Value wish = ReadJson(request.Body);
        Fault fault{.Delay = wish["delay"].asDouble(), .IsSilent = wish["silent"].asBool()};
        if (wish.isMember("breakOff")) fault.BreaksOffAfter = wish["breakOff"].asUInt();
        if (wish.isMember("word")) fault.Answer = Fault::Word(wish["word"].asString()).Answer;
        if (wish.isMember("httpStatus")) fault.Answer = Fault::HttpStatus(wish["httpStatus"].asInt()).Answer;
        if (wish.isMember("reply")) fault.Answer = HttpReply{.Body = wish["reply"].toStyledString()};
        m_faults.Next(wish.get("route", "*").asString(), std::move(fault), wish.get("times", 1).asInt());
    } catch (const std::exception& error) {
        return PlainReply(400, error.what());
    }
    return PlainReply(200, "fault added");
}

// POST {"type": 2, "moment": "result"} starts such a raid at that moment, DELETE returns to the schedule.
HttpReply GameServer::HoldRaid(const HttpRequest& request) {
    static constexpr std::array moments{"entry", "wait", "battle", "result", "end"}; // ordered as RaidMoment
    if (!request.Origin.empty()) return PlainReply(403, "web pages can't choose the raid");
    if (request.Method == "DELETE") {
        m_raids.Release();
        return PlainReply(200, "back to the schedule");
    }
    if (request.Method != "POST") return PlainReply(405, "use POST or DELETE");
    try {
        const Json::Value wish = ReadJson(request.Body);
        const int type = wish.get("type", 1).asInt();
        const auto moment = std::ranges::find(moments, wish.get("moment", "battle").asString());
        if (moment == moments.end() || type < 1 || type > 2)
            return PlainReply(400,
                              "expected \"type\" 1 or 2 and \"moment\" entry, wait, battle, result or end");
        m_raids.Hold(static_cast<RaidType>(type), static_cast<RaidMoment>(moment - moments.begin()),
                     m_clock.Now());
    } catch (const std::exception& error) {
        return PlainReply(400, error.what());
    }
    return PlainReply(200, "raid started");
}

} // namespace Server
