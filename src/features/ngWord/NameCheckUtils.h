#pragma once

#include <string>
#include <string_view>

namespace CoreManager::NgWord {

// What players may write where others read it. The screens ask in this order: nothing left without spaces, a
// character that is not allowed, a word that is not.
struct NameCheckUtils {
    static std::string ReplaceSpaceAndCRLF(std::string_view text); // without them
    static bool IsValidString(std::string_view text);
    static bool IsValidPasswordString(std::string_view text);
    static bool IsPermittedWord(std::string_view text);

    // For input fields: the character itself, or 0 to refuse it.
    static char32_t ValidateInput(const std::string& text, size_t position, char32_t character);
    static char32_t ValidatePasswordInput(const std::string& text, size_t position, char32_t character);
};

} // namespace CoreManager::NgWord
