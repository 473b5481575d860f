#include "server/calls/Call.h"
#include "server/calls/Category.h"
#include "server/players/Battles.h"
#include "server/players/Labyrinth.h"
#include "server/players/Whereabouts.h"

#include <algorithm>
#include <set>

namespace Server {

namespace {

constexpr const char* Kind = "dungeon";
constexpr size_t MaxFighters = 5;
constexpr int Win = 1;

const Json::Value& CharacterOf(Call& call, const std::string& code) {
    const Json::Value* character = call.Player.Find("characters", "objectCd", code);
    if (!character) throw Refusal(Status::NotFoundCharacter);
    return *character;
}

void Enter(Call& call) {
    EnterLabyrinth(call, call.Number("floor"));
    SendLabyrinth(call);
}

void Retire(Call& call) {
    CurrentRun(call);
    LeaveLabyrinth(call);
    SendLabyrinth(call);
}

void SelectSquare(Call& call) {
    ChooseSquare(call, call.Number("squareNum"), call.Number("selectPosition"));
    SendLabyrinth(call);
}

void StartBattle(Call& call) {
    const std::vector<std::string> fighters = call.Codes("characterCds");
    if (fighters.empty() || fighters.size() > MaxFighters ||
        std::set(fighters.begin(), fighters.end()).size() != fighters.size())
        throw Refusal(Status::InvalidParameter);
    Json::Value& run = CurrentRun(call);
    run["lastStartCharacters"] = Json::arrayValue;
    for (const std::string& code : fighters) {
        if (HpGaugeOf(run, CharacterOf(call, code)["masterId"]) <= 0 || IsAway(call, code))
            throw Refusal(Status::NotMatchCondition);
        run["lastStartCharacters"].append(code);
    }
    SendEnemies(call);
    BeginBattle(call, Kind, run["lastStartCharacters"]);
    SendLabyrinth(call);
}

// Also accepted when the week is over and the labyrinth has closed.
void EndBattle(Call& call) {
    const Json::Value fighters = ::Server::EndBattle(call, Kind, Status::NotFoundDungeonSessionData);
    const std::vector<std::string> codes = call.Codes("characterCds");
    const std::vector<std::string> gauges = call.Codes("characterHpGauges");
    if (codes.size() != gauges.size()) throw Refusal(Status::InvalidParameter);
    Json::Value& run = RunInBattle(call);
    for (size_t i = 0; i < codes.size(); ++i) {
        if (std::ranges::count(fighters, Json::Value(codes[i])) == 0) throw Refusal(Status::InvalidParameter);
        StoreHpGauge(run, CharacterOf(call, codes[i])["masterId"], ReadGauge(gauges[i]));
    }
    call.Reply["dropRewards"] = call.Reply["clearRewards"] = Json::arrayValue;
    if (call.Number("status") == Win)
        WinSquare(call);
    else
        StoreEnemyGauges(call, EnemyGauges(call));
    SendLabyrinth(call);
}

const Category dungeon{"dungeon",
                       {{"getDungeonData", SendLabyrinth},
                        {"enter", Enter},
                        {"retire", Retire},
                        {"selectSquare", SelectSquare},
                        {"startBattle", StartBattle},
                        {"endBattle", EndBattle}}};

} // namespace

} // namespace Server
