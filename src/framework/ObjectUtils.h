#pragma once

#include "engine/data/Json.h"

#include <initializer_list>

namespace Core {

// Reads single values of a reply. Missing values and those of another kind are read as 0, false or empty.
struct ObjectUtils {
    using Json = Engine::Json;

    static int32_t ParseInt(const Json& value) { return value.ToInt(); }
    static int64_t ParseLong(const Json& value) { return value.ToLong(); }
    static bool ParseBoolean(const Json& value);

    static int32_t GetInt(const Json& data, std::string_view key) { return data[key].ToInt(); }
    static int64_t GetLong(const Json& data, std::string_view key) { return data[key].ToLong(); }
    static bool GetBoolean(const Json& data, std::string_view key) { return ParseBoolean(data[key]); }
    // Replaces each "<BR>" with a line feed.
    static std::string GetString(const Json& data, std::string_view key);
    // Whether there is a non-empty text under each of these keys.
    static bool HasTexts(const Json& data, std::initializer_list<std::string_view> keys);
    // Throws DataError when one of these keys is missing.
    static void Require(const Json& data, std::initializer_list<const char*> keys);
    static std::vector<Json> GetList(const Json& data, std::string_view key, Json::Kind kind) {
        return ParseList(data[key], kind);
    }
    // Returns only the elements of that kind.
    static std::vector<Json> ParseList(const Json& value, Json::Kind kind);
};

} // namespace Core
