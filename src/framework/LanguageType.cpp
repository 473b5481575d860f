#include "framework/LanguageType.h"

#include <array>

namespace Core {
namespace {

// In the order of LanguageType.
constexpr std::array<std::string_view, 5> Abbreviations = {"EN", "JA", "ZH-HANS", "ZH-HANT", "KO"};

} // namespace

std::string_view LanguageTypeExtension::ToAbbrevString(LanguageType type) {
    const auto index = static_cast<size_t>(type); // huge for LANG_UNKNOWN, which is -1
    return index < Abbreviations.size() ? Abbreviations[index] : std::string_view();
}

LanguageType LanguageTypeExtension::ToLanguageType(std::string_view str) {
    for (size_t index = 0; index < Abbreviations.size(); ++index)
        if (Abbreviations[index] == str) return static_cast<LanguageType>(index);
    return LanguageType::LANG_UNKNOWN;
}

} // namespace Core
