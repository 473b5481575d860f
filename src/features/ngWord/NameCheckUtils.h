#pragma once

#include <string>
#include <string_view>

namespace CoreManager::NgWord {

// What players may write where others read it.
struct NameCheckUtils {
    static std::string ReplaceSpaceAndCRLF(std::string_view text); // without them
    // What to tell the player about such a text; null when it is good.
    static const char* FindFault(std::string_view text, bool mayBeEmpty = false);
    static bool IsValidString(std::string_view text);
    static bool IsValidPasswordString(std::string_view text);
    static bool IsPermittedWord(std::string_view text);

    // For input fields: the character itself, or 0 to refuse it.
    static char32_t ValidateInput(const std::string& text, size_t position, char32_t character);
    static char32_t ValidatePasswordInput(const std::string& text, size_t position, char32_t character);
};

} // namespace CoreManager::NgWord
