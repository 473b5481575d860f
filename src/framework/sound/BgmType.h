#pragma once

#include <cstdint>

namespace Core {

enum class BgmType : int32_t {
    Title = 78,
    Home = 79,
    Lottery = 80,
    Quest = 81,
    BattleBgm = 82,
    BattleBoss = 83,
    BattlePVP = 84,
    Shop = 85,
    AdvNormal = 86,
    AdvAnxiety = 87,
    AdvCrises = 88,
    AdvComical = 89,
    BattleRaid = 95,
};

} // namespace Core
