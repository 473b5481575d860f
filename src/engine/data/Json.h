#pragma once

#include <concepts>
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Engine {

class JsonBuilder;

// A value of a JSON text, or one put together here: a flag, a number, a text, a list, a dictionary, or
// nothing at all (null). It never changes, and copies share what they hold, so pass it and keep it freely.
//
//     const Json reply = Json::Parse(text);
//     for (const Json& quest : reply["quests"].Elements()) Show(quest["name"].Text());
//
//     Json::Dictionary({{"status", 1000}, {"names", Json::List({"a", "b"})}}).ToText();
class Json {
public:
    enum class Kind : uint8_t { Missing, Flag, Integer, Number, Text, List, Dictionary };
    using Member = std::pair<std::string, Json>;

    // Missing when the text is not JSON.
    static Json Parse(std::string_view text);

    Json() = default;
    Json(std::nullptr_t) {}
    Json(bool value);
    Json(double value);
    Json(std::string_view value);
    Json(const std::string& value) : Json(std::string_view(value)) {}
    Json(const char* value) : Json(std::string_view(value)) {}
    template <std::integral Integer> Json(Integer value) : Json(ForInteger(value)) {}

    static Json List(const std::vector<Json>& elements);
    static Json Dictionary(const std::vector<Member>& members);

    Kind GetKind() const;
    bool IsMissing() const { return !m_value; }
    explicit operator bool() const { return !IsMissing(); }

    // The value under a key; missing when there is none or this is no dictionary.
    Json operator[](std::string_view key) const;
    // Whether a dictionary has the key, be its value missing or not.
    bool Has(std::string_view key) const;

    // Empty for all but a list.
    std::vector<Json> Elements() const;
    // Empty for all but a dictionary.
    std::vector<Member> Members() const;
    // How many elements or members there are.
    size_t Count() const;

    // Empty for all but a text; the characters live as long as any copy of this value.
    std::string_view Text() const;
    bool Flag() const;
    double Number() const;

    // The number as an integer: texts are read, fractions cut off, and anything else is 0, with a line in
    // the log unless it is missing. An integer keeps its low 32 bits; what else does not fit is clamped, or
    // 0 if it is a text.
    int32_t ToInt() const;
    int64_t ToLong() const;

    // As JSON, the members of dictionaries in the order of their keys.
    std::string ToText() const;
    // A line for each member, in the order in which they were given.
    std::string ToIndentedText() const;

private:
    friend class JsonBuilder;
    friend class JsonRecordReader;
    using Word = uint64_t;

    explicit Json(std::shared_ptr<const Word> value) : m_value(std::move(value)) {}
    static Json ForInteger(int64_t value);
    int64_t Integer() const;
    const Word* Find(std::string_view key) const;
    static std::string_view TextAt(const Word* value);
    // For use while its owner surely lives.
    static Json Borrow(const Word* value);
    Json Part(const Word* value) const;

    std::shared_ptr<const Word> m_value;
};

} // namespace Engine
