#pragma once

#include <string>
#include <string_view>

namespace CoreManager::NgWord {

// Checks texts that other players can read.
struct NameCheckUtils {
    static std::string ReplaceSpaceAndCRLF(std::string_view text); // removes them
    // Returns the message that tells the player what is wrong with the text, or null if it is valid.
    static const char* FindFault(std::string_view text, bool mayBeEmpty = false);
    static bool IsValidString(std::string_view text);
    static bool IsValidPasswordString(std::string_view text);
    static bool IsPermittedWord(std::string_view text);

    // For input fields: returns the character itself, or 0 to reject it.
    static char32_t ValidateInput(const std::string& text, size_t position, char32_t character);
    static char32_t ValidatePasswordInput(const std::string& text, size_t position, char32_t character);
};

} // namespace CoreManager::NgWord
