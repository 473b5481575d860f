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
    int64_t MaxHP{};            // 0 if the boss isn't in the tables
    std::string AppearanceTime; // "HHmmss"
    std::string EndTime;
    int32_t ActiveUsersCount{};
    int32_t ResourceId{}; // its figure
    int32_t BaseId{};     // determines its size
    int32_t BossPositionType{};
    std::array<int32_t, 5> AttributeValues{}; // extra damage from each attribute, in percent

    bool IsKnown() const { return ResourceId > 0; }
    float HpGauge() const { return MaxHP > 0 ? static_cast<float>(RemainHP) / static_cast<float>(MaxHP) : 0; }
};

} // namespace Gui::RaidTop
