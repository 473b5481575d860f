#pragma once

#include <cstdint>

namespace Core {

// Division with a chosen rounding, in single precision as the game's rules have it. Beyond the range of 32
// bits the result is the nearest end of it; a division by zero gives the lowest number, of zero by zero 0.
struct IntegerUtils {
    static int32_t DivFloor(int32_t dividend, int32_t divisor);
    static int32_t DivFloor(float dividend, int32_t divisor);
    static int32_t DivCeiling(int32_t dividend, int32_t divisor);
    static int32_t DivCeiling(float dividend, int32_t divisor);
    // A half goes to the even neighbour, or else away from zero.
    static int32_t DivRound(int32_t dividend, int32_t divisor, bool isRoundToEven);
    static int32_t DivRound(float dividend, int32_t divisor, bool isRoundToEven);

    static bool IsAddingWillOverflow(int32_t x, int32_t y);

    // Cut towards zero, within the range of 32 bits; 0 for what is no number.
    static int32_t Truncate(double number);
};

} // namespace Core
