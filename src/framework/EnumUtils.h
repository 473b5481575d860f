#pragma once

#include "engine/text/Integer.h"
#include "engine/text/Utf.h"

#include <cstdint>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>

namespace Core {

// Converts enumerators to and from their names in the code. Supports values from -1 to 254.
struct EnumUtils {
    // Empty for a number without an enumerator.
    template <class T> static std::string_view GetName(T value) {
        const auto index = static_cast<int64_t>(value) - Lowest;
        return index >= 0 && index < Count ? Names<T>[index] : std::string_view();
    }

    // Accepts the name, ignoring case, or the number. Throws std::invalid_argument for anything else.
    template <class T> static T ParseEnum(std::string_view value) {
        if (const auto number = Engine::ReadInteger<std::underlying_type_t<T>>(value))
            return static_cast<T>(*number);
        for (int index = 0; index < Count; ++index)
            if (!value.empty() && IsSameWord(Names<T>[index], value)) return static_cast<T>(index + Lowest);
        throw std::invalid_argument("unknown enumerator \"" + std::string(value) + "\"");
    }

private:
    static constexpr int Lowest = -1, Count = 256;
    struct NameTable {
        std::string_view Names[Count];
        constexpr std::string_view operator[](int64_t index) const { return Names[index]; }
    };

    // The compiler writes "Core::Rarity::R1" for an enumerator and "(Core::Rarity)99" for any other number.
    template <class T, T value> static constexpr std::string_view NameOf() {
        constexpr std::string_view text = __PRETTY_FUNCTION__;
        constexpr std::string_view label = "value = ";
        constexpr size_t start = text.find(label) + label.size();
        constexpr std::string_view name = text.substr(start, text.find_first_of(";]", start) - start);
        return name.starts_with('(') ? std::string_view() : name.substr(name.rfind(':') + 1);
    }
    template <class T, int... indices>
    static constexpr NameTable MakeNames(std::integer_sequence<int, indices...>) {
        return {{NameOf<T, static_cast<T>(indices + Lowest)>()...}};
    }
    template <class T>
    static constexpr NameTable Names = MakeNames<T>(std::make_integer_sequence<int, Count>());

    static bool IsSameWord(std::string_view a, std::string_view b) {
        const auto lower = [](char c) { return Engine::LowerCase(c); };
        return std::ranges::equal(a, b, {}, lower, lower);
    }
};

} // namespace Core
