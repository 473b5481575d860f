#include "server/calls/Call.h"
#include "server/calls/Category.h"
#include "server/players/Battles.h"
#include "server/players/Labyrinth.h"
#include "server/players/Whereabouts.h"

#include <algorithm>
#include <set>

namespace Server {

namespace {

constexpr const char* Kind = "dungeon"; // of battle; see BeginBattle
constexpr size_t MaxFighters = 5;
constexpr int Win = 1; // the "status" of a battle that was won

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
    CurrentRun(call); // refuses the call if there is none
    LeaveLabyrinth(call);
    SendLabyrinth(call);
}

void SelectSquare(Call& call) {
    ChooseSquare(call, call.Number("squareNum"), call.Number("selectPosition"));
    SendLabyrinth(call);
}

void Start(Call& call) {
    const std::vector<std::string> fighters = call.Codes("characterCds");
    const bool hasDuplicates = std::set(fighters.begin(), fighters.end()).size() != fighters.size();
    if (fighters.empty() || fighters.size() > MaxFighters || hasDuplicates)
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
void End(Call& call) {
    const Json::Value fighters = EndBattle(call, Kind, Status::NotFoundDungeonSessionData);
    const std::vector<std::string> codes = call.Codes("characterCds");
    const std::vector<std::string> gauges = call.Codes("characterHpGauges"); // in the order of the codes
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
                        {"startBattle", Start},
                        {"endBattle", End}}};

} // namespace

} // namespace Server
