#include "engine/text/Format.h"

#include <gtest/gtest.h>

namespace Engine {

TEST(FormatTest, Numbers) {
    const struct {
        FormatValue Value;
        const char* Form;
        const char* Text;
    } cases[] = {
        {1234567, "", "1234567"},
        {-5, "00", "-05"},
        {7, "d2", "07"},
        {123, "d1", "123"},
        {0, "d", "0"},
        {0, "0", "0"},
        {1234567, "#,0", "1,234,567"},
        {-1234, "N0", "-1,234"},
        {999, "#,0", "999"},
        {int64_t{-9223372036854775807} - 1, "", "-9223372036854775808"},
        {12.5f, "", "12.5"},
        {50.0f, "", "50"},
        {0.1f, "", "0.1"},
        {1.0f / 3, "", "0.3333333"},
        {1.0 / 3, "", "0.333333333333333"},
        {12345678.0f, "", "1.234568E+07"},
        {-0.0f, "", "0"},
        {2.675, "0.00", "2.68"}, // although the binary value is slightly lower
        {0.25f, "0.0", "0.3"},
        {-0.25f, "f1", "-0.3"},
        {0.04f, "0.0", "0.0"},
        {-0.04f, "0.0", "0.0"},
        {9.996, "F2", "10.00"},
        {9.5, "0", "10"},
        {0.4, "0", "0"},
        {3, "F", "3.00"},
        {1, "P", "100.00%"},
        {0.03f, "P1", "3.0%"},
        {0.05f, "0.00%", "5.00%"},
        {1234.5, "#,0.0", "1,234.5"},
        {0.001, "0.00", "0.00"},
        {100.0, "0", "100"},
        {true, "", "True"},
        {"text", "00", "text"},
    };
    for (const auto& [value, form, text] : cases) EXPECT_EQ(value.ToString(form), text) << form;
}

TEST(FormatTest, PlaceholdersAreFilledInOnePass) {
    EXPECT_EQ(Format("{1}と{0}と{1}", "{1}", std::string("<b>")), "<b>と{1}と<b>");
    EXPECT_EQ(Format("{0:0}分{1:00}秒", 3, 7), "3分07秒");
    EXPECT_EQ(Format("{{{0}}}", 1), "{1}");
    EXPECT_EQ(Format("{0:yyyy年M月}", DateTime::Of(2024, 3, 1)), "2024年3月");
    for (const char* wrong : {"{1}", "{", "}", "{a}", "{0", "{}", "{0 }", "{-1}"})
        EXPECT_THROW(Format(wrong, 5), FormatError) << wrong;
}

} // namespace Engine
