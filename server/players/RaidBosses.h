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
    int64_t Hp; // what is left; 0: it has fallen
    int64_t Damage;
};

// A place in the ranking of a fallen boss, for which a player has got nothing yet.
struct OwedRaidPlace {
    int Boss; // its number
    int RewardGroup;
    int Place;
};

// What all players share of the raid that is on: its bosses with their wounds, and who has hurt them how
// much. Making one lets the others strike up to now.
class RaidBosses {
public:
    // Each team has bosses of its own. A raid in which everybody fights alone has only team 0.
    RaidBosses(Call& call, int teamId);

    const RaidPeriod& Period() const { return m_period; }
    bool IsOpen() const;     // the boss can be fought now
    bool IsCounting() const; // it is over, and the teams' places are not settled yet
    bool IsSettled() const;  // they are

    const RaidBoss& Current() { return CurrentOf(m_teamId); }
    std::optional<RaidBoss> Find(const RaidStage& stage); // also one who has fallen
    std::optional<RaidBoss> FindFallen(int number);
    int DefeatsOf(int teamId) { return CurrentOf(teamId).Number - 1; }
    int DefeatsIn(int earlierRaid, int teamId) const;
    RaidRanking RankingOf(const RaidBoss& boss) const { return RankingOf(m_teamId, boss.Number); }
    RaidRanking TotalRanking() const { return RankingOf(m_teamId, RaidRanking::OfTheWholeRaid); }

    // When nothing is left of the current boss, the next one comes. One who fell while somebody was fighting
    // still counts the points.
    void Strike(const RaidBoss& boss, int64_t userId, int64_t damage, int64_t points);
    std::vector<OwedRaidPlace> TakeOwedPlaces(int64_t userId); // each is told once, the latest first
    std::vector<Reward> RewardsFor(int rewardGroup, int place) const;
    void SendEarlierRewards(); // what the player's places in raids that are over have brought

    const Json::Value& SettingOf(int stage) const; // its rows of the raid's tables
    const Json::Value& EnemyOf(int stage) const;
    Json::Value MasterTables() const; // all of them, with the raid's own number and dates

private:
    RaidRanking RankingOf(int teamId, int boss) const;
    RaidBoss& CurrentOf(int teamId);
    void Store(int teamId, const RaidBoss& boss);
    void Hurt(int teamId, int64_t damage);
    void CloseLast(int raidId, int64_t struck);
    int64_t LetOthersStrike(int64_t since); // until when they have
    RaidBoss NewBoss(int number, const RaidStage& stage) const;
    RaidBoss NextAfter(const RaidBoss& boss) const;
    bool IsOpenAt(int64_t time) const;
    void HoldTimes(Json::Value& times) const;

    Call& m_call;
    RaidPeriod m_period;
    int m_teamId;
    std::map<int, RaidBoss> m_current; // by team, once known
};

// The team of somebody who hasn't chosen one.
int TeamByChance(int64_t userId);

} // namespace Server
