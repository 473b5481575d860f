#include "server/calls/Call.h"
#include "server/calls/Category.h"
#include "server/players/Battles.h"
#include "server/players/Stages.h"

#include <algorithm>

namespace Server {

namespace {

constexpr const char* Kind = "dungeon";
constexpr int BattleTime = 180;
constexpr int Background = 10; // the echoing cave
constexpr int Floors = 10;
constexpr int SquaresOfFloor = 5;
constexpr int Win = 1;
enum PlayStatus { ChoosesSquare = 1, Fights = 2, AllClear = 9 };

// The player's way through the labyrinth, in the form of the replies. Whoever comes for the first time stands
// at its beginning.
Json::Value& RunOf(Call& call, int dungeonId) {
    Json::Value& run = call.Player.ChangeUnsent("dungeonRun");
    if (run.isObject() && run["dungeonId"] == dungeonId) return run;
    run = Json::objectValue;
    run["dungeonId"] = dungeonId;
    run["status"] = ChoosesSquare;
    run["floor"] = run["deepestFloor"] = 1;
    run["progressRate"] = 0.0;
    for (const char* list : {"lastStartCharacters", "dungeonCharacters", "squares", "selectableSquares"})
        run[list] = Json::arrayValue;
    return run;
}

void SendDungeon(Call& call, const Json::Value& run) {
    Json::Value& dungeon = call.Reply["dungeon"];
    dungeon["dungeonId"] = run["dungeonId"];
    dungeon["dungeonName"] = "地下迷宮";
    dungeon["fromDate"] = "20240101000000";
    dungeon["toDate"] = dungeon["toDateEnd"] = "20991231235959";
    dungeon["maxFloor"] = Floors;
    call.Reply["dungeonUser"] = run;
}

void StartBattle(Call& call) {
    const std::vector<std::string> fighters = call.Codes("characterCds");
    if (fighters.empty()) throw Refusal(Status::InvalidParameter);
    Json::Value& run = RunOf(call, call.Number("dungeonId"));
    run["lastStartCharacters"] = Json::arrayValue;
    for (const std::string& code : fighters) {
        const Json::Value* character = call.Player.Find("characters", "objectCd", code);
        if (!character) throw Refusal(Status::NotFoundCharacter);
        for (const Json::Value& wounded : run["dungeonCharacters"])
            if (wounded["characterId"] == (*character)["masterId"] && wounded["hpGauge"].asDouble() <= 0)
                throw Refusal(Status::NotMatchCondition);
        run["lastStartCharacters"].append(code);
    }
    run["status"] = Fights;
    Json::Value facts;
    facts["dungeonId"] = run["dungeonId"];
    facts["squareNum"] = call.Number("squareNum");
    BeginBattle(call, Kind, facts);

    constexpr int levelsOfFloor = 3, firstEnemy = 301, enemies = 9;
    const int floor = run["floor"].asInt();
    for (int place = 1; place <= 3; ++place)
        call.Reply["enemies"].append(
            EnemyOf(call, firstEnemy + (floor + place * 2) % enemies, floor * levelsOfFloor, 1, place));
    call.Reply["enemyDecks"].append(Json::objectValue)["wave"] = 1;
    call.Reply["battleTime"] = BattleTime;
    call.Reply["battleBackgroundImage"] = Background;
    SendDungeon(call, run);
}

void KeepWounds(Call& call, Json::Value& run) {
    const std::vector<std::string> codes = call.Codes("characterCds");
    const std::vector<std::string> gauges = call.Codes("characterHpGauges");
    if (codes.size() != gauges.size()) throw Refusal(Status::InvalidParameter);
    for (size_t i = 0; i < codes.size(); ++i) {
        const Json::Value* character = call.Player.Find("characters", "objectCd", codes[i]);
        if (!character) throw Refusal(Status::NotFoundCharacter);
        Json::Value& all = run["dungeonCharacters"];
        auto wounded = std::ranges::find_if(
            all, [&](const Json::Value& one) { return one["characterId"] == (*character)["masterId"]; });
        if (wounded == all.end()) {
            all.append(Json::objectValue)["characterId"] = (*character)["masterId"];
            wounded = std::prev(all.end());
        }
        (*wounded)["hpGauge"] = std::clamp(std::atof(gauges[i].c_str()), 0.0, 1.0);
    }
}

void EndBattle(Call& call) {
    const Json::Value facts = ::Server::EndBattle(call, Kind, Status::NotFoundDungeonSessionData);
    Json::Value& run = RunOf(call, facts["dungeonId"].asInt());
    KeepWounds(call, run);
    run["status"] = ChoosesSquare;
    call.Reply["dropRewards"] = call.Reply["clearRewards"] = Json::arrayValue;
    if (call.Number("status") == Win) {
        Json::Value square;
        square["squareNum"] = facts["squareNum"];
        square["position"] = 1;
        square["clearFlg"] = 1;
        run["squares"].append(square);
        run["progressRate"] = std::min(1.0, double(run["squares"].size()) / SquaresOfFloor);
        if (run["progressRate"].asDouble() >= 1 && run["floor"].asInt() < Floors) {
            run["floor"] = run["floor"].asInt() + 1;
            run["deepestFloor"] = std::max(run["deepestFloor"].asInt(), run["floor"].asInt());
            run["progressRate"] = 0.0;
            run["squares"] = Json::arrayValue;
        }
    }
    SendDungeon(call, run);
}

const Category dungeon{"dungeon", {{"startBattle", StartBattle}, {"endBattle", EndBattle}}};

} // namespace

} // namespace Server
