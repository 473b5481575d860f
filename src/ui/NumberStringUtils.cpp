#include "ui/NumberStringUtils.h"

#include "engine/text/Format.h"
#include "texts/CommonMessages.h"

#include <algorithm>

namespace Gui {

using Engine::Format;

std::string NumberStringUtils::ConvertCountToStringLimitDigits(int32_t value, int32_t digits) {
    constexpr int32_t MaxDigits = 10; // no value has more
    int64_t limit = 0;                // the highest number with that many digits
    for (int32_t digit = 0; digit < std::min(digits, MaxDigits); ++digit) limit = limit * 10 + 9;
    return value <= limit ? std::to_string(value) : Format("{0}+", limit);
}

std::string NumberStringUtils::ToItemDisplayString(int32_t count) {
    return count >= 10'000 ? Format(MessageConstants::ItemNum10k, count / 10'000) : Format("x{0}", count);
}

std::string NumberStringUtils::ToLargeDisplayString(int64_t number) {
    if (number >= 100'000'000) return Format(MessageConstants::NumHundredMillion, number / 100'000'000);
    if (number >= 10'000) return Format(MessageConstants::Num10k, number / 10'000);
    return std::to_string(number);
}

} // namespace Gui
