#pragma once

#include <cstdint>

namespace Core {

// Division with explicit rounding, in single precision, as the game's rules require. Results are clamped to
// 32 bits. Division by zero returns the lowest number, or 0 for zero by zero.
struct IntegerUtils {
    static int32_t DivFloor(int32_t dividend, int32_t divisor);
    static int32_t DivFloor(float dividend, int32_t divisor);
    static int32_t DivCeiling(int32_t dividend, int32_t divisor);
    static int32_t DivCeiling(float dividend, int32_t divisor);
    // Rounds halves to the even neighbour, or away from zero if isRoundToEven is false.
    static int32_t DivRound(int32_t dividend, int32_t divisor, bool isRoundToEven);
    static int32_t DivRound(float dividend, int32_t divisor, bool isRoundToEven);

    static bool IsAddingWillOverflow(int32_t x, int32_t y);

    // Rounds towards zero and clamps to 32 bits. Returns 0 for NaN.
    static int32_t Truncate(double number);
};

} // namespace Core
