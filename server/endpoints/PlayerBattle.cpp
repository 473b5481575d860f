#include "server/calls/Call.h"
#include "server/calls/Category.h"
#include "server/players/Battles.h"
#include "server/players/Dice.h"
#include "server/players/OtherPlayers.h"
#include "server/players/Points.h"

#include <algorithm>

namespace Server {

namespace {

constexpr const char* Kind = "player";
constexpr int PlayerBattleDeck = 3;
constexpr int BattleTime = 180;
constexpr int Background = 20; // the arena
constexpr int Win = 1;

// How an area's battles went so far: points, wins, losses and the stage reached.
Json::Value& Standing(Player& player, int areaId) {
    Json::Value& standings = player.ChangeUnsent("playerBattles");
    if (!standings.isObject()) standings = Json::objectValue;
    Json::Value& standing = standings[std::to_string(areaId)];
    if (!standing.isObject())
        for (const char* count : {"totalPoint", "stage", "winCount", "loseCount", "consecutiveWinCount",
                                  "maxConsecutiveWinCount"})
            standing[count] = 0;
    return standing;
}

Json::Value EntryOf(Player& player, int areaId) {
    Json::Value entry = StrengthOf(player, PlayerBattleDeck);
    Describe(player, entry);
    entry["masterId"] = areaId;
    entry["level"] = entry["userRank"];
    const Json::Value& standing = Standing(player, areaId);
    for (const std::string& count : standing.getMemberNames()) entry[count] = standing[count];
    return entry;
}

// An opponent brings as many as the player does.
Json::Value OpponentOf(Call& call, int areaId, size_t fighters) {
    const std::vector<int64_t> others = OtherPlayers(call);
    if (others.empty()) throw Refusal(Status::NotFoundPlayerBattleDeck);
    Player other(call.Database, others[Roll(0, static_cast<int>(others.size()) - 1)]);
    Json::Value entry = EntryOf(other, areaId);
    entry["decks"] = Json::arrayValue;
    for (const Json::Value& character : entry["characters"]) {
        if (entry["decks"].size() >= fighters) break;
        Json::Value& row = entry["decks"].append(Json::objectValue);
        row["deckType"] = PlayerBattleDeck;
        row["deckId"] = areaId;
        row["characterCd"] = character["objectCd"];
        row["position"] = entry["decks"].size();
    }
    return entry;
}

void Start(Call& call) {
    const int areaId = call.Number("playerBattleAreaId");
    const Json::Value fighters = DeckToFight(call, PlayerBattleDeck, call.Number("deckId"));
    SpendPoints(call, PlayerBattlePoint, 1, Status::NotEnoughPlayerBattlePoint);
    Json::Value facts;
    facts["areaId"] = areaId;
    BeginBattle(call, Kind, facts);

    Json::Value mine = EntryOf(call.Player, areaId);
    Json::Value rows(Json::arrayValue);
    for (const Json::Value& row : mine["decks"])
        if (row["deckId"].asInt() == call.Number("deckId")) rows.append(row);
    mine["decks"] = rows;
    call.Reply["playerBattleUser"] = mine;
    call.Reply["enemyPlayerBattleUser"] = OpponentOf(call, areaId, fighters.size());
    call.Reply["battleTime"] = BattleTime;
    call.Reply["battleBackgroundImage"] = Background;
}

void End(Call& call) {
    const bool isWon = call.Number("status") == Win;
    const int standing = static_cast<int>(call.Codes("aliveCharacterCds").size());
    const Json::Value facts = EndBattle(call, Kind, Status::NotFoundPlayerBattleSessionData);
    constexpr int pointsForWin = 100, pointsForLoss = 10, pointsForEachStanding = 5;
    Json::Value& mine = Standing(call.Player, facts["areaId"].asInt());
    const auto add = [&](const char* count, int amount) { mine[count] = mine[count].asInt() + amount; };
    const int points = isWon ? pointsForWin : pointsForLoss;
    const int bonus = isWon ? standing * pointsForEachStanding : 0;
    add("totalPoint", points + bonus);
    add(isWon ? "winCount" : "loseCount", 1);
    if (isWon) add("stage", 1);
    mine["consecutiveWinCount"] = isWon ? mine["consecutiveWinCount"].asInt() + 1 : 0;
    Json::Value& user = call.Player.Change("user");
    const char* total = isWon ? "playerBattleWinCount" : "playerBattleLoseCount";
    user[total] = user[total].asInt() + 1;

    for (const char* count : {"totalPoint", "winCount", "loseCount", "consecutiveWinCount", "stage"})
        call.Reply[count] = mine[count];
    call.Reply["getPoint"] = points;
    call.Reply["getAddPoint"] = bonus;
    call.Reply["getBoostAddPoint"] = 0;
    call.Reply["achieveRankRewardCount"] = 0;
}

const Category playerBattle{"playerBattle", {{"start", Start}, {"end", End}}};

} // namespace

} // namespace Server
