#include "features/ngWord/NameCheckUtils.h"

#include <gtest/gtest.h>

namespace CoreManager::NgWord {

TEST(NameCheckUtilsTest, AllowsWhatNamesAreMadeOf) {
    struct Case {
        const char* Text;
        bool IsName, IsPassword;
    };
    for (const Case& text : {
             Case{"", true, true},
             Case{"ミナト-2", true, false},
             Case{"abc!~", true, true},
             Case{"ＡＢｃ", true, true},
             Case{"１２", true, false},
             Case{"a b", false, false},
             Case{"a　b", false, false},
             Case{"a\nb", true, true},
             Case{"a\rb", false, false},
             Case{"「名」", false, false},
             Case{"〜", false, false},
             Case{"☆", false, false},
             Case{"🐉", false, false},
         }) {
        EXPECT_EQ(NameCheckUtils::IsValidString(text.Text), text.IsName) << text.Text;
        EXPECT_EQ(NameCheckUtils::IsValidPasswordString(text.Text), text.IsPassword) << text.Text;
    }
    EXPECT_EQ(NameCheckUtils::ReplaceSpaceAndCRLF(" ミ　ナ\r\nト "), "ミナト");
}

} // namespace CoreManager::NgWord
