#pragma once

#include "engine/data/JsonRecord.h"

#include <functional>

namespace Core {

// Parses JSON texts, and converts server replies to records.
struct JsonUtils {
    using Json = Engine::Json;

    // Returns a missing value if the text is not JSON.
    static Json Parse(std::string_view json) { return Json::Parse(json); }
    static std::string ToJson(const Json& value) { return value.ToText(); }
    // Whether the text is a JSON dictionary or list.
    static bool IsValidJson(std::string_view text);

    // Returns the elements of a list. Those of another kind are replaced by missing values. Empty if the text
    // is not a list.
    static std::vector<Json> ParseList(std::string_view json, Json::Kind kind);
    static std::vector<Json> ParseStringList(std::string_view json) {
        return ParseList(json, Json::Kind::Text);
    }
    // Parses a text like "1, 20,3". Throws DataError if a part is not a number.
    static std::vector<int32_t> ParseCommaStringToIntList(std::string_view data);

    // Converts the value of one key before it is read. If it returns a missing value, the original is used.
    struct CustomParsePropertyParam {
        std::string PropertyName;
        std::function<Json(const Json& value)> ParseFunc;
    };

    // Returns a new record filled from the dictionary (see engine/data/JsonRecord.h).
    template <class Record> static Engine::Ptr<Record> ParseJsonObject(const Json& dictionary) {
        auto record = Engine::MakePtr<Record>();
        Engine::ReadJson(dictionary, Record::Type, record.Get());
        return record;
    }
    template <class Record> static Engine::Ptr<Record>
    ParseJsonObject(const Json& dictionary, const std::vector<CustomParsePropertyParam>& customParseParams) {
        return ParseJsonObject<Record>(Prepare(dictionary, customParseParams));
    }

    // Returns one record per dictionary in the list.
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
