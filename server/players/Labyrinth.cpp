#include "server/players/Labyrinth.h"

#include "engine/text/IntegerList.h"
#include "server/calls/Call.h"
#include "server/players/Belongings.h"
#include "server/players/Dice.h"
#include "server/players/ItemKind.h"
#include "server/players/Missions.h"
#include "server/players/Stages.h"

#include <algorithm>

namespace Server {

namespace {

enum PlayStatus { NotEntered = 0, ChoosesSquare = 1, Fights = 2, AllClear = 9 };
constexpr int Id = 1;
constexpr int Lantern = 7000030, MaxLanterns = 3; // the player gets one a day
constexpr int Shop = 2001, Missions = 320;
constexpr int Anybody = 9101, Guardian = 9102; // mission_condition of its missions
constexpr int Steps = 4;                       // of a floor
constexpr int BattleTime = 180;
constexpr int ClosedDoor = 24, OpenDoor = 25, GuardedDoor = 26; // pictures of squares

std::string WeekOf(Call& call) {
    return ServerClock::DateText(ServerClock::WeekStart(call.Clock.Now())).substr(0, 8);
}

int FloorCount(Call& call) {
    return static_cast<int>(call.Master.Table("stage", "Labyrinth").size());
}

Json::Value Square(int step, int position, int picture, bool isClear) {
    Json::Value square;
    square["squareNum"] = step;
    square["position"] = position;
    square["pointType"] = picture;
    square["clearFlg"] = isClear ? 1 : 0;
    return square;
}

// The last step has a single door, which is guarded.
void OfferNextStep(Json::Value& run) {
    Json::Value& offered = run["selectableSquares"] = Json::arrayValue;
    const int step = static_cast<int>(run["squares"].size());
    if (step == Steps) {
        offered.append(Square(step, 2, GuardedDoor, false));
        return;
    }
    const int leftOut = Roll(0, 3); // 0: none
    for (int position = 1; position <= 3; ++position)
        if (position != leftOut) offered.append(Square(step, position, ClosedDoor, false));
}

void BeginFloor(Json::Value& run, int floor) {
    run["floor"] = floor;
    run["deepestFloor"] = std::max(run["deepestFloor"].asInt(), floor);
    run["status"] = ChoosesSquare;
    run["progressRate"] = 0.0;
    run["squares"] = Json::arrayValue;
    run["squares"].append(Square(0, 2, OpenDoor, true));
    OfferNextStep(run);
}

// Characters still standing recover half of their missing HP.
void Rest(Json::Value& run) {
    for (Json::Value& character : run["dungeonCharacters"])
        if (const double left = character["hpGauge"].asDouble(); left > 0)
            character["hpGauge"] = left + (1 - left) / 2;
}

void GiveDailyLantern(Call& call) {
    const std::string today = call.Clock.Today();
    if (call.Player.Read("lanternDay") == today) return;
    call.Player.ChangeUnsent("lanternDay") = today;
    const Json::Value* held = call.Player.Find("items", "masterId", Lantern);
    if (!held || (*held)["count"].asInt() < MaxLanterns) Receive(call, ExchangeItem, Lantern, 1);
}

int Draw(const std::string& list) { // picks one of "301,306"
    const std::vector<int> ids = Engine::IntegersIn(list);
    return ids.empty() ? 0 : ids[static_cast<size_t>(Roll(0, static_cast<int>(ids.size()) - 1))];
}

Json::Value DrawEnemies(Call& call, const Json::Value& floor, int step) {
    const int level = floor["level"].asInt() + step - 1;
    const bool isGuarded = step == Steps;
    Json::Value enemies(Json::arrayValue);
    for (int place = 1; place <= (step == 1 ? 2 : 3); ++place) {
        const bool isGuardian = isGuarded && place == 2;
        const int id = isGuardian ? floor["guardian"].asInt() : Draw(floor["enemies"].asString());
        Json::Value enemy = EnemyOf(call, id, level, 1, place);
        enemy["adjustHp"] = floor[isGuardian ? "guardian_hp" : "adjust_hp"];
        enemy["adjustAtk"] = floor["adjust_atk"];
        if (isGuardian) enemy["enemyBossType"] = 7;
        enemies.append(enemy);
    }
    return enemies;
}

// The treasure of a floor's guardian can be won once a week.
bool TakeWeeklyTreasure(Call& call, const Json::Value& run) {
    Json::Value& taken = call.Player.ChangeUnsent("labyrinthTaken");
    if (!taken.isObject() || taken["week"] != run["week"]) {
        taken = Json::objectValue;
        taken["week"] = run["week"];
    }
    return !std::exchange(taken[run["floor"].asString()], true).asBool();
}

void GiveRewards(Call& call, const Json::Value& run, bool isGuarded) {
    const bool hasTreasure = isGuarded && TakeWeeklyTreasure(call, run);
    for (const Json::Value& row : call.Master.Table("stage", "LabyrinthReward")) {
        const bool isTreasure = row["guarded"].asInt() != 0;
        if (row["floor"] != run["floor"] || (isTreasure && !hasTreasure) ||
            Roll(1, 100) > row["rate"].asInt())
            continue;
        Json::Value reward;
        reward["dropType"] = row["drop_type"];
        reward["itemKind"] = row["item_kind"];
        reward["masterId"] = row["item_id"];
        reward["count"] = Roll(row["count_min"].asInt(), row["count_max"].asInt());
        Receive(call, reward["itemKind"].asInt(), reward["masterId"].asInt(), reward["count"].asInt());
        call.Reply["dropRewards"].append(reward);
    }
}

} // namespace

void SendLabyrinth(Call& call) {
    GiveDailyLantern(call);
    Json::Value& dungeon = call.Reply["dungeon"];
    dungeon["dungeonId"] = Id;
    dungeon["dungeonName"] = "地下迷宮";
    constexpr int week = 7 * 24 * 3600;
    const int64_t monday = ServerClock::WeekStart(call.Clock.Now());
    dungeon["fromDate"] = ServerClock::DateText(monday);
    dungeon["toDate"] = dungeon["toDateEnd"] = ServerClock::DateText(monday + week - 1);
    dungeon["missionBaseId"] = Missions;
    dungeon["shopId"] = Shop;
    dungeon["costItemId"] = Lantern;
    dungeon["costItemCount"] = 1;
    dungeon["maxFloor"] = FloorCount(call);

    const Json::Value& run = call.Player.Read("dungeonRun");
    if (!run.isObject()) return;
    if (run["floor"].asInt() != 0 && run["week"] != WeekOf(call)) LeaveLabyrinth(call);
    call.Reply["dungeonUser"] = call.Player.Read("dungeonRun");
}

Json::Value& CurrentRun(Call& call) {
    Json::Value& run = call.Player.ChangeUnsent("dungeonRun");
    if (!run.isObject() || run["floor"].asInt() == 0) throw Refusal(Status::NotEntryDungeon);
    if (run["week"] != WeekOf(call)) throw Refusal(Status::DungeonExpired);
    return run;
}

void EnterLabyrinth(Call& call, int floor) {
    Json::Value& run = call.Player.ChangeUnsent("dungeonRun");
    if (!run.isObject()) {
        run = Json::objectValue;
        run["dungeonId"] = Id;
        run["lastStartCharacters"] = Json::arrayValue;
    }
    if (run["floor"].asInt() != 0 && run["week"] == WeekOf(call))
        throw Refusal(Status::AlreadyEnteredDungeon);
    if (floor < 1 || floor > std::max(run["deepestFloor"].asInt(), 1))
        throw Refusal(Status::InvalidParameter);
    SpendItem(call, Lantern, 1);
    run["week"] = WeekOf(call);
    run["dungeonCharacters"] = Json::arrayValue;
    BeginFloor(run, floor);
}

Json::Value& RunInBattle(Call& call) {
    Json::Value& run = call.Player.ChangeUnsent("dungeonRun");
    if (!run.isObject() || run["status"].asInt() != Fights) throw Refusal(Status::NotFoundDungeonSessionData);
    return run;
}

void LeaveLabyrinth(Call& call) {
    Json::Value& run = call.Player.ChangeUnsent("dungeonRun");
    run["floor"] = 0;
    run["status"] = NotEntered;
    run["progressRate"] = 0.0;
    for (const char* list : {"dungeonCharacters", "squares", "selectableSquares"})
        run[list] = Json::arrayValue;
    call.Player.ChangeUnsent("dungeonEnemies") = Json::arrayValue;
}

void ChooseSquare(Call& call, int step, int position) {
    Json::Value& run = CurrentRun(call);
    const Json::Value offered = run["selectableSquares"];
    const auto chosen = std::ranges::find_if(offered, [&](const Json::Value& square) {
        return square["squareNum"] == step && square["position"] == position;
    });
    if (chosen == offered.end()) throw Refusal(Status::AlreadyProgressMaxDungeonFloor);
    run["squares"].append(*chosen);
    run["selectableSquares"] = Json::arrayValue;
    run["progressRate"] = static_cast<double>(step) / Steps;
    call.Player.ChangeUnsent("dungeonEnemies") = Json::arrayValue;
}

void SendEnemies(Call& call) {
    Json::Value& run = CurrentRun(call);
    const Json::Value& square = run["squares"][run["squares"].size() - 1];
    if (square["clearFlg"].asInt() == 1) throw Refusal(Status::AlreadyProgressMaxDungeonFloor);
    const Json::Value& floor = call.Master.Find("stage", "Labyrinth", "floor", run["floor"]);
    Json::Value& enemies = call.Player.ChangeUnsent("dungeonEnemies");
    if (enemies.empty()) enemies = DrawEnemies(call, floor, square["squareNum"].asInt());
    run["status"] = Fights;
    call.Reply["enemies"] = enemies;
    call.Reply["enemyDecks"].append(Json::objectValue)["wave"] = 1;
    call.Reply["battleTime"] = BattleTime;
    call.Reply["battleBackgroundImage"] = floor["battle_bg"];
}

void StoreEnemyGauges(Call& call, const std::map<std::string, double>& gauges) {
    for (Json::Value& enemy : call.Player.ChangeUnsent("dungeonEnemies"))
        if (const auto gauge = gauges.find("1:" + enemy["position"].asString()); gauge != gauges.end())
            enemy["hpGauge"] = gauge->second;
}

void StoreHpGauge(Json::Value& run, const Json::Value& characterId, double hpGauge) {
    Json::Value& all = run["dungeonCharacters"];
    auto wounded =
        std::ranges::find_if(all, [&](const Json::Value& one) { return one["characterId"] == characterId; });
    if (wounded == all.end()) {
        all.append(Json::objectValue)["characterId"] = characterId;
        wounded = std::prev(all.end());
    }
    (*wounded)["hpGauge"] = hpGauge;
}

double HpGaugeOf(const Json::Value& run, const Json::Value& characterId) {
    for (const Json::Value& wounded : run["dungeonCharacters"])
        if (wounded["characterId"] == characterId) return wounded["hpGauge"].asDouble();
    return 1;
}

void WinSquare(Call& call) {
    Json::Value& run = RunInBattle(call);
    Json::Value& square = run["squares"][run["squares"].size() - 1];
    const int floor = run["floor"].asInt();
    const bool isGuarded = square["squareNum"].asInt() == Steps;
    square["clearFlg"] = 1;
    square["pointType"] = OpenDoor;
    run["status"] = ChoosesSquare;
    call.Player.ChangeUnsent("dungeonEnemies") = Json::arrayValue;
    GiveRewards(call, run, isGuarded);
    Count(call, PlayerAction::EventQuestWon, 1, Anybody);
    if (!isGuarded) return OfferNextStep(run);
    Count(call, PlayerAction::EventQuestWon, 1, Guardian);
    if (floor == FloorCount(call)) {
        run["status"] = AllClear;
        return;
    }
    Rest(run);
    BeginFloor(run, floor + 1);
}

} // namespace Server
