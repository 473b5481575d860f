#include "engine/text/Utf.h"

#include <utf8proc.h>

#include <algorithm>
#include <cstdlib>
#include <memory>

namespace Engine {
namespace {

constexpr char32_t Unreadable = 0xFFFD;

const utf8proc_uint8_t* BytesOf(std::string_view text) {
    return reinterpret_cast<const utf8proc_uint8_t*>(text.data());
}

utf8proc_ssize_t LengthOf(std::string_view text) {
    return static_cast<utf8proc_ssize_t>(text.size());
}

size_t Utf16Units(char32_t character) {
    return character > 0xFFFF ? 2 : 1;
}

} // namespace

char32_t TakeCharacter(std::string_view& text) {
    utf8proc_int32_t character = 0;
    const utf8proc_ssize_t length = utf8proc_iterate(BytesOf(text), LengthOf(text), &character);
    text.remove_prefix(length < 0 ? 1 : static_cast<size_t>(length));
    return length < 0 ? Unreadable : static_cast<char32_t>(character);
}

void AppendCharacter(std::string& text, char32_t character) {
    utf8proc_uint8_t bytes[4];
    const utf8proc_ssize_t length = utf8proc_encode_char(static_cast<utf8proc_int32_t>(character), bytes);
    text.append(reinterpret_cast<const char*>(bytes), static_cast<size_t>(length));
}

bool IsUtf8(std::string_view text) {
    while (!text.empty()) {
        const size_t before = text.size();
        // An invalid byte is one byte long, a U+FFFD in the text three.
        if (TakeCharacter(text) == Unreadable && before - text.size() == 1) return false;
    }
    return true;
}

std::string Composed(std::string_view text) {
    utf8proc_uint8_t* composed = nullptr;
    const auto size = utf8proc_map(BytesOf(text), LengthOf(text), &composed,
                                   static_cast<utf8proc_option_t>(UTF8PROC_STABLE | UTF8PROC_COMPOSE));
    const std::unique_ptr<void, void (*)(void*)> owner(composed, std::free);
    if (size < 0) return std::string(text); // invalid UTF-8 stays as it is
    return std::string(reinterpret_cast<const char*>(composed), static_cast<size_t>(size));
}

std::u32string ToCharacters(std::string_view text) {
    std::u32string characters;
    characters.reserve(text.size());
    while (!text.empty()) characters += TakeCharacter(text);
    return characters;
}

std::string FromCharacters(std::u32string_view characters) {
    std::string text;
    text.reserve(characters.size());
    for (const char32_t character : characters) AppendCharacter(text, character);
    return text;
}

size_t Utf16Length(std::string_view text) {
    size_t length = 0;
    while (!text.empty()) length += Utf16Units(TakeCharacter(text));
    return length;
}

std::string_view FirstUtf16Units(std::string_view text, size_t count) {
    std::string_view rest = text;
    size_t length = 0;
    while (!rest.empty()) {
        std::string_view next = rest;
        length += Utf16Units(TakeCharacter(next));
        if (length > count) break;
        rest = next;
    }
    return text.substr(0, text.size() - rest.size());
}

std::string LowerCase(std::string_view text) {
    std::string lower(text);
    for (char& letter : lower) letter = LowerCase(letter);
    return lower;
}

std::string_view Trim(std::string_view text, std::string_view surroundings) {
    text.remove_prefix(std::min(text.find_first_not_of(surroundings), text.size()));
    return text.substr(0, text.find_last_not_of(surroundings) + 1);
}

} // namespace Engine
