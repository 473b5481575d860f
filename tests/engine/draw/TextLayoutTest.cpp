#include "engine/draw/TextLayout.h"

#include "engine/ProgramWide.h"
#include "engine/text/RichTag.h"
#include "engine/text/Utf.h"

#include <gtest/gtest.h>

namespace TextLayoutTests {

using namespace Engine;

std::string Show(const TextLayout& layout, const TextLayout::Line& line) {
    std::string shown;
    for (size_t index = line.First; index < line.End; ++index)
        AppendCharacter(shown, layout.Letters()[index].Character);
    return shown;
}

class TextLayoutTest : public testing::Test {
protected:
    ~TextLayoutTest() override { EndProgram(); }
};

TEST_F(TextLayoutTest, InvalidTagsAreShownAsText) {
    struct Case {
        std::string Text, Shown;
    };
    for (const Case& test : {
             Case{"<color=red>赤</color>い", "赤い"},
             Case{"<#FF88FF>桃<size=30><b><i>色</i></b></size>", "桃色"},
             Case{"<color=purple>x</color>", "<color=purple>x</color>"},
             Case{"<color=#12345G>x", "<color=#12345G>x"},
             Case{"<size=999999999999>x", "<size=999999999999>x"},
             Case{"1 < 2 > 0 <", "1 < 2 > 0 <"},
             Case{"<color=re", "<color=re"},
             Case{"</b><><BR><color=>", "</b><><BR><color=>"},
         }) {
        const TextLayout layout(test.Text, {});
        EXPECT_EQ(Show(layout, layout.Lines().at(0)), test.Shown);
        const TextLayout plain(test.Text, {.IsRich = false});
        EXPECT_EQ(Show(plain, plain.Lines().at(0)), test.Text);
    }
}

TEST_F(TextLayoutTest, TagsInPlayerNamesHaveNoEffect) {
    const std::string name = "<size=90></b>影";
    const TextLayout layout("<b>" + EscapeRichText(name) + "</b>", {.FontSize = 20});
    EXPECT_EQ(Show(layout, layout.Lines().at(0)), name);
    for (const TextLayout::Letter& letter : layout.Letters())
        EXPECT_TRUE(letter.IsBold && letter.FontSize == 20);
}

TEST_F(TextLayoutTest, NestedTagsEndIndependently) {
    const TextLayout layout("<color=#FF0000>a<size=40>b<color=#0000FF>c</size>d</color>e</color>f<#00FF00>g",
                            {.FontSize = 20});
    const Colour red{1, 0, 0}, green{0, 1, 0}, blue{0, 0, 1};
    const std::pair<std::optional<Colour>, float> expected[] = {{red, 20}, {red, 40}, {blue, 40}, {blue, 20},
                                                                {red, 20}, {{}, 20},  {green, 20}};
    for (size_t index = 0; index < std::size(expected); ++index) {
        const TextLayout::Letter& letter = layout.Letters().at(index);
        EXPECT_EQ(letter.OwnColour, expected[index].first) << index;
        EXPECT_EQ(letter.FontSize, expected[index].second) << index;
    }
    EXPECT_EQ(layout.Letters().at(1).Position.Y, layout.Letters().at(0).Position.Y);
}

TEST_F(TextLayoutTest, BreaksLinesOnlyWhereAllowed) {
    struct Case {
        std::string Text;
        float Width; // in Japanese characters
        std::vector<std::string> Lines;
    };
    for (const Case& test : {
             Case{"あいうえおか", 4, {"あいうえ", "おか"}},
             Case{"あい\nうえおか", 4, {"あい\n", "うえおか"}},
             Case{"take the sword now", 5, {"take the ", "sword ", "now"}},
             Case{"合計1234円です", 4, {"合", "計1234", "円です"}},
             Case{"行きましょう", 4, {"行きま", "しょう"}},
             Case{"風を集めて交換しよう", 6, {"風を集めて", "交換しよう"}},
             Case{"風を集めて交換しようかな", 6, {"風を集めて交", "換しようかな"}}, // without an extra line
             Case{"あいう。え", 3, {"あい", "う。え"}},
             Case{"あい「う」", 3, {"あい", "「う」"}},
             Case{"WWWWWWWWWW", 4, {"WWWW", "WWWW", "WW"}},
             Case{"あいうえ\n", 4, {"あいうえ\n", ""}},
             Case{"あ", 0.5f, {"あ"}},
         }) {
        const TextLayout layout(test.Text, {.FontSize = 20, .WrapWidth = 20 * test.Width});
        std::vector<std::string> lines;
        for (const TextLayout::Line& line : layout.Lines()) lines.push_back(Show(layout, line));
        EXPECT_EQ(lines, test.Lines);
    }
}

TEST_F(TextLayoutTest, TextFitsIntoItsMeasuredWidth) {
    for (const std::string text : {"冒険の準備はできていますか", "Ready for adventure?", "x万 12,345 / 99"}) {
        const TextLayout free(text, {.FontSize = 23});
        const TextLayout boxed(text, {.FontSize = 23, .WrapWidth = free.Size().X});
        EXPECT_EQ(boxed.Lines().size(), 1u) << text;
    }
}

} // namespace TextLayoutTests
