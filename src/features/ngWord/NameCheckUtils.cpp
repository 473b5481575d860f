#include "features/ngWord/NameCheckUtils.h"

#include "engine/text/Utf.h"
#include "features/ngWord/NgWordManager.h"
#include "framework/LibraryManager.h"
#include "texts/CommonMessages.h"

#include <algorithm>
#include <span>

namespace CoreManager::NgWord {
namespace {

struct Span {
    char32_t First, Last;
};

constexpr Span Names[] = {{'\n', '\n'},     {0x21, 0x7E},     {0x3001, 0x3002}, {U'々', U'〇'},
                          {0x3041, 0x309F}, {0x30A0, 0x30FF}, {0x31F0, 0x31FF}, {0x3400, 0x4DBF},
                          {0x4E00, 0x9FCF}, {0xF900, 0xFAFF}, {0xFF00, 0xFF3A}, {0xFF41, 0xFF5A},
                          {0xFF65, 0xFF9F}};
constexpr Span Passwords[] = {{'\n', '\n'}, {0x21, 0x7E}, {0xFF21, 0xFF3A}, {0xFF41, 0xFF5A}};

bool Holds(std::span<const Span> spans, char32_t character) {
    return std::any_of(spans.begin(), spans.end(), [character](const Span& span) {
        return span.First <= character && character <= span.Last;
    });
}

bool HoldsAll(std::span<const Span> spans, std::string_view text) {
    while (!text.empty())
        if (!Holds(spans, Engine::TakeCharacter(text))) return false;
    return true;
}

} // namespace

std::string NameCheckUtils::ReplaceSpaceAndCRLF(std::string_view text) {
    std::string kept;
    while (!text.empty()) {
        const std::string_view before = text;
        const char32_t character = Engine::TakeCharacter(text);
        const bool isGone = character == ' ' || character == 0x3000 || character == '\r' || character == '\n';
        if (!isGone) kept += before.substr(0, before.size() - text.size());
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
    return HoldsAll(Names, text);
}
bool NameCheckUtils::IsValidPasswordString(std::string_view text) {
    return HoldsAll(Passwords, text);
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
    return Holds(Names, character) ? character : 0;
}
char32_t NameCheckUtils::ValidatePasswordInput(const std::string&, size_t, char32_t character) {
    return Holds(Passwords, character) ? character : 0;
}

} // namespace CoreManager::NgWord
