#include "framework/ObjectUtils.h"

#include "engine/data/DataError.h"

namespace Core {

bool ObjectUtils::ParseBoolean(const Json& value) {
    return value.GetKind() == Json::Kind::Flag ? value.Flag() : value.ToInt() != 0;
}

std::string ObjectUtils::GetString(const Json& data, std::string_view key) {
    constexpr std::string_view breakTag = "<BR>";
    std::string text(data[key].Text());
    for (size_t at = text.find(breakTag); at != text.npos; at = text.find(breakTag, at))
        text.replace(at, breakTag.size(), "\n");
    return text;
}

bool ObjectUtils::HasTexts(const Json& data, std::initializer_list<std::string_view> keys) {
    return std::ranges::all_of(keys, [&](std::string_view key) { return !data[key].Text().empty(); });
}

void ObjectUtils::Require(const Json& data, std::initializer_list<const char*> keys) {
    for (const char* key : keys)
        if (!data[key]) throw Engine::DataError("\"" + std::string(key) + "\" is missing");
}

std::vector<Engine::Json> ObjectUtils::ParseList(const Json& value, Json::Kind kind) {
    std::vector<Json> elements = value.Elements();
    std::erase_if(elements, [kind](const Json& element) { return element.GetKind() != kind; });
    return elements;
}

} // namespace Core
