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
constexpr int DungeonId = 1;
constexpr int Lantern = 7000030, MaxLanterns = 3; // the player gets one a day
constexpr int ShopId = 2001, MissionGroupId = 320;
constexpr int AnyEnemy = 9101, Guardian = 9102; // mission_condition of its missions
constexpr int Steps = 4;                        // of a floor
constexpr int Positions = 3, Middle = 2;        // of a step's squares
constexpr int LargeBoss = 7;                    // an enemyBossType
constexpr int BattleSeconds = 180;
constexpr int ClosedDoor = 24, OpenDoor = 25, GuardedDoor = 26; // pictures of squares

// Between two runs, the record stays, but its floor is 0.
bool IsInside(const Json::Value& run) {
    return run.isObject() && run["floor"].asInt() != 0;
}

Json::Value& CurrentSquare(Json::Value& run) {
    Json::Value& squares = run["squares"];
    return squares[squares.size() - 1];
}

std::string WeekOf(Call& call) {
    return ServerClock::DateText(ServerClock::WeekStart(call.Clock.Now())).substr(0, DayLength);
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
        offered.append(Square(step, Middle, GuardedDoor, /*isClear=*/false));
        return;
    }
    const int leftOut = Roll(0, Positions); // 0: none
    for (int position = 1; position <= Positions; ++position)
        if (position != leftOut) offered.append(Square(step, position, ClosedDoor, /*isClear=*/false));
}

void BeginFloor(Json::Value& run, int floor) {
    run["floor"] = floor;
    run["deepestFloor"] = std::max(run["deepestFloor"].asInt(), floor);
    run["status"] = ChoosesSquare;
    run["progressRate"] = 0.0;
    run["squares"] = Json::arrayValue;
    run["squares"].append(Square(/*step=*/0, Middle, OpenDoor, /*isClear=*/true));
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

int DrawFrom(const std::string& list) { // picks one of "301,306"
    const std::vector<int> ids = Engine::IntegersIn(list);
    return ids.empty() ? 0 : ids[static_cast<size_t>(Roll(0, static_cast<int>(ids.size()) - 1))];
}

Json::Value DrawEnemies(Call& call, const Json::Value& floor, int step) {
    const int level = floor["level"].asInt() + step - 1;
    const int count = step == 1 ? 2 : 3;
    Json::Value enemies(Json::arrayValue);
    for (int place = 1; place <= count; ++place) {
        const bool isGuardian = step == Steps && place == 2; // stands between the others
        const int id = isGuardian ? floor["guardian"].asInt() : DrawFrom(floor["enemies"].asString());
        Json::Value enemy = EnemyOf(call, id, level, /*wave=*/1, place);
        enemy["adjustHp"] = floor[isGuardian ? "guardian_hp" : "adjust_hp"];
        enemy["adjustAtk"] = floor["adjust_atk"];
        if (isGuardian) enemy["enemyBossType"] = LargeBoss;
        enemies.append(enemy);
    }
    return enemies;
}

// The treasure of a floor's guardian can be won once a week. Returns false if the player already has it.
bool TakeWeeklyTreasure(Call& call, const Json::Value& run) {
    Json::Value& taken = call.Player.ChangeUnsent("labyrinthTaken");
    if (!taken.isObject() || taken["week"] != run["week"]) {
        taken = Json::objectValue;
        taken["week"] = run["week"];
    }
    Json::Value& isTaken = taken[run["floor"].asString()];
    if (isTaken.asBool()) return false;
    isTaken = true;
    return true;
}

void GiveRewards(Call& call, const Json::Value& run, bool isGuarded) {
    const bool hasTreasure = isGuarded && TakeWeeklyTreasure(call, run);
    for (const Json::Value& row : call.Master.Table("stage", "LabyrinthReward")) {
        const bool isTreasure = row["guarded"].asInt() != 0;
        const bool isPossible = row["floor"] == run["floor"] && (!isTreasure || hasTreasure);
        const int percent = row["rate"].asInt();
        if (!isPossible || Roll(1, 100) > percent) continue;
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
    dungeon["dungeonId"] = DungeonId;
    dungeon["dungeonName"] = "地下迷宮";
    const int64_t monday = ServerClock::WeekStart(call.Clock.Now());
    dungeon["fromDate"] = ServerClock::DateText(monday);
    dungeon["toDate"] = dungeon["toDateEnd"] = ServerClock::DateText(monday + Week - 1);
    dungeon["missionBaseId"] = MissionGroupId;
    dungeon["shopId"] = ShopId;
    dungeon["costItemId"] = Lantern;
    dungeon["costItemCount"] = 1;
    dungeon["maxFloor"] = FloorCount(call);

    const Json::Value& run = call.Player.Read("dungeonRun");
    if (!run.isObject()) return;
    const bool hasExpired = IsInside(run) && run["week"] != WeekOf(call);
    if (hasExpired) LeaveLabyrinth(call);
    call.Reply["dungeonUser"] = call.Player.Read("dungeonRun");
}

Json::Value& CurrentRun(Call& call) {
    Json::Value& run = call.Player.ChangeUnsent("dungeonRun");
    if (!IsInside(run)) throw Refusal(Status::NotEntryDungeon);
    if (run["week"] != WeekOf(call)) throw Refusal(Status::DungeonExpired);
    return run;
}

void EnterLabyrinth(Call& call, int floor) {
    Json::Value& run = call.Player.ChangeUnsent("dungeonRun");
    if (!run.isObject()) {
        run = Json::objectValue;
        run["dungeonId"] = DungeonId;
        run["lastStartCharacters"] = Json::arrayValue;
    }
    if (IsInside(run) && run["week"] == WeekOf(call)) throw Refusal(Status::AlreadyEnteredDungeon);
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
    // The player may have moved on with another device. After this refusal, the game loads the floor again.
    if (chosen == offered.end()) throw Refusal(Status::AlreadyProgressMaxDungeonFloor);
    run["squares"].append(*chosen);
    run["selectableSquares"] = Json::arrayValue;
    run["progressRate"] = static_cast<double>(step) / Steps;
    call.Player.ChangeUnsent("dungeonEnemies") = Json::arrayValue;
}

void SendEnemies(Call& call) {
    Json::Value& run = CurrentRun(call);
    const Json::Value& square = CurrentSquare(run);
    if (square["clearFlg"].asInt() == 1) throw Refusal(Status::AlreadyProgressMaxDungeonFloor);
    const Json::Value& floor = call.Master.Find("stage", "Labyrinth", "floor", run["floor"]);
    Json::Value& enemies = call.Player.ChangeUnsent("dungeonEnemies");
    // After a lost battle they are the same, with their wounds.
    if (enemies.empty()) enemies = DrawEnemies(call, floor, square["squareNum"].asInt());
    run["status"] = Fights;
    call.Reply["enemies"] = enemies;
    call.Reply["enemyDecks"].append(Json::objectValue)["wave"] = 1;
    call.Reply["battleTime"] = BattleSeconds;
    call.Reply["battleBackgroundImage"] = floor["battle_bg"];
}

void StoreEnemyGauges(Call& call, const std::map<std::string, double>& gauges) {
    for (Json::Value& enemy : call.Player.ChangeUnsent("dungeonEnemies")) {
        const std::string place = "1:" + enemy["position"].asString(); // there is only one wave
        if (const auto gauge = gauges.find(place); gauge != gauges.end()) enemy["hpGauge"] = gauge->second;
    }
}

void StoreHpGauge(Json::Value& run, const Json::Value& characterId, double hpGauge) {
    Json::Value& characters = run["dungeonCharacters"];
    for (Json::Value& character : characters)
        if (character["characterId"] == characterId) {
            character["hpGauge"] = hpGauge;
            return;
        }
    Json::Value& character = characters.append(Json::objectValue);
    character["characterId"] = characterId;
    character["hpGauge"] = hpGauge;
}

double HpGaugeOf(const Json::Value& run, const Json::Value& characterId) {
    for (const Json::Value& character : run["dungeonCharacters"])
        if (character["characterId"] == characterId) return character["hpGauge"].asDouble();
    return 1;
}

void WinSquare(Call& call) {
    Json::Value& run = RunInBattle(call);
    Json::Value& square = CurrentSquare(run);
    const int floor = run["floor"].asInt();
    const bool isGuarded = square["squareNum"].asInt() == Steps;
    square["clearFlg"] = 1;
    square["pointType"] = OpenDoor;
    run["status"] = ChoosesSquare;
    call.Player.ChangeUnsent("dungeonEnemies") = Json::arrayValue;

    GiveRewards(call, run, isGuarded);
    Count(call, PlayerAction::EventQuestWon, /*times=*/1, AnyEnemy);
    if (!isGuarded) return OfferNextStep(run);

    // The guardian's defeat opens the next floor.
    Count(call, PlayerAction::EventQuestWon, /*times=*/1, Guardian);
    if (floor == FloorCount(call)) {
        run["status"] = AllClear;
        return;
    }
    Rest(run);
    BeginFloor(run, floor + 1);
}

} // namespace Server
