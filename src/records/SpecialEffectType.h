#pragma once

#include <cstdint>

namespace Core {

// The stat that an effect raises.
enum class SpecialEffectType : int32_t {
    Hp = 1001,
    Attack = 1002,
    Defense = 1003,
    Quickness = 1004,
    Critical = 1005,
    Avoid = 1006,
    HitRate = 1007,
    MoveSpeed = 1008,
};

} // namespace Core
