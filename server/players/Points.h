#pragma once

#include "server/calls/Refusal.h"
#include "server/players/UserConfig.h"

namespace Server {

struct Call;

// Points that recover over time. The first three members name the fields of the record "user" that hold the
// current value, the seconds already counted towards the next point, and the time when both were updated.
struct PointKind {
    const char* Value;
    const char* RemainSec;
    const char* Date;
    UserConfig CapConfig; // None: depends on the player's rank and town
    UserConfig PeriodConfig;
};

inline constexpr PointKind Stamina{"stamina", "remainSec", "recoveryDate", UserConfig::None,
                                   UserConfig::SecondsPerStamina};
inline constexpr PointKind RaidPoint{"raidPoint", "raidRemainSec", "raidRecoveryDate",
                                     UserConfig::MaxRaidPoints, UserConfig::SecondsPerRaidPoint};
inline constexpr PointKind PlayerBattlePoint{"playerBattlePoint", "playerBattleRemainSec",
                                             "playerBattleRecoveryDate", UserConfig::MaxPlayerBattlePoints,
                                             UserConfig::SecondsPerPlayerBattlePoint};
inline constexpr PointKind PlayerRankBattlePoint{
    "playerRankBattlePoint", "playerRankBattleRemainSec", "playerRankBattleRecoveryDate",
    UserConfig::MaxPlayerRankBattlePoints, UserConfig::SecondsPerPlayerRankBattlePoint};

// Adds what has recovered since the last update. Call it before points are spent or given.
void UpdatePoints(Call& call, const PointKind& kind);

// Updates the points, then spends some of them. Refuses the call if there are too few.
void SpendPoints(Call& call, const PointKind& kind, int count, Status refusal);

} // namespace Server
