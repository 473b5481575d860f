#pragma once

#include "engine/data/Json.h"

namespace Engine {

// Puts a Json together value by value. A list is opened, its elements follow, and it is closed with their
// count; a dictionary likewise, each of its members being a text and a value.
//
// A value is a row of words, and so is each part of it, which can therefore be shared or copied as it
// stands. The first word tells the kind, the number of words and 32 bits more: a flag, a small integer, the
// length of a text, the count of a list or dictionary. What does not fit there follows.
class JsonBuilder {
public:
    using Word = Json::Word;

    void Reserve(size_t words) { m_words.reserve(words); }

    void Missing() { m_words.push_back(Head(Json::Kind::Missing, 1, 0)); }
    void Flag(bool value) { m_words.push_back(Head(Json::Kind::Flag, 1, value)); }
    void Integer(int64_t value);
    void Number(double value);
    void Text(std::string_view value);
    size_t Open(Json::Kind kind);
    void Close(size_t opened, size_t count);
    void Add(const Json& value);

    Json Take();

    static Json::Kind KindOf(const Word* value) { return static_cast<Json::Kind>(*value & 7); }
    static size_t SizeOf(const Word* value) { return (*value & 0xffffffff) >> 3; }
    static uint32_t DetailOf(const Word* value) { return static_cast<uint32_t>(*value >> 32); }

private:
    static Word Head(Json::Kind kind, size_t words, uint32_t detail) {
        return static_cast<Word>(detail) << 32 | words << 3 | static_cast<Word>(kind);
    }

    std::vector<Word> m_words;
};

} // namespace Engine
