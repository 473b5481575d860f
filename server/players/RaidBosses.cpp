#include "server/players/RaidBosses.h"

#include "server/calls/Call.h"
#include "server/players/Belongings.h"
#include "server/players/Crowd.h"
#include "server/players/OldRaid.h"
#include "server/players/Presents.h"
#include "server/storage/Database.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace Server {

namespace {

constexpr int64_t World = 0; // the user ID for records that all players share
// The record {id, struck}. The simulated players' attacks have been computed up to the time "struck".
constexpr const char* Note = "raid";
constexpr int Teams = 4;
constexpr int64_t TimeStep = 20 * Minute;
constexpr RaidStage FirstStage{.Stage = 1, .Level = 1, .Loop = 0};

int64_t DamagePerVisit(const CrowdPlayer& player) {
    return int64_t{10} * player.Level * player.Level;
}

int IntAt(const Rows& rows, int column) {
    return static_cast<int>(rows.Integer(column));
}
RaidBoss ReadBoss(const Rows& rows) { // stage, level, loop, number, hp, damage
    const RaidStage stage{IntAt(rows, 0), IntAt(rows, 1), IntAt(rows, 2)};
    return {stage, IntAt(rows, 3), rows.Integer(4), rows.Integer(5)};
}

} // namespace

int DefaultTeamOf(int64_t userId) {
    return 1 + static_cast<int>(userId % Teams);
}

RaidBosses::RaidBosses(Call& call, int teamId)
    : m_call(call), m_period(call.Raids.At(call.Clock.Now())),
      m_teamId(m_period.Type == RaidType::Alone ? 0 : teamId) {
    Player world(call.Database, World);
    MigrateOldRaid(call, world);
    const Json::Value& note = world.Read(Note);
    if (!note.isObject() || note["id"] != m_period.Id) {
        if (note.isObject()) CloseLast(note["id"].asInt(), note["struck"].asInt64());
        Json::Value& raid = world.ChangeUnsent(Note) = Json::objectValue; // which `note` refers to, too
        raid["id"] = m_period.Id;
        raid["struck"] = Json::Int64(m_period.From);
    }
    const int64_t before = note["struck"].asInt64();
    const int64_t until = SimulateAttacks(before);
    if (until > before) world.ChangeUnsent(Note)["struck"] = Json::Int64(until);
    world.Save();
}

// Plays the previous raid to its end, even if nobody has looked since. Only the teams' results and the places
// that are still owed a reward are kept.
void RaidBosses::CloseLast(int raidId, int64_t simulatedUntil) {
    const RaidPeriod next = m_period;
    m_period = m_call.Raids.At(simulatedUntil);
    // The calendar no longer knows the previous raid if that one or the next was started by hand.
    if (m_period.Id == raidId) SimulateAttacks(simulatedUntil);
    m_period = next;
    m_current.clear();

    // Each team's latest boss is still standing, so it isn't among the defeats.
    m_call.Database.Execute("INSERT OR REPLACE INTO raid_results(raid_id, team, defeats) "
                            "SELECT ?, team, max(number) - 1 FROM raid_bosses GROUP BY team",
                            {int64_t{raidId}});
    m_call.Database.Execute(
        "INSERT INTO raid_places(user_id, reward_group, place) "
        "SELECT user_id, reward_group, place FROM (SELECT user_id, team, boss, is_owed, "
        "  row_number() OVER (PARTITION BY team, boss ORDER BY points DESC, user_id) AS place "
        "FROM raid_fighters) "
        "JOIN raid_bosses USING (team) WHERE number = boss AND hp = 0 AND is_owed = 1");
    m_call.Database.Execute("DELETE FROM raid_fighters");
    m_call.Database.Execute("DELETE FROM raid_bosses");
}

int RaidBosses::DefeatsIn(int earlierRaid, int teamId) const {
    Rows rows = m_call.Database.Query("SELECT defeats FROM raid_results WHERE raid_id = ? AND team = ?",
                                      {int64_t{earlierRaid}, int64_t{teamId}});
    return rows.Next() ? IntAt(rows, 0) : 0;
}

// Bosses

RaidBoss& RaidBosses::CurrentOf(int teamId) {
    const auto known = m_current.find(teamId);
    if (known != m_current.end()) return known->second;
    Rows rows = m_call.Database.Query("SELECT stage, level, loop, number, hp, damage FROM raid_bosses "
                                      "WHERE team = ? ORDER BY number DESC LIMIT 1",
                                      {int64_t{teamId}});
    if (rows.Next()) return m_current.emplace(teamId, ReadBoss(rows)).first->second;
    RaidBoss& first = m_current.emplace(teamId, NewBoss(/*number=*/1, FirstStage)).first->second;
    Store(teamId, first);
    return first;
}

std::optional<RaidBoss> RaidBosses::Find(const RaidStage& stage) {
    if (Current() == stage) return Current();
    Rows rows = m_call.Database.Query("SELECT stage, level, loop, number, hp, damage FROM raid_bosses "
                                      "WHERE team = ? AND stage = ? AND level = ? AND loop = ?",
                                      {m_teamId, stage.Stage, stage.Level, stage.Loop});
    return rows.Next() ? std::optional(ReadBoss(rows)) : std::nullopt;
}

std::optional<RaidBoss> RaidBosses::FindFallen(int number) {
    Rows rows = m_call.Database.Query("SELECT stage, level, loop, number, hp, damage FROM raid_bosses "
                                      "WHERE team = ? AND number = ? AND hp = 0",
                                      {m_teamId, number});
    return rows.Next() ? std::optional(ReadBoss(rows)) : std::nullopt;
}

void RaidBosses::Store(int teamId, const RaidBoss& boss) {
    m_call.Database.Execute(
        "INSERT OR REPLACE INTO raid_bosses(team, number, stage, level, loop, hp, damage, "
        "reward_group) VALUES (?, ?, ?, ?, ?, ?, ?, ?)",
        {teamId, boss.Number, boss.Stage, boss.Level, boss.Loop, boss.Hp, boss.Damage,
         SettingOf(boss.Stage)["raid_ranking_reward_group"].asInt64()});
}

const Json::Value& RaidBosses::SettingOf(int stage) const {
    for (const Json::Value& row : m_call.Master.Table("raid", "RaidBossSettingGroup"))
        if (row["raid_id"] == static_cast<int>(m_period.Type) && row["stage"] == stage) return row;
    return Json::Value::nullSingleton();
}

const Json::Value& RaidBosses::EnemyOf(int stage) const {
    return m_call.Master.Find("raid", "RaidEnemyDeck", "enemy_deck_id",
                              SettingOf(stage)["raid_enemy_deck_id"]);
}

// Must match the HP that the game computes itself, in single precision.
RaidBoss RaidBosses::NewBoss(int number, const RaidStage& stage) const {
    const Json::Value& deck = EnemyOf(stage.Stage);
    const Json::Value& enemy = m_call.Master.Find("enemy", "EnemyMain", "character_id", deck["enemy1_id"]);
    const int hp = enemy["min_hp"].asInt() + enemy["add_hp"].asInt() * (stage.Level - 1);
    const float factor = static_cast<float>(deck["enemy1_hp_correction"].asInt()) / 1000.f;
    const auto correctedHp = static_cast<int64_t>(std::floor(factor * static_cast<float>(hp)));
    return {stage, number, correctedHp, /*Damage=*/0};
}

// A boss comes back stronger until it reaches its highest level, then the next one comes. The last one keeps
// coming back.
RaidBoss RaidBosses::NextAfter(const RaidBoss& boss) const {
    const int next = boss.Number + 1;
    if (boss.Level < SettingOf(boss.Stage)["enemy_lv_limit"].asInt())
        return NewBoss(next, {boss.Stage, boss.Level + 1, boss.Loop});
    if (!SettingOf(boss.Stage + 1).isNull())
        return NewBoss(next, {boss.Stage + 1, boss.Level + 1, boss.Loop});
    return NewBoss(next, {boss.Stage, boss.Level, boss.Loop + 1});
}

// Battles

RaidRanking RaidBosses::RankingOf(int teamId, int boss) const {
    return {m_call.Database, teamId, boss};
}

void RaidBosses::Strike(const RaidBoss& boss, int64_t userId, int64_t damage, int64_t points) {
    RankingOf(boss).Add(userId, points, RaidRanking::RewardOwed);
    TotalRanking().Add(userId, points, RaidRanking::NoReward);
    if (boss.Number == Current().Number) Hurt(m_teamId, damage);
}

void RaidBosses::Hurt(int teamId, int64_t damage) {
    RaidBoss& current = CurrentOf(teamId);
    const int64_t taken = std::min(damage, current.Hp);
    current.Hp -= taken;
    current.Damage += taken;
    Store(teamId, current);
    if (current.Hp > 0) return;
    current = NextAfter(current);
    Store(teamId, current);
}

// Replays the attacks in short time steps, so that those after a boss's defeat hit the next boss.
int64_t RaidBosses::SimulateAttacks(int64_t since) {
    const auto attack = [this](const CrowdPlayer& player) {
        const int team = m_period.Type == RaidType::Alone ? 0 : DefaultTeamOf(player.Id);
        const int64_t damage = DamagePerVisit(player), points = damage / DamageForRaidPoint;
        RankingOf(team, CurrentOf(team).Number).Add(player.Id, points, RaidRanking::NoReward);
        RankingOf(team, RaidRanking::OfTheWholeRaid).Add(player.Id, points, RaidRanking::NoReward);
        Hurt(team, damage);
    };

    const int64_t until = std::min(m_call.Clock.Now(), m_period.To);
    if (since + TimeStep > until) return since;
    const std::vector<CrowdPlayer> crowd = Crowd(m_call);
    int64_t time = since;
    for (; time + TimeStep <= until; time += TimeStep) {
        if (!IsOpenAt(time)) continue;
        for (const CrowdPlayer& player : crowd) {
            const int visits = VisitsBetween(player, time, time + TimeStep);
            for (int visit = 0; visit < visits; ++visit) attack(player);
        }
    }
    return time;
}

std::vector<OwedRaidPlace> RaidBosses::TakeOwedPlaces(int64_t userId) {
    Database& database = m_call.Database;
    std::vector<OwedRaidPlace> places;
    Rows fallen =
        database.Query("SELECT team, number, reward_group FROM raid_fighters JOIN raid_bosses USING (team) "
                       "WHERE user_id = ? AND is_owed = 1 AND number = boss AND hp = 0 "
                       "ORDER BY number DESC",
                       {userId});
    while (fallen.Next()) {
        const int team = IntAt(fallen, 0), boss = IntAt(fallen, 1), rewardGroup = IntAt(fallen, 2);
        places.push_back({boss, rewardGroup, RankingOf(team, boss).PlaceOf(userId)});
    }
    if (places.empty()) return places;
    database.Execute(
        "UPDATE raid_fighters SET is_owed = 0 WHERE user_id = ? AND is_owed = 1 AND EXISTS (SELECT * FROM "
        "raid_bosses WHERE raid_bosses.team = raid_fighters.team AND number = boss AND hp = 0)",
        {userId});
    return places;
}

std::vector<Reward> RaidBosses::RewardsFor(int rewardGroup, int place) const {
    for (const Json::Value& row : m_call.Master.Table("raid", "RaidRankingRewardGroup")) {
        if (row["raid_reward_group"] != rewardGroup) continue;
        const int last = row["end_rank"].asInt(); // 0: covers all that remain
        if (place >= row["start_rank"].asInt() && (last == 0 || place <= last)) return RewardsIn(row);
    }
    return {};
}

void RaidBosses::SendEarlierRewards() {
    const int64_t userId = m_call.Player.Id();
    Rows places =
        m_call.Database.Query("SELECT reward_group, place FROM raid_places WHERE user_id = ?", {userId});
    while (places.Next()) SendPresents(m_call, RewardsFor(IntAt(places, 0), IntAt(places, 1)), Reason::Raid);
    m_call.Database.Execute("DELETE FROM raid_places WHERE user_id = ?", {userId});
}

// Times

bool RaidBosses::IsOpen() const {
    return IsOpenAt(m_call.Clock.Now());
}

bool RaidBosses::IsCounting() const {
    const int64_t now = m_call.Clock.Now();
    const Json::Value& row =
        m_call.Master.Find("raid", "RaidMain", "raid_id", static_cast<int>(m_period.Type));
    const int countingSeconds = row["aggregate_time"].asInt();
    return now > m_period.To && now <= m_period.To + countingSeconds;
}

bool RaidBosses::IsSettled() const {
    return m_call.Clock.Now() > m_period.To && !IsCounting();
}

bool RaidBosses::IsOpenAt(int64_t time) const {
    if (time < m_period.From || time > m_period.To) return false;
    if (m_period.IsAllDay) return *m_period.IsAllDay;
    const std::string timeOfDay = ServerClock::DateText(time).substr(DayLength); // "HHmmss", as in the table
    return std::ranges::any_of(m_call.Master.Table("raid", "RaidMain"), [&](const Json::Value& row) {
        return row["raid_id"] == static_cast<int>(m_period.Type) &&
               row["start_time_at"].asString() <= timeOfDay && timeOfDay <= row["end_time_at"].asString();
    });
}

Json::Value RaidBosses::MasterTables() const {
    Json::Value tables;
    for (const char* name : {"RaidMain", "RaidBossSettingGroup", "RaidRankingRewardGroup", "RaidEnemyDeck",
                             "RaidBattleRewardGroup", "RaidBattlePointBoost", "RaidBattlePointBoostCondition",
                             "RaidTeamGroup", "RaidTeamRankRewardGroup"}) {
        tables[name] = Json::arrayValue;
        for (Json::Value row : m_call.Master.Table("raid", name)) {
            if (row.isMember("raid_id")) { // the files have the type of raid there
                if (row["raid_id"] != static_cast<int>(m_period.Type)) continue;
                row["raid_id"] = m_period.Id;
            }
            tables[name].append(std::move(row));
        }
    }
    for (Json::Value& row : tables["RaidMain"]) {
        row["entry_from_date"] = ServerClock::DateText(m_period.EntryFrom);
        row["from_date"] = ServerClock::DateText(m_period.From);
        row["to_date"] = ServerClock::DateText(m_period.To);
        row["to_date_end"] = ServerClock::DateText(m_period.ToEnd);
    }
    if (m_period.IsAllDay.has_value()) OverrideHours(tables["RaidMain"]);
    return tables;
}

// Replaces the boss's opening hours: with the whole day or, to keep it closed now, with hours in the other
// half of the day.
void RaidBosses::OverrideHours(Json::Value& rows) const {
    rows.resize(1); // there is a row for each time of day at which the boss is open
    const auto open = [&](const char* from, const char* to) {
        rows[0]["start_time_at"] = from;
        rows[0]["end_time_at"] = to;
    };
    const bool isMorning = m_call.Clock.DateText().substr(DayLength) < "120000";
    if (*m_period.IsAllDay)
        open("000000", "235959");
    else if (isMorning)
        open("180000", "235959");
    else
        open("000000", "055959");
}

} // namespace Server
