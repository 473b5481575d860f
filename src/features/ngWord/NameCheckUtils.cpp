#include "features/ngWord/NameCheckUtils.h"

#include "engine/text/Utf.h"
#include "features/ngWord/NgWordManager.h"
#include "framework/LibraryManager.h"
#include "texts/CommonMessages.h"

#include <algorithm>
#include <span>

namespace CoreManager::NgWord {
namespace {

struct CharacterRange {
    char32_t First, Last;
};

constexpr CharacterRange NameCharacters[] = {
    {'\n', '\n'},     {0x21, 0x7E},                       // line breaks, ASCII without the space
    {0x3001, 0x3002}, {U'々', U'〇'},                     // the marks 、。 and 々〆〇
    {0x3041, 0x309F}, {0x30A0, 0x30FF}, {0x31F0, 0x31FF}, // hiragana and katakana
    {0x3400, 0x4DBF}, {0x4E00, 0x9FCF}, {0xF900, 0xFAFF}, // kanji
    {0xFF00, 0xFF3A}, {0xFF41, 0xFF5A},                   // wide ASCII
    {0xFF65, 0xFF9F},                                     // narrow katakana
};
constexpr CharacterRange PasswordCharacters[] = {
    {'\n', '\n'},
    {0x21, 0x7E},     // ASCII without the space
    {0xFF21, 0xFF3A}, // wide capital letters
    {0xFF41, 0xFF5A}, // wide small letters
};

constexpr char32_t WideSpace = 0x3000;

bool IsIn(std::span<const CharacterRange> allowed, char32_t character) {
    return std::any_of(allowed.begin(), allowed.end(), [character](const CharacterRange& range) {
        return range.First <= character && character <= range.Last;
    });
}

bool AreAllIn(std::span<const CharacterRange> allowed, std::string_view text) {
    while (!text.empty()) {
        const char32_t character = Engine::TakeCharacter(text);
        if (!IsIn(allowed, character)) return false;
    }
    return true;
}

} // namespace

std::string NameCheckUtils::ReplaceSpaceAndCRLF(std::string_view text) {
    std::string kept;
    while (!text.empty()) {
        const std::string_view before = text;
        const char32_t character = Engine::TakeCharacter(text);
        const std::string_view bytes = before.substr(0, before.size() - text.size()); // of the character
        const bool isSpace = character == ' ' || character == WideSpace;
        const bool isLineBreak = character == '\r' || character == '\n';
        if (!isSpace && !isLineBreak) kept += bytes;
    }
    return kept;
}

const char* NameCheckUtils::FindFault(std::string_view text, bool mayBeEmpty) {
    if (text.empty() && !mayBeEmpty) return Gui::MessageConstants::EmptyString;
    if (!IsValidString(text)) return Gui::MessageConstants::ValidString;
    if (!IsPermittedWord(text)) return Gui::MessageConstants::PermittedWord;
    return nullptr;
}

bool NameCheckUtils::IsValidString(std::string_view text) {
    return AreAllIn(NameCharacters, text);
}
bool NameCheckUtils::IsValidPasswordString(std::string_view text) {
    return AreAllIn(PasswordCharacters, text);
}

bool NameCheckUtils::IsPermittedWord(std::string_view text) {
    const auto manager = Core::Library<NgWordManager>();
    const auto& words = manager->NgWordMaster->NgWordMainMasters;
    return std::none_of(words.begin(), words.end(),
                        [typed = Engine::Composed(text)](const NgWordMainMasterModel& word) {
                            return typed.find(Engine::Composed(word.NgWordText)) != typed.npos;
                        });
}

char32_t NameCheckUtils::ValidateInput(const std::string&, size_t, char32_t character) {
    return IsIn(NameCharacters, character) ? character : 0;
}
char32_t NameCheckUtils::ValidatePasswordInput(const std::string&, size_t, char32_t character) {
    return IsIn(PasswordCharacters, character) ? character : 0;
}

} // namespace CoreManager::NgWord
