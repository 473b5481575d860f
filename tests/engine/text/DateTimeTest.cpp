#include "engine/text/DateTime.h"

#include "engine/text/Format.h"

#include <gtest/gtest.h>

namespace Engine {

TEST(DateTimeTest, ParsesAndFormatsWithPatterns) {
    const DateTime date = DateTime::Of(2024, 2, 29, 9, 5, 7);
    const struct {
        const char* Pattern;
        const char* Text;
    } cases[] = {
        {"yyyyMMddHHmmss", "20240229090507"},
        {"yyyy/MM/dd（ddd）HH:mm:ss", "2024/02/29（木）09:05:07"},
        {"yyyy年M月d日 H時m分s秒", "2024年2月29日 9時5分7秒"},
        {"更新日時 yyyy/MM/dd HH:mm:ss", "更新日時 2024/02/29 09:05:07"},
    };
    for (const auto& [pattern, text] : cases) {
        EXPECT_EQ(date.ToString(pattern), text);
        EXPECT_EQ(DateTime::Parse(text, pattern), date) << text;
    }
    EXPECT_EQ(DateTime::Parse("000130", "HHmmss").TimeOfDay().TotalSeconds(), 90);
}

TEST(DateTimeTest, RefusesInvalidDates) {
    for (const char* text : {"", "2024022909050", "202402290905070", "20230229000000", "20241301000000",
                             "20240101240000", "20240101006000", "2024-1-01000000", "00000101000000"}) {
        EXPECT_FALSE(DateTime::TryParse(text, "yyyyMMddHHmmss")) << text;
        EXPECT_THROW(DateTime::Parse(text, "yyyyMMddHHmmss"), FormatError) << text;
    }
}

TEST(DateTimeTest, CalendarArithmetic) {
    EXPECT_EQ(DateTime::Of(1, 1, 1).Ticks, 0);
    EXPECT_EQ(DateTime::UtcOfUnix(0), DateTime::Of(1970, 1, 1));
    EXPECT_EQ(DateTime::Of(2024, 1, 31, 12).AddMonths(1), DateTime::Of(2024, 2, 29, 12));
    EXPECT_EQ(DateTime::Of(2024, 3, 3).DayOfWeek(), 0);
    EXPECT_EQ(DateTime::Of(1999, 12, 31, 23, 59, 59).AddSeconds(1), DateTime::Of(2000, 1, 1));
    EXPECT_THROW(DateTime::Of(9999, 12, 31).AddDays(1), std::out_of_range);
    EXPECT_THROW(DateTime{}.AddSeconds(-1), std::out_of_range);
    const TimeSpan span = DateTime::Of(2024, 1, 1) - DateTime::Of(2024, 1, 2, 2, 3, 4);
    EXPECT_EQ(span.Days(), -1);
    EXPECT_EQ(span.Hours(), -2);
    EXPECT_EQ(span.Minutes(), -3);
    EXPECT_EQ(span.Seconds(), -4);
}

} // namespace Engine
