#pragma once

#include "engine/text/DateTime.h"

#include <concepts>
#include <cstdint>
#include <span>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>
#include <variant>

namespace Engine {

// Thrown when a text doesn't have the expected format.
class FormatError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

// A value that can fill a placeholder.
class FormatValue {
public:
    FormatValue(bool flag) : m_value(flag) {}
    template <class Number>
        requires(std::integral<Number> && !std::same_as<Number, bool> && !std::same_as<Number, char>)
    FormatValue(Number number) : m_value(static_cast<int64_t>(number)) {}
    FormatValue(float number) : m_value(number) {}
    FormatValue(double number) : m_value(number) {}
    FormatValue(std::string_view text) : m_value(text) {}
    FormatValue(const std::string& text) : m_value(std::string_view(text)) {}
    FormatValue(const char* text) : m_value(std::string_view(text)) {}
    FormatValue(DateTime date) : m_value(date) {}

    // The form is one of
    //   ""                 the shortest form: 7 or 12.5
    //   0, 00, d2          minimum number of digits
    //   #,0, N0            1,234,567
    //   0.0, 0.00, f1, F2  fixed number of decimals, halves rounded away from zero
    //   P, P1, 0.00%       percentage: 0.03 becomes 3.00%, or 3.0% with P1
    // or a pattern for a date. Strings ignore it.
    std::string ToString(std::string_view form = {}) const;

private:
    std::variant<bool, int64_t, float, double, std::string_view, DateTime> m_value;
};

// Replaces {0}, {1:00} … in one pass, so that inserted text is never read as a placeholder. Numbers may be
// repeated or skipped; {{ and }} stand for braces. A placeholder without a value throws FormatError.
std::string FormatValues(std::string_view pattern, std::span<const FormatValue> values);

template <class... Values> std::string Format(std::string_view pattern, const Values&... values) {
    if constexpr (sizeof...(Values) == 0) {
        return FormatValues(pattern, {});
    } else {
        const FormatValue list[] = {FormatValue(values)...};
        return FormatValues(pattern, list);
    }
}

} // namespace Engine
