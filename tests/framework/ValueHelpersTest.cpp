#include "engine/data/JsonRecord.h"
#include "framework/EnumUtils.h"
#include "framework/IntegerUtils.h"
#include "framework/LanguageType.h"
#include "framework/Serialization.h"
#include "framework/StringReplaceUtils.h"

#include <gtest/gtest.h>

namespace Core {
namespace {

TEST(ValueHelpersTest, DivisionSupportsAllRoundingModes) {
    const struct {
        int32_t Dividend, Divisor, Floor, Ceiling, ToEven, AwayFromZero;
    } cases[] = {
        {-7, 2, -4, -3, -4, -4},
        {5, 2, 2, 3, 2, 3},
        {-5, 2, -3, -2, -2, -3},
        {7, 2, 3, 4, 4, 4},
        {16777217, 1, 16777216, 16777216, 16777216, 16777216}, // single precision
        {6, 0, INT32_MIN, INT32_MIN, INT32_MIN, INT32_MIN},
        {0, 0, 0, 0, 0, 0},
    };
    for (const auto& [dividend, divisor, floor, ceiling, toEven, awayFromZero] : cases) {
        EXPECT_EQ(IntegerUtils::DivFloor(dividend, divisor), floor) << dividend;
        EXPECT_EQ(IntegerUtils::DivCeiling(dividend, divisor), ceiling) << dividend;
        EXPECT_EQ(IntegerUtils::DivRound(dividend, divisor, true), toEven) << dividend;
        EXPECT_EQ(IntegerUtils::DivRound(dividend, divisor, false), awayFromZero) << dividend;
    }
    EXPECT_EQ(IntegerUtils::DivFloor(-1e20f, 3), INT32_MIN);
    EXPECT_EQ(IntegerUtils::DivFloor(1e20f, 3), INT32_MAX);
    EXPECT_TRUE(IntegerUtils::IsAddingWillOverflow(INT32_MAX, 1));
    EXPECT_TRUE(IntegerUtils::IsAddingWillOverflow(INT32_MIN, -1));
    EXPECT_FALSE(IntegerUtils::IsAddingWillOverflow(INT32_MAX, -1));
}

TEST(ValueHelpersTest, ParsesAndReturnsEnumeratorNames) {
    EXPECT_EQ(EnumUtils::ParseEnum<LanguageType>("lang_Korean"), LanguageType::LANG_KOREAN);
    EXPECT_EQ(EnumUtils::ParseEnum<LanguageType>("3"), LanguageType::LANG_CHINESE_TRAD);
    EXPECT_EQ(EnumUtils::GetName(LanguageType::LANG_UNKNOWN), "LANG_UNKNOWN");
    EXPECT_EQ(EnumUtils::GetName(LanguageType(7)), "");
    for (const char* wrong : {"", "KOREAN", "3a"})
        EXPECT_THROW(EnumUtils::ParseEnum<LanguageType>(wrong), std::invalid_argument);
    EXPECT_EQ(LanguageTypeExtension::ToLanguageType("ZH-HANT"), LanguageType::LANG_CHINESE_TRAD);
    EXPECT_EQ(LanguageTypeExtension::ToLanguageType("ja"), LanguageType::LANG_UNKNOWN);
    EXPECT_EQ(LanguageTypeExtension::ToAbbrevString(LanguageType::LANG_UNKNOWN), "");
}

TEST(ValueHelpersTest, Texts) {
    EXPECT_EQ(StringReplaceUtils::ReplaceCRLFtoLF("a\r\nb\rc\n\r\r\n"), "a\nb\rc\n\r\n");
    const Serialization<std::string> list{{"a", "b"}};
    EXPECT_EQ(Engine::ToJson(list).ToText(), R"({"target":["a","b"]})");
}

} // namespace
} // namespace Core
