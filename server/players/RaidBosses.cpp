#include "server/players/RaidBosses.h"

#include "server/calls/Call.h"
#include "server/players/Crowd.h"

#include <algorithm>
#include <cmath>

namespace Server {

namespace {

constexpr int64_t World = 0; // whose notes belong to nobody
constexpr int Teams = 4;
constexpr Json::ArrayIndex MostRemembered = 6;
constexpr int64_t Pace = 20 * 60;
constexpr int64_t StrengthOfLevel = 10;

Json::Value& Fighter(Json::Value& fighters, int64_t userId) {
    Json::Value& fighter = fighters[std::to_string(userId)];
    if (fighter.isNull()) fighter["points"] = fighter["battles"] = 0;
    return fighter;
}

void Add(Json::Value& sum, int64_t amount) {
    sum = Json::Int64(sum.asInt64() + amount);
}

int64_t StrikeOf(const CrowdPlayer& player) {
    return StrengthOfLevel * player.Level * player.Level;
}

} // namespace

int TeamByChance(int64_t userId) {
    return 1 + static_cast<int>(userId % Teams);
}

RaidBosses::RaidBosses(Call& call, int teamId)
    : m_call(call), m_period(call.Raids.At(call.Clock.Now())),
      m_teamId(m_period.Type == RaidType::Alone ? 0 : teamId), m_world(call.Database, World),
      m_raid(m_world.ChangeUnsent("raid")) {
    if (!m_raid.isObject() || m_raid["id"] != m_period.Id) {
        if (m_raid.isObject())
            for (const Json::Value& team : m_raid["teams"])
                for (const Json::Value& boss : team["beaten"]) Forget(boss);
        m_raid = Json::objectValue;
        m_raid["id"] = m_period.Id;
        m_raid["struck"] = Json::Int64(m_period.From);
    }
    LetOthersStrike();
}

Json::Value& RaidBosses::TeamOf(int teamId) {
    Json::Value& team = m_raid["teams"][std::to_string(teamId)];
    if (team.isNull()) {
        team["current"] = NewBoss(1, 1, 0);
        team["beaten"] = Json::arrayValue;
        team["totals"] = Json::objectValue;
        team["defeats"] = 0;
    }
    return team;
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

// Exactly what the game counts, which does so in single precision.
Json::Value RaidBosses::NewBoss(int stage, int level, int loop) const {
    const Json::Value& deck = EnemyOf(stage);
    const Json::Value& enemy = m_call.Master.Find("enemy", "EnemyMain", "character_id", deck["enemy1_id"]);
    const int hp = enemy["min_hp"].asInt() + enemy["add_hp"].asInt() * (level - 1);
    const float share = static_cast<float>(deck["enemy1_hp_correction"].asInt()) / 1000.f;
    Json::Value boss;
    boss["stage"] = stage;
    boss["level"] = level;
    boss["loop"] = loop;
    boss["hp"] = Json::Int64(std::floor(share * static_cast<float>(hp)));
    boss["damage"] = 0;
    boss["fighters"] = Json::objectValue;
    boss["rewardGroup"] = SettingOf(stage)["raid_ranking_reward_group"];
    return boss;
}

Json::Value RaidBosses::NextAfter(const Json::Value& boss) const {
    const int stage = boss["stage"].asInt(), level = boss["level"].asInt(), loop = boss["loop"].asInt();
    if (level < SettingOf(stage)["enemy_lv_limit"].asInt()) return NewBoss(stage, level + 1, loop);
    if (!SettingOf(stage + 1).isNull()) return NewBoss(stage + 1, level + 1, loop);
    return NewBoss(stage, level, loop + 1);
}

int64_t RaidBosses::Strike(int teamId, int64_t userId, int64_t damage, int64_t points) {
    Json::Value& team = TeamOf(teamId);
    Json::Value& boss = team["current"];
    const int64_t given = std::min(damage, boss["hp"].asInt64());
    Add(boss["hp"], -given);
    Add(boss["damage"], given);
    for (Json::Value* fighters : {&boss["fighters"], &team["totals"]}) {
        Json::Value& fighter = Fighter(*fighters, userId);
        Add(fighter["points"], points);
        Add(fighter["battles"], 1);
    }
    if (boss["hp"].asInt64() > 0) return given;
    Add(team["defeats"], 1);
    const Json::Value next = NextAfter(boss);
    team["beaten"].insert(0, boss);
    if (team["beaten"].size() > MostRemembered) {
        Forget(team["beaten"][MostRemembered]);
        team["beaten"].resize(MostRemembered);
    }
    boss = next;
    return given;
}

// Real players who have not looked since keep their places in its ranking.
void RaidBosses::Forget(const Json::Value& boss) {
    Json::Value& unpaid = m_world.ChangeUnsent("raidUnpaid");
    if (!unpaid.isObject()) unpaid = Json::objectValue;
    int place = 0;
    for (const auto& [id, fighter] : RankingOf(boss["fighters"])) {
        ++place;
        const std::string userCd = std::to_string(id);
        if (fighter["isRewarded"].asBool() || FindInCrowd(m_call, userCd)) continue;
        Json::Value& entry = unpaid[userCd].append(Json::objectValue);
        entry["group"] = boss["rewardGroup"];
        entry["place"] = place;
    }
}

Json::Value RaidBosses::TakeUnpaidPlaces(int64_t userId) {
    Json::Value places(Json::arrayValue);
    Json::Value& unpaid = m_world.ChangeUnsent("raidUnpaid");
    if (unpaid.isObject()) unpaid.removeMember(std::to_string(userId), &places);
    return places;
}

// Some at a time, as they would have come: a boss who falls at night leaves the rest of it to the next one.
void RaidBosses::LetOthersStrike() {
    const int64_t until = std::min(m_call.Clock.Now(), m_period.To);
    int64_t since = m_raid["struck"].asInt64();
    if (since + Pace > until) return;
    const std::vector<CrowdPlayer> others = Crowd(m_call);
    for (; since + Pace <= until; since += Pace) {
        if (!IsOpenAt(since)) continue;
        for (const CrowdPlayer& other : others)
            for (int visit = VisitsBetween(other, since, since + Pace); visit > 0; --visit)
                Strike(m_period.Type == RaidType::Alone ? 0 : TeamByChance(other.Id), other.Id,
                       StrikeOf(other), StrikeOf(other) / DamageForRaidPoint);
    }
    m_raid["struck"] = Json::Int64(since);
}

bool RaidBosses::IsOpen() const {
    return IsOpenAt(m_call.Clock.Now());
}

bool RaidBosses::IsCounting() const {
    const int64_t now = m_call.Clock.Now();
    const Json::Value& row =
        m_call.Master.Find("raid", "RaidMain", "raid_id", static_cast<int>(m_period.Type));
    return now > m_period.To && now <= m_period.To + row["aggregate_time"].asInt();
}

bool RaidBosses::IsOpenAt(int64_t time) const {
    if (time < m_period.From || time > m_period.To) return false;
    if (m_period.IsAllDay) return *m_period.IsAllDay;
    const std::string timeOfDay = ServerClock::DateText(time).substr(8);
    return std::ranges::any_of(m_call.Master.Table("raid", "RaidMain"), [&](const Json::Value& row) {
        return row["raid_id"] == static_cast<int>(m_period.Type) &&
               row["start_time_at"].asString() <= timeOfDay && timeOfDay <= row["end_time_at"].asString();
    });
}

std::vector<std::pair<int64_t, Json::Value>> RaidBosses::RankingOf(const Json::Value& fighters) {
    std::vector<std::pair<int64_t, Json::Value>> ranking;
    for (const std::string& id : fighters.getMemberNames())
        ranking.emplace_back(std::stoll(id), fighters[id]);
    std::ranges::stable_sort(ranking, std::greater(),
                             [](const auto& entry) { return entry.second["points"].asInt64(); });
    return ranking;
}

Json::Value RaidBosses::MasterTables() const {
    Json::Value tables;
    for (const char* name : {"RaidMain", "RaidBossSettingGroup", "RaidRankingRewardGroup", "RaidEnemyDeck",
                             "RaidBattleRewardGroup", "RaidBattlePointBoost", "RaidBattlePointBoostCondition",
                             "RaidTeamGroup", "RaidTeamRankRewardGroup"}) {
        tables[name] = Json::arrayValue;
        for (Json::Value row : m_call.Master.Table("raid", name)) {
            if (row.isMember("raid_id")) {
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
    if (m_period.IsAllDay) HoldTimes(tables["RaidMain"]);
    return tables;
}

// One time of day: from morning till night, or in the half of the day that isn't now.
void RaidBosses::HoldTimes(Json::Value& times) const {
    times.resize(1);
    const bool isMorning = m_call.Clock.DateText().substr(8) < "120000";
    times[0]["start_time_at"] = *m_period.IsAllDay || !isMorning ? "000000" : "180000";
    times[0]["end_time_at"] = *m_period.IsAllDay || isMorning ? "235959" : "055959";
}

} // namespace Server
