#include "engine/stage/Stage.h"
#include "engine/text/Utf.h"
#include "engine/widgets/InputField.h"
#include "ui/HyphenationJpnUtils.h"
#include "ui/InputFieldCaretAdjustment.h"
#include "ui/LabelUtils.h"
#include "ui/NumberStringUtils.h"

#include <gtest/gtest.h>

namespace Gui {
namespace {

TEST(TextRulesTest, SplitsTextWhereLinesMayBreak) {
    const struct {
        const char* Text;
        const char* Pieces;
    } cases[] = {
        {"", ""},
        {"（テスト）です。", "（テ|ス|ト）|で|す。"},
        {"ABCDEFGHIJ", "ABCDEFGH|IJ"},
        {"「『あ", "「『|あ"},
        {"あ。」", "あ。|」"},
        {"あ\nい", "あ|\n|い"},
        {"<b>強</b>い", "<b>強</b>|い"},
        {"<color=red>強い</color>。次", "<color=red>強|い</color>。|次"},
        {"HP<size=40>100</size>", "HP<size=40>100</size>"},
        {"<color=red>", "<color=red>"},
        {"𠮷野", "𠮷|野"},
    };
    for (const auto& [text, pieces] : cases) {
        std::string joined;
        for (const std::string& piece : HyphenationJpnUtils::GetWordList(text))
            joined += (joined.empty() ? "" : "|") + piece;
        EXPECT_EQ(joined, pieces);
    }
    EXPECT_EQ(HyphenationJpnUtils::GetWordList("<b>強", false).front(), "<b>");
}

TEST(TextRulesTest, WrapsLinesToTheLabelsWidth) {
    const auto measure = [](const std::string& piece) {
        return static_cast<float>(Engine::Utf16Length(piece));
    };
    EXPECT_EQ(HyphenationJpnUtils::GetFormatedText("あいう（えお）。か", 4, measure),
              "あいう\n（え\nお）。か");
    EXPECT_EQ(HyphenationJpnUtils::GetFormatedText("あい\nうえおか", 3, measure), "あい\nうえお\nか");
    EXPECT_EQ(HyphenationJpnUtils::GetFormatedText("ABCDEFGH。あ", 3, measure), "\nABCDEFGH\n。あ");
    EXPECT_EQ(HyphenationJpnUtils::GetFormatedText("あいう「あっ。」", 7, measure), "あいう\n「あっ。」");

    // The width of a label doesn't include trailing spaces.
    const auto measureLabel = [&measure](const std::string& piece) {
        return piece == "　" ? 0 : measure(piece);
    };
    EXPECT_EQ(HyphenationJpnUtils::GetFormatedText("あい？　うえ", 5, measureLabel), "あい？　う\nえ");
    EXPECT_EQ(HyphenationJpnUtils::GetFormatedText("あい？　うえ", 3, measureLabel), "あい？　\nうえ");
}

TEST(TextRulesTest, AbbreviatesLargeNumbers) {
    EXPECT_EQ(NumberStringUtils::ToItemDisplayString(9999), "x9999");
    EXPECT_EQ(NumberStringUtils::ToItemDisplayString(123456), "x12万");
    EXPECT_EQ(NumberStringUtils::ToLargeDisplayString(99'999'999), "9999万");
    EXPECT_EQ(NumberStringUtils::ToLargeDisplayString(100'000'000), "1億");
    EXPECT_EQ(NumberStringUtils::ToLargeDisplayString(-100'000), "-100000");
    EXPECT_EQ(NumberStringUtils::ConvertCountToStringLimitDigits(9999, 4), "9999");
    EXPECT_EQ(NumberStringUtils::ConvertCountToStringLimitDigits(10000, 4), "9999+");
    EXPECT_EQ(LabelUtils::GetNumberToThirdPointString(1234567), "1,234,567");
    EXPECT_EQ(LabelUtils::GetNumberToThirdPointString(-1234), "-1234");
    EXPECT_EQ(LabelUtils::LabelFormat("", 1), "");
}

TEST(TextRulesTest, CaretIsAlignedWithTheText) {
    Engine::SceneObject& object = Engine::SceneObject::Make("name");
    Engine::SceneObject& text = Engine::SceneObject::Make("text", object);
    text.AddComponent<Engine::Label>();
    text.SetAnchoredPosition({5, 12});
    Engine::InputField& field = object.AddComponent<Engine::InputField>();
    object.AddComponent<InputFieldCaretAdjustment>();
    Engine::Stage::Current().Step(0.1f);
    field.Select();
    EXPECT_EQ(object.Find("name Input Caret")->AnchoredPosition(), Engine::Vector2(0, 12));
    Engine::EndProgram();
}

} // namespace
} // namespace Gui
