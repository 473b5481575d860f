#include "engine/text/IntegerList.h"
#include "server/calls/Call.h"
#include "server/calls/Category.h"
#include "server/players/Battles.h"
#include "server/players/Belongings.h"
#include "server/players/Contests.h"
#include "server/players/Decks.h"
#include "server/players/Dice.h"
#include "server/players/Missions.h"
#include "server/players/Points.h"
#include "server/players/Presents.h"
#include "server/players/Ranking.h"

#include <algorithm>
#include <array>

namespace Server {

namespace {

constexpr const char* Kind = "player"; // of battle; see BeginBattle
constexpr int PlayerBattleDeck = 3;    // a deck type
constexpr int Win = 1;                 // the "status" of a battle that was won
constexpr size_t PartySize = 5;

// The numbers in a player's entry that the game gets to see.
constexpr std::array Counts{"totalPoint",
                            "stage",
                            "playCount",
                            "winCount",
                            "loseCount",
                            "consecutiveWinCount",
                            "maxConsecutiveWinCount",
                            "previousRankPoint",
                            "highestAchieveRank",
                            "lastRank",
                            "isRewardReceivable",
                            "isRewardReceived"};

// Returns the current contest. Refuses the call if it is about another one.
Contest RequestedContest(Call& call) {
    const Contest contest = CurrentContest(call);
    if (call.Number("playerBattleAreaId") != contest.Id) throw Refusal(Status::PlayerBattleExpired);
    return contest;
}

// Whether the record ArenaEntry is about this contest, and not an earlier one.
bool IsFor(const Contest& contest, const Json::Value& entry) {
    return entry.isObject() && entry["contest"].asInt() == contest.Id;
}

const Json::Value& EntryIn(Call& call, const Contest& contest) {
    const Json::Value& entry = call.Player.Read(ArenaEntry);
    if (!IsFor(contest, entry)) throw Refusal(Status::NotEntryPlayerBattle);
    return entry;
}

Json::Value NewEntry(Call& call, const Contest& contest) {
    Json::Value entry;
    entry["contest"] = contest.Id;
    for (const char* count : Counts) entry[count] = 0;
    entry["stage"] = 1;
    if (contest.Kind() != Contest::Ranked) return entry;

    // The next ranked contest begins with some numbers of the last one.
    const Json::Value& last = call.Player.Read(LastArenaRank);
    if (last.isObject())
        for (const std::string& count : last.getMemberNames()) entry[count] = last[count];
    return entry;
}

// The points from which the player's reward gets better; 0 if it can't.
int NextRewardFrom(Call& call, const Contest& contest, Ranking& ranking, int points) {
    if (contest.Kind() == Contest::Ranked) { // its rewards depend on points
        const int lastWithSameReward = RewardFor(call, contest, points)["endRank"].asInt();
        return lastWithSameReward == 0 ? 0 : lastWithSameReward + 1;
    }
    const int betterPlace = RewardFor(call, contest, ranking.PlaceFor(points))["startRank"].asInt() - 1;
    if (betterPlace < 1) return 0;
    const std::vector<Ranking::Row> holder = ranking.From(betterPlace, 1);
    return holder.empty() ? 0 : holder.front().Points + 1;
}

Json::Value OwnEntry(Call& call, const Contest& contest) {
    const Json::Value& entry = call.Player.Read(ArenaEntry);
    Json::Value user = entry["deck"];
    Describe(call, call.Player, user);
    user["masterId"] = contest.Id;
    user["level"] = user["userRank"];
    for (const char* count : Counts) user[count] = entry[count];
    Ranking ranking = RankingOf(call, contest);
    user["ranking"] = ranking.PlaceFor(entry["totalPoint"].asInt());
    user["rewardRankUpPoint"] = NextRewardFrom(call, contest, ranking, entry["totalPoint"].asInt());
    return user;
}

// The contest, and what belongs to it

// Sends the rows of a table that belong to a group, as `list`. `column` holds the rows' groups.
void SendGroup(Call& call, const char* list, const char* table, const char* column,
               const Json::Value& group) {
    Json::Value& rows = call.Reply[list] = Json::arrayValue;
    for (const Json::Value& row : call.Master.Table("playerBattle", table))
        if (row[column] == group) rows.append(row);
}

void SendBoost(Call& call, const Contest& contest) {
    Json::Value& boosts = call.Reply["playerBattlePointBoosts"] = Json::arrayValue;
    const Json::Value& row = call.Master.Find("playerBattle", "PointBoost", "type", (*contest.Row)["type"]);
    Json::Value& boost = boosts.append(row);
    boost["playerBattleAreaId"] = contest.Id;
    boost["startAt"] = ServerClock::DateText(contest.From + row["startDay"].asInt() * Day);
    boost["endAt"] = ServerClock::DateText(std::min(contest.From + row["endDay"].asInt() * Day, contest.To));
    // On the last day the boost ends together with the fights.
    const std::string today = call.Clock.Today(), contestEnd = ServerClock::DateText(contest.To);
    if (contestEnd.starts_with(today) && !row["endTimeAt"].asString().empty()) {
        const std::string endTime = contestEnd.substr(today.size()); // "HHmmss", as in the table
        boost["endTimeAt"] = std::min(row["endTimeAt"].asString(), endTime);
    }
    SendGroup(call, "playerBattlePointBoostConditions", "PointBoostCondition", "boostConditionGroupId",
              row["boostConditionGroupId"]);
}

void GetOpenList(Call& call) {
    constexpr int clearRewards = 1; // the only group of the table ClearReward
    constexpr int limitedEvent = 1; // a playerBattleType
    SettleLastContest(call);
    UpdatePoints(call, PlayerBattlePoint);
    UpdatePoints(call, PlayerRankBattlePoint);

    const Contest contest = CurrentContest(call);
    Json::Value& battle = call.Reply["playerBattles"].append(*contest.Row);
    battle["playerBattleAreaId"] = contest.Id;
    battle["fromDate"] = ServerClock::DateText(contest.From);
    battle["toDate"] = ServerClock::DateText(contest.To);
    battle["toDateEnd"] = ServerClock::DateText(contest.End);
    battle["aggregateTime"] = Json::Int(contest.ResultsKnown - contest.To);

    Json::Value& setting = call.Reply["playerBattleSettings"].append(*contest.Row);
    setting["playerBattleType"] = limitedEvent;
    setting["stage"] = 1;
    setting["clearRewardGroupId"] = clearRewards;
    SendGroup(call, "playerBattleClearRewards", "ClearReward", "clearRewardGroupId", clearRewards);
    SendGroup(call, "playerBattleRankRewards", "RankReward", "rewardGroupId",
              (*contest.Row)["rewardGroupId"]);
    SendGroup(call, "playerRankBattleAchieveRewards", "AchieveReward", "rankAchieveRewardGroupId",
              (*contest.Row)["rankAchieveRewardGroupId"]);
    SendBoost(call, contest);

    Json::Value& previous = call.Reply["playerRankBattlePreviousPoints"] = Json::arrayValue;
    if (const Json::Value& last = call.Player.Read(LastArenaRank); last.isObject())
        previous.append(last)["masterId"] = contest.Id;
    if (IsFor(contest, call.Player.Read(ArenaEntry)))
        call.Reply["playerBattleUsers"].append(OwnEntry(call, contest));
}

// Other players

// For simulated players, whose battles aren't recorded.
int LongestRunOfWins(int points) {
    constexpr int pointsPerWinInARow = 900;
    return 1 + points / pointsPerWinInARow;
}

void SetStanding(Call& call, const Contest& contest, Json::Value& user) {
    Ranking ranking = RankingOf(call, contest);
    const int points = ranking.PointsOf(user["userCd"].asString());
    user["totalPoint"] = points;
    user["ranking"] = ranking.PlaceOf(user["userCd"].asString());
    if (!user.isMember("maxConsecutiveWinCount")) user["maxConsecutiveWinCount"] = LongestRunOfWins(points);
}

// The ranking shows only who is in a party, so everything else about the characters is left out.
Json::Value DeckOf(const Json::Value& party, const std::string& userCd) {
    Json::Value deck;
    for (const char* list : {"characters", "equipments", "proficiencies", "equipSkills", "facilities"})
        deck[list] = Json::arrayValue;
    for (const Json::Value& id : party) {
        Json::Value& character = deck["characters"].append(Json::objectValue);
        character["objectCd"] = userCd + "-" + id.asString();
        character["masterId"] = id;
        character["level"] = 1;
    }
    return deck;
}

void GetRanking(Call& call) {
    enum Type { From = 1, Mine = 2 }; // from a given place, or around the player's own
    constexpr int rowsAtOnce = 100, rowsAbove = 20;
    const Contest contest = RequestedContest(call);
    Ranking ranking = RankingOf(call, contest);
    const int first = call.Number("type") == Mine
                          ? ranking.PlaceOf(std::to_string(call.Player.Id())) - rowsAbove
                          : call.Number("startRank");
    call.Reply["playerBattleUsers"] = Json::arrayValue;
    for (const Ranking::Row& row : ranking.From(std::max(first, 1), rowsAtOnce)) {
        Json::Value user = DeckOf(row.Card["party"], row.Card["userCd"].asString());
        LineUp(user, {PlayerBattleDeck, contest.Id});
        for (const std::string& member : row.Card.getMemberNames()) user[member] = row.Card[member];
        user["masterId"] = contest.Id;
        user["level"] = row.Card["userRank"];
        user["totalPoint"] = row.Points;
        user["ranking"] = row.Place;
        if (!user.isMember("maxConsecutiveWinCount"))
            user["maxConsecutiveWinCount"] = LongestRunOfWins(row.Points);
        if (user["userCd"] == std::to_string(call.Player.Id())) user = OwnEntry(call, contest);
        call.Reply["playerBattleUsers"].append(user);
    }
}

Json::Value DescribeSimulated(Call& call, const CrowdPlayer& player, const Contest& contest,
                              size_t fighters) {
    Json::Value user = DeckDataOf(call, player, fighters);
    LineUp(user, {PlayerBattleDeck, contest.Id});
    Describe(player, user);
    user["masterId"] = contest.Id;
    user["level"] = player.Level;
    return user;
}

void GetUserProfile(Call& call) {
    const Contest contest = RequestedContest(call);
    const std::string& userCd = call.Text("userCd");
    Json::Value& user = call.Reply["playerBattleUser"];
    if (const auto player = FindInCrowd(call, userCd)) {
        user = DescribeSimulated(call, *player, contest, contest.MaxFighters());
    } else {
        Player other = FindPlayer(call, userCd, Status::NotFoundUserData);
        const Json::Value& entry = other.Read(ArenaEntry);
        if (!IsFor(contest, entry)) throw Refusal(Status::NotFoundUserData);
        user = entry["deck"];
        Describe(call, other, user);
        user["masterId"] = contest.Id;
        user["level"] = user["userRank"];
        for (const char* count : Counts) user[count] = entry[count];
    }
    SetStanding(call, contest, user);
    const bool isInRanking = user["ranking"].asInt() > 0; // not before the first points
    if (!isInRanking) throw Refusal(Status::NotFoundUserData);
}

void GetDeckSummary(Call& call) {
    RankingOf(call, RequestedContest(call)).SummarizeParties(call.Reply);
}

// The player's deck

void GetUserDeck(Call& call) {
    const Contest contest = RequestedContest(call);
    if (IsFor(contest, call.Player.Read(ArenaEntry)))
        call.Reply["playerBattleUser"] = OwnEntry(call, contest);
}

void EnterRanking(Call& call, const Contest& contest, const Json::Value& entry) {
    Json::Value card;
    card["party"] = Json::arrayValue;
    for (const Json::Value& fighter : entry["deck"]["characters"])
        if (card["party"].size() < PartySize) card["party"].append(fighter["masterId"]);
    card["maxConsecutiveWinCount"] = entry["maxConsecutiveWinCount"];
    RankingOf(call, contest).Enter(entry["totalPoint"].asInt(), card);
}

void UpdateDeck(Call& call) {
    const Contest contest = RequestedContest(call);
    if (!contest.IsOpen(call.Clock.Now())) throw Refusal(Status::PlayerBattleExpired);
    SettleLastContest(call);

    // Each contest has its own deck. Clears the old ones. The list is copied because saving changes it.
    const Json::Value decks = call.Player.Read("decks");
    for (const Json::Value& row : decks)
        if (row["deckType"].asInt() == PlayerBattleDeck && row["deckId"].asInt() != contest.Id)
            SaveDeck(call, {PlayerBattleDeck, row["deckId"].asInt()}, /*characterCds=*/"", /*places=*/0);

    const DeckName deck{PlayerBattleDeck, contest.Id};
    SaveDeck(call, deck, call.Text("characterCds"), static_cast<int>(contest.MaxFighters()),
             ServerClock::DateText(contest.To));
    Json::Value deckData = DeckDataOf(call.Player, deck);
    if (deckData["characters"].empty()) throw Refusal(Status::NotFoundPlayerBattleDeck);

    if (!IsFor(contest, call.Player.Read(ArenaEntry)))
        call.Player.ChangeUnsent(ArenaEntry) = NewEntry(call, contest);
    Json::Value& entry = call.Player.ChangeUnsent(ArenaEntry);
    entry["deck"] = std::move(deckData);
    const bool hasPoints = entry["totalPoint"].asInt() > 0; // a ranked contest begins with some
    if (hasPoints) EnterRanking(call, contest, entry);
    call.Reply["playerBattleUser"] = OwnEntry(call, contest);
}

// Battles

// Finds a simulated player of suitable strength: from about half of the player's might in the first stage to
// nearly the same in the last. Opponents also have equipment and skills, which MightOf doesn't count.
Json::Value FindOpponent(Call& call, const Contest& contest, const Json::Value& entry) {
    constexpr int easiestPercent = 45, hardestPercent = 95;
    constexpr size_t candidates = 3; // the closest in strength; one of them is drawn
    const Json::Value& fighters = entry["deck"]["characters"];
    const int steps = std::max((*contest.Row)["maxStage"].asInt() - 1, 1);
    const int percent =
        easiestPercent + (hardestPercent - easiestPercent) * (entry["stage"].asInt() - 1) / steps;
    const int wantedMight = MightOf(call, fighters) * percent / 100;

    std::vector<std::pair<int, CrowdPlayer>> others; // by how far they are from the wanted strength
    for (CrowdPlayer& player : Crowd(call)) {
        const int distance = std::abs(MightOf(call, player, fighters.size()) - wantedMight);
        others.emplace_back(distance, std::move(player));
    }
    std::ranges::sort(others, {}, [](const auto& other) { return other.first; });

    const int last = static_cast<int>(std::min(others.size(), candidates)) - 1;
    const CrowdPlayer& player = others.at(static_cast<size_t>(Roll(0, last))).second;
    Json::Value opponent = DescribeSimulated(call, player, contest, fighters.size());
    SetStanding(call, contest, opponent);
    return opponent;
}

void Start(Call& call) {
    const Contest contest = RequestedContest(call);
    if (!contest.IsOpen(call.Clock.Now())) throw Refusal(Status::PlayerBattleExpired);
    const Json::Value& entry = EntryIn(call, contest);
    if (contest.Kind() == Contest::Ranked)
        SpendPoints(call, PlayerRankBattlePoint, /*count=*/1, Status::NotEnoughPlayerRankBattlePoint);
    else
        SpendPoints(call, PlayerBattlePoint, /*count=*/1, Status::NotEnoughPlayerBattlePoint);

    Json::Value facts;
    facts["contest"] = contest.Id;
    BeginBattle(call, Kind, facts);

    call.Reply["playerBattleUser"] = OwnEntry(call, contest);
    call.Reply["enemyPlayerBattleUser"] = FindOpponent(call, contest, entry);
    call.Reply["battleTime"] = (*contest.Row)["battleTime"];
    call.Reply["battleBackgroundImage"] = (*contest.Row)["battleBg"];
}

bool Allows(const Json::Value& cell, const Json::Value& number) { // an empty cell allows all
    return cell.asString().empty() || Engine::ContainsInteger(cell.asString(), number.asInt());
}

// The highest point boost that any of the fighters earns now, in percent.
int BoostOf(Call& call, const Contest& contest, const Json::Value& fighters) {
    enum Condition { Explanation = 1 }; // a row that is only a text for the player
    const Json::Value& boost = call.Master.Find("playerBattle", "PointBoost", "type", (*contest.Row)["type"]);
    const int64_t day = (call.Clock.Now() - contest.From) / Day;
    const bool isItsDay = day >= boost["startDay"].asInt() && day < boost["endDay"].asInt();
    if (!isItsDay ||
        !call.Clock.IsWithinHours(boost["startTimeAt"].asString(), boost["endTimeAt"].asString()))
        return 0;
    int best = 0;
    for (const Json::Value& row : call.Master.Table("playerBattle", "PointBoostCondition")) {
        if (row["boostConditionGroupId"] != boost["boostConditionGroupId"] ||
            row["boostType"].asInt() == Explanation)
            continue;
        for (const Json::Value& fighter : fighters) {
            const Json::Value& main =
                call.Master.Find("character", "CharacterMain", "character_id", fighter["masterId"]);
            if (Allows(row["boostCharacterCondition"], main["character_id"]) &&
                Allows(row["boostCharacterAttributeCondition"], main["attribute"]) &&
                Allows(row["boostCharacterUnitTypeCondition"], main["battle_unit_type"]))
                best = std::max(best, row["boostValue"].asInt());
        }
    }
    return best;
}

// Sends the rewards of all ranks that the player has reached for the first time, and returns their number.
int RewardReachedRanks(Call& call, const Contest& contest, Json::Value& entry) {
    const int reached = RankTypeOf(call, contest, entry["totalPoint"].asInt());
    const int rewardedBefore = entry["highestAchieveRank"].asInt();
    int count = 0;
    for (const Json::Value& row : call.Master.Table("playerBattle", "AchieveReward")) {
        const int rank = row["rankType"].asInt();
        const bool isNew = rank > rewardedBefore && rank <= reached;
        if (row["rankAchieveRewardGroupId"] != (*contest.Row)["rankAchieveRewardGroupId"] || !isNew) continue;
        SendPresents(call, RewardsIn(row), Reason::Arena);
        ++count;
    }
    entry["highestAchieveRank"] = std::max(rewardedBefore, reached);
    return count;
}

int CountStanding(Call& call, const Json::Value& fighters) {
    const std::vector<std::string> codes = call.Codes("aliveCharacterCds");
    const auto standing = std::ranges::count_if(fighters, [&](const Json::Value& fighter) {
        return std::ranges::count(codes, fighter["objectCd"].asString()) > 0;
    });
    if (standing != std::ssize(codes)) throw Refusal(Status::InvalidParameter); // unknown or listed twice
    return static_cast<int>(standing);
}

void GiveMedals(Call& call) {
    for (const Json::Value& row : call.Master.Table("playerBattle", "ClearReward"))
        SendPresent(call, row["itemKind"].asInt(), row["itemId"].asInt(), row["count"].asInt(),
                    Reason::Arena);
}

void Score(Call& call, const Contest& contest, bool isWon) {
    constexpr int pointsForWin = 100, pointsForLoss = 10, pointsForEachStanding = 5;
    constexpr int pointsForEachWinBefore = 2, mostWinsBefore = 10; // in a row
    Json::Value& entry = call.Player.ChangeUnsent(ArenaEntry);
    const Json::Value& fighters = entry["deck"]["characters"];
    const int standing = CountStanding(call, fighters);
    const int points = isWon ? pointsForWin : pointsForLoss;
    const int winsBefore = std::min(entry["consecutiveWinCount"].asInt(), mostWinsBefore);
    const int bonus = isWon ? standing * pointsForEachStanding + winsBefore * pointsForEachWinBefore : 0;
    const int boost = (points + bonus) * BoostOf(call, contest, fighters) / 100;

    const auto add = [&](const char* count, int amount) { entry[count] = entry[count].asInt() + amount; };
    add("totalPoint", points + bonus + boost);
    add("playCount", 1);
    add(isWon ? "winCount" : "loseCount", 1);
    entry["consecutiveWinCount"] = isWon ? entry["consecutiveWinCount"].asInt() + 1 : 0;
    entry["maxConsecutiveWinCount"] =
        std::max(entry["maxConsecutiveWinCount"].asInt(), entry["consecutiveWinCount"].asInt());
    entry["stage"] = isWon ? std::min(entry["stage"].asInt() + 1, (*contest.Row)["maxStage"].asInt())
                           : std::max(entry["stage"].asInt() - 1, 1); // an easier opponent next time

    EnterRanking(call, contest, entry);
    call.Reply["achieveRankRewardCount"] = RewardReachedRanks(call, contest, entry);
    call.Reply["getPoint"] = points;
    call.Reply["getAddPoint"] = bonus;
    call.Reply["getBoostAddPoint"] = boost;
}

// A fight reported after the final count brings only medals: by then the places are settled and paid.
void End(Call& call) {
    const bool isWon = call.Number("status") == Win;
    const Json::Value facts = EndBattle(call, Kind, Status::NotFoundPlayerBattleSessionData);
    const Contest contest = ContestOf(call, facts["contest"].asInt());
    Count(call, PlayerAction::ArenaFought);
    Json::Value& user = call.Player.Change("user");
    const char* counter = isWon ? "playerBattleWinCount" : "playerBattleLoseCount";
    user[counter] = user[counter].asInt() + 1;
    if (isWon) GiveMedals(call);

    const Json::Value& entry = call.Player.Read(ArenaEntry);
    if (IsFor(contest, entry) && call.Clock.Now() < contest.ResultsKnown) Score(call, contest, isWon);
    for (const char* count : {"totalPoint", "winCount", "loseCount", "consecutiveWinCount", "stage"})
        call.Reply[count] = entry[count];
}

// Results of a contest

void GetLastRanking(Call& call) {
    const Contest contest = RequestedContest(call);
    const Json::Value& entry = EntryIn(call, contest);
    if (call.Clock.Now() < contest.ResultsKnown) throw Refusal(Status::AggregatingPlayerBattleRanking);
    SettleLastContest(call); // sets the entry's "lastRank"
    call.Reply["rank"] = entry["lastRank"];
    call.Reply["totalPoint"] = entry["totalPoint"];
}

void GetReward(Call& call) {
    if (EntryIn(call, RequestedContest(call))["isRewardReceived"].asInt() == 1)
        throw Refusal(Status::AlreadyReceivedPlayerBattleReward);
    GetLastRanking(call);
}

const Category playerBattle{"playerBattle",
                            {{"getOpenList", GetOpenList},
                             {"getRanking", GetRanking},
                             {"getUserProfile", GetUserProfile},
                             {"getReward", GetReward},
                             {"getLastRanking", GetLastRanking},
                             {"getDeckSummary", GetDeckSummary},
                             {"getUserDeck", GetUserDeck},
                             {"updateDeck", UpdateDeck},
                             {"start", Start},
                             {"end", End}}};

} // namespace

} // namespace Server
