#pragma once

#include <cstddef>
#include <string>
#include <string_view>

namespace Engine {

// All text is UTF-8. A byte that belongs to no character reads as U+FFFD.

// Takes the first character off the text, which must not be empty.
char32_t TakeCharacter(std::string_view& text);
void AppendCharacter(std::string& text, char32_t character);

std::u32string ToCharacters(std::string_view text);
std::string FromCharacters(std::u32string_view characters);

// Where the game's rules count characters, they count UTF-16 units: an emoji is two.
size_t Utf16Length(std::string_view text);
// The longest beginning of at most that many units; no character is cut in two.
std::string_view FirstUtf16Units(std::string_view text, size_t count);

} // namespace Engine
