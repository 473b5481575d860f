#include "engine/text/RichTag.h"

#include <gtest/gtest.h>

namespace Engine {

TEST(RichTagTest, RecognisesOnlyCompleteTags) {
    using Kind = RichTag::Kind;
    const struct {
        std::string_view Text;
        Kind What;
        bool IsEnd;
    } tags[] = {
        {"<color=red>", Kind::Colour, false}, {"<color=#ff8000>", Kind::Colour, false},
        {"<#FF8000>", Kind::Colour, false},   {"</color>", Kind::Colour, true},
        {"<size=40>", Kind::Size, false},     {"</size>", Kind::Size, true},
        {"<b>", Kind::Bold, false},           {"</i>", Kind::Italic, true},
    };
    for (const auto& [tag, what, isEnd] : tags) {
        const std::string whole = std::string(tag) + "強";
        std::string_view text = whole;
        const std::optional<RichTag> read = TakeRichTag(text);
        ASSERT_TRUE(read) << tag;
        EXPECT_EQ(read->What, what) << tag;
        EXPECT_EQ(read->IsEnd, isEnd) << tag;
        EXPECT_EQ(text, "強");
    }
    for (std::string_view plain : {"", "強<b>", "<", "<b", "<bold>", "<color=mauve>", "<color>", "<size=big>",
                                   "<size=-1>", "<#FF80>", "</b=1>", "<b=1>", "< b>", "<color=#ff80001>"}) {
        const std::string_view before = plain;
        EXPECT_FALSE(TakeRichTag(plain)) << plain;
        EXPECT_EQ(plain, before);
    }
    std::string_view orange = "<#FF8000>";
    EXPECT_FLOAT_EQ(TakeRichTag(orange)->NewColour.G, 128 / 255.0f);
}

} // namespace Engine
