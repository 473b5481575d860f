#pragma once

#include "engine/data/Json.h"

namespace Engine {

// Builds a Json value by value. For a list, call Open, add the elements, and call Close with their number. A
// dictionary works likewise; each member is a text (its key) and a value.
//
// A value is stored as an array of words, and so is each value within it, so that parts can be shared or
// copied unchanged. The first word holds the kind, the number of words and 32 bits of detail: a flag, a small
// integer, the length of a text, or the count of a list or dictionary. Anything larger follows.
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
