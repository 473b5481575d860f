#pragma once

#include "server/calls/Refusal.h"
#include "server/players/UserConfig.h"

namespace Server {

struct Call;

// What comes back by itself with time. The record "user" holds its value, the seconds that had then run
// towards the next point, and the time of both.
struct PointKind {
    const char* Value;
    const char* RemainSec;
    const char* Date;
    UserConfig CapConfig; // None: the stamina of the player's rank
    UserConfig PeriodConfig;
};

inline constexpr PointKind Stamina{"stamina", "remainSec", "recoveryDate", UserConfig::None,
                                   UserConfig::SecondsPerStamina};
inline constexpr PointKind RaidPoint{"raidPoint", "raidRemainSec", "raidRecoveryDate",
                                     UserConfig::MostRaidPoints, UserConfig::SecondsPerRaidPoint};
inline constexpr PointKind PlayerBattlePoint{"playerBattlePoint", "playerBattleRemainSec",
                                             "playerBattleRecoveryDate", UserConfig::MostPlayerBattlePoints,
                                             UserConfig::SecondsPerPlayerBattlePoint};
inline constexpr PointKind PlayerRankBattlePoint{
    "playerRankBattlePoint", "playerRankBattleRemainSec", "playerRankBattleRecoveryDate",
    UserConfig::MostPlayerRankBattlePoints, UserConfig::SecondsPerPlayerRankBattlePoint};

// Brings the record up to now; call it before points are spent or given.
void SettlePoints(Call& call, const PointKind& kind);

// Settles them and takes some away; with too few the call is refused.
void SpendPoints(Call& call, const PointKind& kind, int count, Status refusal);

} // namespace Server
