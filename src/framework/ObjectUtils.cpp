#include "framework/ObjectUtils.h"

namespace Core {

bool ObjectUtils::ParseBoolean(const Json& value) {
    return value.GetKind() == Json::Kind::Flag ? value.Flag() : value.ToInt() != 0;
}

std::string ObjectUtils::GetString(const Json& data, std::string_view key) {
    constexpr std::string_view breakTag = "<BR>";
    std::string text(data[key].Text());
    for (size_t at = 0; (at = text.find(breakTag, at)) != text.npos;) text.replace(at, breakTag.size(), "\n");
    return text;
}

bool ObjectUtils::HasTexts(const Json& data, std::initializer_list<std::string_view> keys) {
    return std::ranges::all_of(keys, [&](std::string_view key) { return !data[key].Text().empty(); });
}

bool ObjectUtils::HasAll(const Json& data, std::initializer_list<std::string_view> keys) {
    return std::ranges::all_of(keys, [&](std::string_view key) {
        const Json value = data[key];
        const bool holdsOthers =
            value.GetKind() == Json::Kind::List || value.GetKind() == Json::Kind::Dictionary;
        return holdsOthers ? value.Count() > 0 : !value.IsMissing();
    });
}

std::vector<Engine::Json> ObjectUtils::ParseList(const Json& value, Json::Kind kind) {
    std::vector<Json> elements = value.Elements();
    std::erase_if(elements, [kind](const Json& element) { return element.GetKind() != kind; });
    return elements;
}

} // namespace Core
