#pragma once

#include "server/players/Player.h"
#include "server/players/RaidCalendar.h"
#include "server/players/RaidRanking.h"

#include <map>
#include <optional>
#include <vector>

namespace Server {

struct Call;
struct Reward;

inline constexpr int64_t DamageForRaidPoint = 5;

// A boss is known by its stage, level and loop.
struct RaidStage {
    int Stage, Level, Loop;
    bool operator==(const RaidStage&) const = default;
};
struct RaidBoss : RaidStage {
    int Number; // in the order in which its team meets them, from 1
    int64_t Hp; // remaining; 0: defeated
    int64_t Damage;
};

// A place in the ranking of a defeated boss for which the player hasn't been rewarded yet.
struct OwedRaidPlace {
    int Boss; // its number
    int RewardGroup;
    int Place;
};

// The state of the current raid that all players share: its bosses, the damage they have taken, and who dealt
// it. The constructor first catches up on the simulated players' attacks.
class RaidBosses {
public:
    // Each team has bosses of its own. A raid in which everybody fights alone has only team 0.
    RaidBosses(Call& call, int teamId);

    const RaidPeriod& Period() const { return m_period; }
    bool IsOpen() const;     // the boss can be fought now
    bool IsCounting() const; // it is over, but the results aren't final yet
    bool IsSettled() const;  // the results are final

    const RaidBoss& Current() { return CurrentOf(m_teamId); }
    std::optional<RaidBoss> Find(const RaidStage& stage); // defeated ones too
    std::optional<RaidBoss> FindFallen(int number);
    int DefeatsOf(int teamId) { return CurrentOf(teamId).Number - 1; }
    int DefeatsIn(int earlierRaid, int teamId) const;
    RaidRanking RankingOf(const RaidBoss& boss) const { return RankingOf(m_teamId, boss.Number); }
    RaidRanking TotalRanking() const { return RankingOf(m_teamId, RaidRanking::OfTheWholeRaid); }

    // Records a player's attack. The next boss appears when the current one is defeated. Points still count
    // for a boss that fell during the battle.
    void Strike(const RaidBoss& boss, int64_t userId, int64_t damage, int64_t points);
    std::vector<OwedRaidPlace> TakeOwedPlaces(int64_t userId); // returns each place only once, latest first
    std::vector<Reward> RewardsFor(int rewardGroup, int place) const;
    void SendEarlierRewards(); // for the player's places in past raids

    const Json::Value& SettingOf(int stage) const; // the stage's row in RaidBossSettingGroup
    const Json::Value& EnemyOf(int stage) const;
    Json::Value MasterTables() const; // all raid tables, with this raid's ID and dates

private:
    RaidRanking RankingOf(int teamId, int boss) const;
    RaidBoss& CurrentOf(int teamId);
    void Store(int teamId, const RaidBoss& boss);
    void Hurt(int teamId, int64_t damage);
    void CloseLast(int raidId, int64_t simulatedUntil);
    int64_t SimulateAttacks(int64_t since); // returns the time up to which they have struck
    RaidBoss NewBoss(int number, const RaidStage& stage) const;
    RaidBoss NextAfter(const RaidBoss& boss) const;
    bool IsOpenAt(int64_t time) const;
    void OverrideHours(Json::Value& rows) const; // of the table RaidMain

    Call& m_call;
    RaidPeriod m_period;
    int m_teamId;
    std::map<int, RaidBoss> m_current; // by team, filled on demand
};

// The team assigned to a player who hasn't chosen one.
int DefaultTeamOf(int64_t userId);

} // namespace Server
