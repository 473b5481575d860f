#include "framework/JsonUtils.h"

#include "engine/text/Integer.h"

namespace Core {

bool JsonUtils::IsValidJson(std::string_view text) {
    const Json::Kind kind = Parse(text).GetKind();
    return kind == Json::Kind::Dictionary || kind == Json::Kind::List;
}

std::vector<Engine::Json> JsonUtils::ParseList(std::string_view json, Json::Kind kind) {
    std::vector<Json> elements = Parse(json).Elements();
    for (Json& element : elements) {
        // A missing value in its place, so that the others keep theirs.
        if (element.GetKind() != kind) element = nullptr;
    }
    return elements;
}

std::vector<int32_t> JsonUtils::ParseCommaStringToIntList(std::string_view data) {
    std::vector<int32_t> numbers;
    for (size_t start = 0; start <= data.size();) { // an empty part after the last comma is an error, too
        const size_t end = std::min(data.find(',', start), data.size()); // the next comma, or the end
        const auto number = Engine::ReadInteger<int32_t>(data.substr(start, end - start));
        if (!number)
            throw Engine::DataError("\"" + std::string(data) + "\" isn't a list of numbers like 1,2,3");
        numbers.push_back(*number);
        start = end + 1;
    }
    return numbers;
}

Engine::Json JsonUtils::Prepare(const Json& dictionary, const std::vector<CustomParsePropertyParam>& params) {
    std::vector<Json::Member> members = dictionary.Members();
    for (auto& [key, value] : members) {
        const auto param = std::ranges::find(params, key, &CustomParsePropertyParam::PropertyName);
        if (param == params.end() || !param->ParseFunc) continue;
        if (const Json prepared = param->ParseFunc(value)) value = prepared; // otherwise the original stays
    }
    return Json::Dictionary(members);
}

} // namespace Core
