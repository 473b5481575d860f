#include "engine/text/HalfWidth.h"

#include "engine/text/Utf.h"

namespace Engine {

char32_t ToHalfWidth(char32_t letter) {
    if (letter == U'\u3000') return U' ';
    return letter >= U'！' && letter <= U'～' ? letter - (U'！' - U'!') : letter;
}

std::string ToHalfWidth(std::string_view typed) {
    std::u32string letters = ToCharacters(typed);
    for (char32_t& letter : letters) letter = ToHalfWidth(letter);
    return FromCharacters(letters);
}

} // namespace Engine
