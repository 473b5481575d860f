#pragma once

#include <cstddef>
#include <string>
#include <string_view>

namespace Engine {

// All text is UTF-8. A byte that belongs to no character reads as U+FFFD.

// Takes the first character off the text, which must not be empty.
char32_t TakeCharacter(std::string_view& text);
void AppendCharacter(std::string& text, char32_t character);

bool IsUtf8(std::string_view text);

// One spelling for what can be written in several ways: は with a voicing mark of its own becomes ば.
std::string Composed(std::string_view text);

std::u32string ToCharacters(std::string_view text);
std::string FromCharacters(std::u32string_view characters);

// Of the letters A to Z alone, as names of files, bundles and addresses are compared.
constexpr char LowerCase(char letter) {
    return letter >= 'A' && letter <= 'Z' ? static_cast<char>(letter - 'A' + 'a') : letter;
}
std::string LowerCase(std::string_view text);

// The text without what surrounds it.
std::string_view Trim(std::string_view text, std::string_view surroundings = " \t\r\n");

// Where the game's rules count characters, they count UTF-16 units: an emoji is two.
size_t Utf16Length(std::string_view text);
// The longest beginning of at most that many units; no character is cut in two.
std::string_view FirstUtf16Units(std::string_view text, size_t count);

} // namespace Engine
