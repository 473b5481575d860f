#include "engine/text/Utf.h"

#include <gtest/gtest.h>

namespace Engine {

TEST(UtfTest, CountsAndCutsUtf16Units) {
    const std::string text = "aé剣𠮷!";
    EXPECT_EQ(Utf16Length(text), 6u);
    EXPECT_EQ(FirstUtf16Units(text, 4), "aé剣");
    EXPECT_EQ(FirstUtf16Units(text, 5), "aé剣𠮷");
    EXPECT_EQ(FirstUtf16Units(text, 99), text);
    EXPECT_EQ(FromCharacters(ToCharacters(text)), text);
}

TEST(UtfTest, InvalidBytesBecomeReplacementCharacters) {
    const struct {
        std::string_view Text;
        std::u32string Characters;
    } cases[] = {
        {"a\xE5\x89", U"a\uFFFD\uFFFD"},         // cut off
        {"\xC0\x80", U"\uFFFD\uFFFD"},           // longer than necessary
        {"\xED\xA0\x80", U"\uFFFD\uFFFD\uFFFD"}, // half a surrogate pair
        {"\xFF!", U"\uFFFD!"},
    };
    for (const auto& [text, characters] : cases) EXPECT_EQ(ToCharacters(text), characters);
}

} // namespace Engine
