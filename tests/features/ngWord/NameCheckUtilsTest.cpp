#include "features/ngWord/NameCheckUtils.h"

#include "engine/ProgramWide.h"
#include "features/ngWord/NgWordManager.h"
#include "framework/LibraryManager.h"

#include <gtest/gtest.h>

namespace CoreManager::NgWord {

TEST(NameCheckUtilsTest, AllowsOnlyValidCharacters) {
    struct Case {
        const char* Text;
        bool IsName, IsPassword;
    };
    for (const Case& text : {
             Case{"", true, true},
             Case{"ミナト-2", true, false},
             Case{"奈々", true, false},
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

TEST(NameCheckUtilsTest, FindsForbiddenWordsInAnyUnicodeForm) {
    const auto manager = Engine::MakePtr<NgWordManager>();
    manager->NgWordMaster =
        Engine::MakePtr<NgWordMasterModel>(NgWordMasterModel{{{1, "ばか"}, {2, "殺す"}, {3, "かき"}}});
    Core::LibraryManager::Instance().Regist(manager);
    for (const char* text : {"このばか", "このは\u3099か", "\uF970す"})
        EXPECT_FALSE(NameCheckUtils::IsPermittedWord(text)) << text;
    for (const char* text : {"はか", "かき\u3099", "バカ"})
        EXPECT_TRUE(NameCheckUtils::IsPermittedWord(text)) << text;
    Engine::EndProgram();
}

} // namespace CoreManager::NgWord
