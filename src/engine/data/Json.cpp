#include "engine/data/Json.h"

#include "engine/Log.h"
#include "engine/data/JsonBuilder.h"
#include "engine/text/Integer.h"

#include <bit>
#include <limits>

namespace Engine {
namespace {

template <class Add> Json Build(Add add) {
    JsonBuilder builder;
    add(builder);
    return builder.Take();
}

// Cuts off the fraction. A number out of range becomes the largest or smallest integer.
template <class Integer> Integer Truncate(double value) {
    // The largest integer plus one, because a double can't hold the largest 64-bit integer itself.
    constexpr double limit = -static_cast<double>(std::numeric_limits<Integer>::min());
    if (std::isnan(value)) return 0;
    if (value >= limit) return std::numeric_limits<Integer>::max();
    if (value < -limit) return std::numeric_limits<Integer>::min();
    return static_cast<Integer>(value);
}

// The second argument is the result of Json::Integer, which is private.
template <class Integer> Integer ToInteger(const Json& json, int64_t storedInteger) {
    switch (json.GetKind()) {
    case Json::Kind::Missing:
        return 0;
    case Json::Kind::Integer:
        return static_cast<Integer>(storedInteger);
    case Json::Kind::Number:
        return Truncate<Integer>(json.Number());
    case Json::Kind::Text:
        return ReadInteger<Integer>(json.Text()).value_or(0);
    default:
        Log::Error("ParseInt: cannot parse to int: " + json.ToText());
        return 0;
    }
}

} // namespace

Json::Json(bool value) : Json(Build([&](JsonBuilder& to) { to.Flag(value); })) {}

Json::Json(double value) : Json(Build([&](JsonBuilder& to) { to.Number(value); })) {}

Json::Json(std::string_view value) : Json(Build([&](JsonBuilder& to) { to.Text(value); })) {}

Json Json::ForInteger(int64_t value) {
    return Build([&](JsonBuilder& to) { to.Integer(value); });
}

Json Json::List(const std::vector<Json>& elements) {
    return Build([&](JsonBuilder& to) {
        const size_t list = to.Open(Kind::List);
        for (const Json& element : elements) to.Add(element);
        to.Close(list, elements.size());
    });
}

Json Json::Dictionary(const std::vector<Member>& members) {
    return Build([&](JsonBuilder& to) {
        const size_t dictionary = to.Open(Kind::Dictionary);
        for (const auto& [key, value] : members) {
            to.Text(key);
            to.Add(value);
        }
        to.Close(dictionary, members.size());
    });
}

Json Json::Borrow(const Word* value) {
    if (JsonBuilder::KindOf(value) == Kind::Missing) return {};
    return Json(std::shared_ptr<const Word>(std::shared_ptr<const Word>(), value)); // owns nothing
}

Json Json::Part(const Word* value) const {
    if (JsonBuilder::KindOf(value) == Kind::Missing) return {};
    return Json(std::shared_ptr<const Word>(m_value, value)); // keeps the whole value alive
}

Json::Kind Json::GetKind() const {
    return m_value ? JsonBuilder::KindOf(m_value.get()) : Kind::Missing;
}

size_t Json::Count() const {
    const Kind kind = GetKind();
    return kind == Kind::List || kind == Kind::Dictionary ? JsonBuilder::DetailOf(m_value.get()) : 0;
}

// After the first word of a dictionary come the names and values of its members in turn: see JsonBuilder.
const Json::Word* Json::Find(std::string_view key) const {
    if (GetKind() != Kind::Dictionary) return nullptr;
    const Word* found = nullptr; // if a key occurs twice, the last one counts
    const Word* end = m_value.get() + JsonBuilder::SizeOf(m_value.get());
    for (const Word* name = m_value.get() + 1; name != end;) {
        const Word* value = name + JsonBuilder::SizeOf(name);
        if (TextAt(name) == key) found = value;
        name = value + JsonBuilder::SizeOf(value);
    }
    return found;
}

Json Json::operator[](std::string_view key) const {
    const Word* value = Find(key);
    return value ? Part(value) : Json();
}

bool Json::Has(std::string_view key) const {
    return Find(key) != nullptr;
}

std::vector<Json> Json::Elements() const {
    std::vector<Json> elements;
    if (GetKind() != Kind::List) return elements;
    elements.reserve(Count());
    const Word* element = m_value.get() + 1; // past the first word, which holds the count
    for (size_t left = Count(); left > 0; --left, element += JsonBuilder::SizeOf(element))
        elements.push_back(Part(element));
    return elements;
}

std::vector<Json::Member> Json::Members() const {
    std::vector<Member> members;
    if (GetKind() != Kind::Dictionary) return members;
    members.reserve(Count());
    const Word* name = m_value.get() + 1; // past the first word, which holds the count
    for (size_t left = Count(); left > 0; --left) {
        const Word* value = name + JsonBuilder::SizeOf(name);
        members.emplace_back(TextAt(name), Part(value));
        name = value + JsonBuilder::SizeOf(value);
    }
    return members;
}

std::string_view Json::TextAt(const Word* value) {
    return {reinterpret_cast<const char*>(value + 1), JsonBuilder::DetailOf(value)};
}

std::string_view Json::Text() const {
    return GetKind() == Kind::Text ? TextAt(m_value.get()) : std::string_view();
}

bool Json::Flag() const {
    return GetKind() == Kind::Flag && JsonBuilder::DetailOf(m_value.get()) != 0;
}

int64_t Json::Integer() const {
    if (GetKind() != Kind::Integer) return 0;
    const Word* value = m_value.get();
    // A small integer is part of the first word.
    if (JsonBuilder::SizeOf(value) == 1) return static_cast<int32_t>(JsonBuilder::DetailOf(value));
    return static_cast<int64_t>(value[1]);
}

double Json::Number() const {
    if (GetKind() == Kind::Number) return std::bit_cast<double>(m_value.get()[1]);
    return static_cast<double>(Integer());
}

int32_t Json::ToInt() const {
    return ToInteger<int32_t>(*this, Integer());
}

int64_t Json::ToLong() const {
    return ToInteger<int64_t>(*this, Integer());
}

} // namespace Engine
