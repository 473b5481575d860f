#include "engine/data/JsonBuilder.h"

#include "engine/data/DataError.h"

#include <bit>

namespace Engine {
namespace {

constexpr size_t WordLimit = size_t{1} << 29; // the first word has 29 bits for the number of words

} // namespace

void JsonBuilder::Integer(int64_t value) {
    const bool fitsDetail = value == static_cast<int32_t>(value);
    if (fitsDetail) {
        m_words.push_back(Head(Json::Kind::Integer, /*words=*/1, static_cast<uint32_t>(value)));
        return;
    }
    m_words.push_back(Head(Json::Kind::Integer, /*words=*/2, /*detail=*/0));
    m_words.push_back(static_cast<Word>(value));
}

void JsonBuilder::Number(double value) {
    m_words.push_back(Head(Json::Kind::Number, 2, 0));
    m_words.push_back(std::bit_cast<Word>(value));
}

void JsonBuilder::Text(std::string_view value) {
    const size_t start = m_words.size();
    const size_t words = 1 + (value.size() + sizeof(Word) - 1) / sizeof(Word); // rounded up
    if (words >= WordLimit) throw DataError("a JSON string is too long");
    m_words.resize(start + words);
    m_words[start] = Head(Json::Kind::Text, words, static_cast<uint32_t>(value.size()));
    if (!value.empty()) std::memcpy(&m_words[start + 1], value.data(), value.size());
}

size_t JsonBuilder::Open(Json::Kind kind) {
    m_words.push_back(Head(kind, 1, 0)); // Close replaces the size and the count
    return m_words.size() - 1;
}

void JsonBuilder::Close(size_t opened, size_t count) {
    const size_t words = m_words.size() - opened;
    if (words >= WordLimit) throw DataError("the JSON is too large");
    m_words[opened] = Head(KindOf(&m_words[opened]), words, static_cast<uint32_t>(count));
}

void JsonBuilder::Add(const Json& value) {
    if (const Word* words = value.m_value.get())
        m_words.insert(m_words.end(), words, words + SizeOf(words));
    else
        Missing();
}

Json JsonBuilder::Take() {
    if (KindOf(m_words.data()) == Json::Kind::Missing) return {};
    const auto words = std::make_shared<const std::vector<Word>>(std::move(m_words));
    return Json(std::shared_ptr<const Word>(words, words->data())); // keeps all words alive
}

} // namespace Engine
