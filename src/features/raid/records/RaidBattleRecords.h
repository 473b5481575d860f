#pragma once

#include "records/BattleResultStatus.h"

#include <string>

namespace CoreManager::Raid {

// Identifies a boss of a raid. A boss returns stronger after each defeat.
struct RaidBossStage {
    int32_t RaidId{};
    int32_t Stage{};
    int32_t Level{};
    int32_t Loop{};

    bool operator==(const RaidBossStage&) const = default;
};

// The result of a raid battle.
struct RaidBattleResultModel {
    std::string BossName;
    int32_t DamagePoint{};
    int32_t BoostPoint{}; // extra points from boosts
    int32_t BackgroundId{};
    Core::BattleResultStatus ResultStatus{};
};

} // namespace CoreManager::Raid
