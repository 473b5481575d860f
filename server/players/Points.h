#pragma once

#include "server/calls/Refusal.h"

namespace Server {

struct Call;

// What comes back by itself with time. The record "user" holds its value, the seconds that had then run
// towards the next point, and the time of both.
struct PointKind {
    const char* Value;
    const char* RemainSec;
    const char* Date;
    int CapConfig; // row of the table UserConfig; 0: the stamina of the player's rank
    int PeriodConfig;
};

inline constexpr PointKind Stamina{"stamina", "remainSec", "recoveryDate", 0, 5};
inline constexpr PointKind RaidPoint{"raidPoint", "raidRemainSec", "raidRecoveryDate", 10, 19};
inline constexpr PointKind PlayerBattlePoint{"playerBattlePoint", "playerBattleRemainSec",
                                             "playerBattleRecoveryDate", 11, 18};
inline constexpr PointKind PlayerRankBattlePoint{"playerRankBattlePoint", "playerRankBattleRemainSec",
                                                 "playerRankBattleRecoveryDate", 21, 22};

// Brings the record up to now; call it before points are spent or given.
void SettlePoints(Call& call, const PointKind& kind);

// Settles them and takes some away; with too few the call is refused.
void SpendPoints(Call& call, const PointKind& kind, int count, Status refusal);

} // namespace Server
