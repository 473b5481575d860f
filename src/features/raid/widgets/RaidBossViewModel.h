#pragma once

#include "features/raid/records/RaidBattleRecords.h"

#include <array>

namespace Gui::RaidTop {

// A boss of the raid, as screens show it.
struct RaidBossViewModel : CoreManager::Raid::RaidBossStage {
    int32_t BossId{};
    std::string BossName;
    int32_t ChallengedCount{}; // the player's battles against it
    int64_t CumulativeDamage{};
    int64_t RemainHP{};
    int64_t MaxHP{};            // 0 for a boss that the tables don't know
    std::string AppearanceTime; // "HHmmss"
    std::string EndTime;
    int32_t ActiveUsersCount{};
    int32_t ResourceId{}; // its figure
    int32_t BaseId{};     // tells its size
    int32_t BossPositionType{};
    std::array<int32_t, 5>
        AttributeValues{}; // how much more than usual each attribute does to it, in percent

    bool IsKnown() const { return ResourceId > 0; }
    float HpGauge() const { return MaxHP > 0 ? static_cast<float>(RemainHP) / static_cast<float>(MaxHP) : 0; }
};

} // namespace Gui::RaidTop
