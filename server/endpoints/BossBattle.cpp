#include "engine/text/Integer.h"
#include "server/calls/Call.h"
#include "server/calls/Category.h"
#include "server/players/Battles.h"
#include "server/players/Missions.h"
#include "server/players/OtherPlayers.h"
#include "server/players/Quests.h"
#include "server/players/Ranking.h"
#include "server/players/Stages.h"

#include <algorithm>
#include <charconv>
#include <set>

namespace Server {

namespace {

// Every player has separate bosses. The bosses' remaining HP is stored in the note "bosses" (by quest, then
// "wave:place"), the points earned in each area in the note "bossAreas" (by area).
constexpr const char* Kind = "boss"; // of battle; see BeginBattle
constexpr int BossEventDeck = 6;     // a deck type
constexpr int Win = 1;               // the "status" of a battle that was won
constexpr int DamageForPoint = 100;
constexpr uint64_t MaxPointsPerBattle = 1'000'000;
constexpr unsigned FightersPerParty = 5, FightersAgainstBoss = 2 * FightersPerParty;

Json::Value& NoteOf(Player& player, const char* note, int id) {
    Json::Value& notes = player.ChangeUnsent(note);
    if (!notes.isObject()) notes = Json::objectValue;
    return notes[std::to_string(id)];
}

double HpGaugeOf(Call& call, int questId, const std::string& place) {
    const Json::Value& left = NoteOf(call.Player, "bosses", questId)[place];
    return left.isNumeric() ? left.asDouble() : 1; // full before the first battle
}

std::string PlaceOf(const Json::Value& row) {
    return row["wave"].asString() + ":" + row["position"].asString();
}

// Simulated players have already fought when the calling player registers, and go on with each visit.
Ranking RankingOf(Call& call, int areaId) {
    const int64_t registered = ServerClock::ReadDate(call.Player.Read("user")["registerDate"].asString());
    const int64_t now = call.Clock.Now();
    const auto pointsOf = [=](const CrowdPlayer& player) {
        constexpr int pointsForLevel = 120, visitPointsForTalent = 4;
        const int visits = VisitsBetween(player, registered, now);
        return player.Level * pointsForLevel + visits * player.Talent * visitPointsForTalent;
    };
    return {call, "boss:" + std::to_string(areaId), pointsOf};
}

Json::Value BossesIn(Call& call, int areaId) {
    Json::Value bosses(Json::arrayValue);
    for (const Json::Value& row : call.Master.Table("stage", "StageEnemy")) {
        const int questId = row["quest_id"].asInt();
        if (row["boss"].asInt() == 0 || QuestRow(call, questId)["area_id"].asInt() != areaId) continue;
        Json::Value& boss = bosses.append(Json::objectValue);
        boss["questId"] = row["quest_id"];
        boss["enemyId"] = row["character_id"];
        boss["wave"] = row["wave"];
        boss["position"] = row["position"];
        boss["hpGauge"] = HpGaugeOf(call, questId, PlaceOf(row));
    }
    return bosses;
}

void GetBossBattleData(Call& call) {
    Json::Value& areas = call.Reply["bossBattles"] = Json::arrayValue;
    const std::vector<std::string> requested = call.Codes("areaIds");
    for (const Json::Value& row : call.Master.Table("quest", "QuestArea")) {
        const int areaId = row["area_id"].asInt();
        if (std::ranges::find(requested, std::to_string(areaId)) == requested.end()) continue;
        const Json::Value& note = NoteOf(call.Player, "bossAreas", areaId);
        Json::Value& area = areas.append(Json::objectValue);
        area["areaId"] = areaId;
        area["totalPoint"] = note["totalPoint"].asInt();
        area["totalClearCount"] = note["totalClearCount"].asInt();
        area["bossEnemies"] = BossesIn(call, areaId);
    }
}

void Start(Call& call) {
    const int questId = call.Number("questId");
    QuestToPlay(call, questId); // refuses the call if it can't be played
    const Json::Value fighters = DeckToFight(call, BossEventDeck, call.Number("deckId"));
    if (fighters.size() != FightersAgainstBoss) throw Refusal(Status::NotMatchCondition);
    PayForQuest(call, questId);

    Json::Value facts;
    facts["questId"] = questId;
    facts["fighters"] = fighters;
    facts["deck"] = DeckDataOf(call.Player, {BossEventDeck, call.Number("deckId")});
    facts["drops"] = DrawDrops(call, questId, fighters);
    BeginBattle(call, Kind, facts);

    SendStage(call, questId, facts["drops"]);
    for (Json::Value& enemy : call.Reply["enemies"])
        enemy["hpGauge"] = HpGaugeOf(call, questId, PlaceOf(enemy));
}

// Returns whether all enemies are beaten.
bool StoreEnemyGauges(Call& call, int questId) {
    std::set<std::string> places;
    for (const Json::Value& row : call.Master.Table("stage", "StageEnemy"))
        if (row["quest_id"] == questId) places.insert(PlaceOf(row));

    Json::Value& left = NoteOf(call.Player, "bosses", questId);
    for (const auto& [place, gauge] : EnemyGauges(call)) {
        if (!places.contains(place)) throw Refusal(Status::InvalidParameter);
        left[place] = gauge;
    }
    return std::ranges::all_of(
        places, [&](const std::string& place) { return HpGaugeOf(call, questId, place) == 0; });
}

// Returns those who took part in the battle: the second party comes only when the first has fallen.
Json::Value FightersInBattle(const Json::Value& fighters, const std::vector<std::string>& standing) {
    Json::Value firstParty = fighters;
    firstParty.resize(FightersPerParty);
    const bool hasFallen = CountFallen(firstParty, standing) == static_cast<int>(firstParty.size());
    return hasFallen ? fighters : firstParty;
}

void EnterRanking(Call& call, int areaId, const Json::Value& area, const Json::Value& fighters) {
    Json::Value card;
    card["party"] = MasterIdsOf(call.Player, fighters);
    card["totalClearCount"] = area["totalClearCount"].asInt();
    RankingOf(call, areaId).Enter(area["totalPoint"].asInt(), card);
}

void End(Call& call) {
    const int status = call.Number("status");
    const std::vector<std::string> standing = call.Codes("aliveCharacterCds");
    const Json::Value facts = EndBattle(call, Kind, Status::NotMatchCondition);
    const int questId = facts["questId"].asInt();
    const int areaId = QuestRow(call, questId)["area_id"].asInt();
    Json::Value& area = NoteOf(call.Player, "bossAreas", areaId);
    const uint64_t damage = Engine::ReadInteger<uint64_t>(call.Text("givenDamage")).value_or(0);
    const int fallen = CountFallen(FightersInBattle(facts["fighters"], standing), standing);
    const bool areAllBeaten = StoreEnemyGauges(call, questId);
    if (status == Win && !areAllBeaten) throw Refusal(Status::InvalidParameter);

    const int points = static_cast<int>(std::min(damage / DamageForPoint, MaxPointsPerBattle));
    area["totalPoint"] = area["totalPoint"].asInt() + points;
    if (status == Win) {
        NoteOf(call.Player, "bosses", questId) = Json::objectValue; // the boss comes back with full HP
        area["totalClearCount"] = area["totalClearCount"].asInt() + 1;
        WinQuest(call, questId, facts["fighters"], fallen, facts["drops"]);
    } else {
        LoseQuest(call, questId);
    }
    if (area["totalPoint"].asInt() > 0) {
        EnterRanking(call, areaId, area, facts["fighters"]);
        area["deck"] = facts["deck"]; // shown to others in the ranking
    }

    Count(call, PlayerAction::EventBossFought, /*times=*/1, areaId);
    Count(call, PlayerAction::EventBossDamage, points, areaId);
    call.Reply["damagePoint"] = points;
    call.Reply["totalPoint"] = area["totalPoint"];
}

void GetRanking(Call& call) {
    enum Type { From = 1, Mine = 2 }; // from a given place, or around the player's own
    constexpr int rowsAtOnce = 50, rowsAbove = 20, pointsForClear = 1000;
    const int areaId = call.Number("areaId");
    const std::string own = std::to_string(call.Player.Id());
    Ranking ranking = RankingOf(call, areaId);
    const int first =
        call.Number("type") == Mine ? ranking.PlaceOf(own) - rowsAbove : call.Number("startRank");
    call.Reply["bossBattleUsers"] = Json::arrayValue;
    for (const Ranking::Row& row : ranking.From(std::max(first, 1), rowsAtOnce)) {
        Json::Value& user = call.Reply["bossBattleUsers"].append(row.Card);
        user["level"] = row.Card["userRank"];
        user["ranking"] = row.Place;
        user["totalPoint"] = row.Points;
        // Simulated players have no record of their victories, so they are estimated from the points.
        const bool isSimulated = !row.Card.isMember("totalClearCount");
        if (row.Card["userCd"] == own)
            user["totalClearCount"] =
                call.Player.Read("bossAreas")[std::to_string(areaId)]["totalClearCount"].asInt();
        else if (isSimulated)
            user["totalClearCount"] = row.Points / pointsForClear;
        user["lastModified"] = call.Clock.DateText();
        user["lastSortieCharacters"] = Json::arrayValue;
        for (const Json::Value& id : row.Card["party"])
            user["lastSortieCharacters"].append(Json::objectValue)["masterId"] = id;
    }
}

void GetUserProfile(Call& call) {
    const int areaId = call.Number("areaId");
    const std::string& userCd = call.Text("userCd");
    // Refuses deleted players.
    call.Reply["userProfile"] = DeckDataOf(call, userCd, {BossEventDeck, areaId}, FightersAgainstBoss);
    Player other(call.Database, std::stoll(userCd));
    // The deck that the player fought with counts, even if it has changed since.
    const Json::Value& deckInBattle = NoteOf(other, "bossAreas", areaId)["deck"];
    if (deckInBattle.isObject()) call.Reply["userProfile"] = deckInBattle;
}

void GetDeckSummary(Call& call) {
    RankingOf(call, call.Number("areaId")).SummarizeParties(call.Reply);
}

const Category bossBattle{"bossBattle",
                          {{"getBossBattleData", GetBossBattleData},
                           {"getRanking", GetRanking},
                           {"getUserProfile", GetUserProfile},
                           {"getDeckSummary", GetDeckSummary},
                           {"start", Start},
                           {"end", End}}};

} // namespace

} // namespace Server
