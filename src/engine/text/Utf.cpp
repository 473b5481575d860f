#include "engine/text/Utf.h"

#include <utf8proc.h>

#include <algorithm>
#include <cstdlib>
#include <memory>

namespace Engine {
namespace {

constexpr char32_t Unreadable = 0xFFFD;

size_t Utf16Units(char32_t character) {
    return character > 0xFFFF ? 2 : 1;
}

} // namespace

char32_t TakeCharacter(std::string_view& text) {
    const auto byteAt = [&](size_t index) { return static_cast<unsigned char>(text[index]); };
    const unsigned char first = byteAt(0);
    size_t length = 1;
    char32_t character = first;
    char32_t smallest = 0;
    if (first >= 0xF0 && first < 0xF8) {
        length = 4;
        character = first & 0x07u;
        smallest = 0x10000;
    } else if (first >= 0xE0 && first < 0xF0) {
        length = 3;
        character = first & 0x0Fu;
        smallest = 0x800;
    } else if (first >= 0xC0 && first < 0xE0) {
        length = 2;
        character = first & 0x1Fu;
        smallest = 0x80;
    } else if (first >= 0x80) {
        text.remove_prefix(1);
        return Unreadable;
    }
    for (size_t index = 1; index < length; ++index) {
        if (index >= text.size() || (byteAt(index) & 0xC0) != 0x80) {
            text.remove_prefix(1);
            return Unreadable;
        }
        character = character << 6 | (byteAt(index) & 0x3Fu);
    }
    const bool isSurrogate = character >= 0xD800 && character < 0xE000;
    if (character < smallest || character > 0x10FFFF || isSurrogate) {
        text.remove_prefix(1);
        return Unreadable;
    }
    text.remove_prefix(length);
    return character;
}

void AppendCharacter(std::string& text, char32_t character) {
    const auto add = [&](char32_t byte) { text += static_cast<char>(byte); };
    if (character < 0x80) {
        add(character);
    } else if (character < 0x800) {
        add(0xC0 | character >> 6);
        add(0x80 | (character & 0x3F));
    } else if (character < 0x10000) {
        add(0xE0 | character >> 12);
        add(0x80 | (character >> 6 & 0x3F));
        add(0x80 | (character & 0x3F));
    } else {
        add(0xF0 | character >> 18);
        add(0x80 | (character >> 12 & 0x3F));
        add(0x80 | (character >> 6 & 0x3F));
        add(0x80 | (character & 0x3F));
    }
}

bool IsUtf8(std::string_view text) {
    while (!text.empty()) {
        const size_t before = text.size();
        // U+FFFD itself is three bytes long.
        if (TakeCharacter(text) == Unreadable && before - text.size() == 1) return false;
    }
    return true;
}

std::string Composed(std::string_view text) {
    utf8proc_uint8_t* composed = nullptr;
    const auto size = utf8proc_map(reinterpret_cast<const utf8proc_uint8_t*>(text.data()),
                                   static_cast<utf8proc_ssize_t>(text.size()), &composed,
                                   static_cast<utf8proc_option_t>(UTF8PROC_STABLE | UTF8PROC_COMPOSE));
    const std::unique_ptr<void, void (*)(void*)> owner(composed, std::free);
    if (size < 0) return std::string(text); // broken bytes have no other spelling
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
