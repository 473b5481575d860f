#pragma once

#include "engine/text/Utf.h"

#include <charconv>
#include <optional>

namespace Engine {

// Parses a text that is a single whole number; a sign and blanks around it are allowed. Returns nullopt when
// it is anything else, or too large for the type.
template <class Integer> std::optional<Integer> ReadInteger(std::string_view text) {
    text = Trim(text, " \t\n\v\f\r");
    if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
    Integer value = 0;
    const char* const end = text.data() + text.size();
    const auto [next, error] = std::from_chars(text.data(), end, value);
    if (error != std::errc() || next != end) return {};
    return value;
}

} // namespace Engine
