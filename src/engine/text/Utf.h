#pragma once

#include <cstddef>
#include <string>
#include <string_view>

namespace Engine {

// All text is UTF-8. Invalid bytes are read as U+FFFD.

// Removes and returns the first character of the text, which must not be empty.
char32_t TakeCharacter(std::string_view& text);
void AppendCharacter(std::string& text, char32_t character);

bool IsUtf8(std::string_view text);

// Returns the text in Unicode's composed form (NFC): は followed by a separate voicing mark becomes ば.
std::string Composed(std::string_view text);

std::u32string ToCharacters(std::string_view text);
std::string FromCharacters(std::u32string_view characters);

// Changes only the letters A to Z. Used to compare names of files, bundles and addresses.
constexpr char LowerCase(char letter) {
    return letter >= 'A' && letter <= 'Z' ? static_cast<char>(letter - 'A' + 'a') : letter;
}
std::string LowerCase(std::string_view text);

// Removes all of these characters from both ends of the text.
std::string_view Trim(std::string_view text, std::string_view surroundings = " \t\r\n");

// The game's rules count characters in UTF-16 units: an emoji counts as two.
size_t Utf16Length(std::string_view text);
// Returns the start of the text, up to `count` units long; no character is cut in two.
std::string_view FirstUtf16Units(std::string_view text, size_t count);

} // namespace Engine
