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

// A JSON value, parsed or put together in code: a flag, a number, a text, a list, a dictionary, or missing
// (null). It never changes, and copies share their data, so copying is cheap.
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

    // The value under a key; missing when there is none or this isn't a dictionary.
    Json operator[](std::string_view key) const;
    // Whether this is a dictionary with that key, even if the value is null.
    bool Has(std::string_view key) const;

    // Empty unless this is a list.
    std::vector<Json> Elements() const;
    // Empty unless this is a dictionary.
    std::vector<Member> Members() const;
    // How many elements or members there are.
    size_t Count() const;

    // Empty unless this is a text. The characters stay valid as long as any copy of this value exists.
    std::string_view Text() const;
    bool Flag() const;
    double Number() const;

    // The value as an integer. Texts are parsed, fractions cut off; anything else is 0, with an error in the
    // log unless it is missing. ToInt keeps the low 32 bits of a larger integer. Other numbers out of range
    // are clamped, and texts out of range are 0.
    int32_t ToInt() const;
    int64_t ToLong() const;

    // As JSON, with the members of dictionaries sorted by key.
    std::string ToText() const;
    // As indented JSON, with the members in their original order.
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
    // Doesn't keep the memory of the value alive: for short use while its owner exists.
    static Json Borrow(const Word* value);
    Json Part(const Word* value) const;

    std::shared_ptr<const Word> m_value;
};

} // namespace Engine
