#include "engine/text/Narrow.h"

#include "engine/text/Utf.h"

namespace Engine {

std::string Narrow(std::string_view typed) {
    std::u32string letters = ToCharacters(typed);
    for (char32_t& letter : letters)
        if (letter >= U'！' && letter <= U'～') letter -= U'！' - U'!';
    return FromCharacters(letters);
}

} // namespace Engine
