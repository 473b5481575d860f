#pragma once

#include "records/BattleResultStatus.h"

#include <string>

namespace CoreManager::Raid {

// Which boss of a raid: it comes back stronger after each defeat.
struct RaidBossStage {
    int32_t RaidId{};
    int32_t Stage{};
    int32_t Level{};
    int32_t Loop{};

    bool operator==(const RaidBossStage&) const = default;
};

// What came of a raid battle.
struct RaidBattleResultModel {
    std::string BossName;
    int32_t DamagePoint{};
    int32_t BoostPoint{}; // on top, thanks to the characters who fought
    int32_t BackgroundId{};
    Core::BattleResultStatus ResultStatus{};
};

} // namespace CoreManager::Raid
