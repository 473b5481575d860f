#pragma once

#include "engine/data/JsonRecord.h"

#include <functional>

namespace Core {

// JSON texts, and the replies of the server as records.
struct JsonUtils {
    using Json = Engine::Json;

    // Missing when the text is not JSON.
    static Json Parse(std::string_view json) { return Json::Parse(json); }
    static std::string ToJson(const Json& value) { return value.ToText(); }
    // Whether the text is a JSON dictionary or list.
    static bool IsValidJson(std::string_view text);

    // The elements of a list, each at its place; those of another kind read as missing. Empty when the text
    // is no list.
    static std::vector<Json> ParseList(std::string_view json, Json::Kind kind);
    static std::vector<Json> ParseStringList(std::string_view json) {
        return ParseList(json, Json::Kind::Text);
    }
    // "1, 20,3"; raises DataError for a piece that is no number.
    static std::vector<int32_t> ParseCommaStringToIntList(std::string_view data);

    // Prepares the value of one key; where it returns a missing value, the given one is used.
    struct CustomParsePropertyParam {
        std::string PropertyName;
        std::function<Json(const Json& value)> ParseFunc;
    };

    // A new record with what the dictionary holds (see engine/data/JsonRecord.h).
    template <class Record> static Engine::Ptr<Record> ParseJsonObject(const Json& dictionary) {
        auto record = Engine::MakePtr<Record>();
        Engine::ReadJson(dictionary, Record::Type, record.Get());
        return record;
    }
    template <class Record> static Engine::Ptr<Record>
    ParseJsonObject(const Json& dictionary, const std::vector<CustomParsePropertyParam>& customParseParams) {
        return ParseJsonObject<Record>(Prepare(dictionary, customParseParams));
    }

    // A record for each dictionary of the list.
    template <class Record>
    static std::vector<Engine::Ptr<Record>> ParseJsonObjectToList(const Json& dictionaries) {
        std::vector<Engine::Ptr<Record>> records;
        Engine::ReadJsonList(dictionaries, Engine::ValueTypeOf<decltype(records)>::Type, &records);
        return records;
    }

private:
    static Json Prepare(const Json& dictionary, const std::vector<CustomParsePropertyParam>& params);
};

} // namespace Core
