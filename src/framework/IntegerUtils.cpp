#include "framework/IntegerUtils.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace Core {
namespace {

using Limits = std::numeric_limits<int32_t>;

// Truncate turns the infinity into the lowest number.
float Quotient(float dividend, int32_t divisor) {
    if (divisor == 0) return dividend == 0 ? 0.0f : -std::numeric_limits<float>::infinity();
    return dividend / static_cast<float>(divisor);
}

} // namespace

int32_t IntegerUtils::DivFloor(int32_t dividend, int32_t divisor) {
    return DivFloor(static_cast<float>(dividend), divisor);
}
int32_t IntegerUtils::DivFloor(float dividend, int32_t divisor) {
    return Truncate(std::floor(Quotient(dividend, divisor)));
}
int32_t IntegerUtils::DivCeiling(int32_t dividend, int32_t divisor) {
    return DivCeiling(static_cast<float>(dividend), divisor);
}
int32_t IntegerUtils::DivCeiling(float dividend, int32_t divisor) {
    return Truncate(std::ceil(Quotient(dividend, divisor)));
}
int32_t IntegerUtils::DivRound(int32_t dividend, int32_t divisor, bool isRoundToEven) {
    return DivRound(static_cast<float>(dividend), divisor, isRoundToEven);
}
int32_t IntegerUtils::DivRound(float dividend, int32_t divisor, bool isRoundToEven) {
    const double quotient = Quotient(dividend, divisor);
    return Truncate(isRoundToEven ? std::nearbyint(quotient) : std::round(quotient));
}

bool IntegerUtils::IsAddingWillOverflow(int32_t x, int32_t y) {
    const int64_t sum = int64_t{x} + y;
    return sum < Limits::min() || sum > Limits::max();
}

int32_t IntegerUtils::Truncate(double number) {
    if (std::isnan(number)) return 0;
    return static_cast<int32_t>(std::clamp<double>(number, Limits::min(), Limits::max()));
}

} // namespace Core
