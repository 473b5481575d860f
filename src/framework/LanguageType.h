#pragma once

// The game does not use this file yet.

#include <cstdint>
#include <string_view>

namespace Core {

enum class LanguageType : int32_t {
    LANG_UNKNOWN = -1,
    LANG_ENGLISH = 0,
    LANG_JAPANESE = 1,
    LANG_CHINESE_SIMPLE = 2,
    LANG_CHINESE_TRAD = 3,
    LANG_KOREAN = 4,
};

struct LanguageTypeExtension {
    // "JA" and the like; empty for an unknown language.
    static std::string_view ToAbbrevString(LanguageType type);
    static LanguageType ToLanguageType(std::string_view str);
};

} // namespace Core
