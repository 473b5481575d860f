#pragma once

#include "engine/data/JsonRecord.h"
#include "engine/storage/StoreFile.h"

#include <charconv>
#include <concepts>
#include <cstdint>
#include <map>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

template <class T> struct SavedForm;

// The game's own small pieces of state: values under keys, written to disk as soon as they are saved. A key
// must be loaded as the type that was saved. Another kind of value counts as missing, but a wrong record type
// isn't noticed.
class SaveStore {
public:
    static SaveStore& Current();

    // Texts, flags, whole numbers, records, and lists and dictionaries of them. An empty text is an entry,
    // too.
    template <class T> std::optional<T> Load(std::string_view key) const {
        const std::string* saved = m_file.Find(key);
        if (!saved || !saved->starts_with(SavedForm<T>::Sign)) return {};
        return SavedForm<T>::Read(std::string_view(*saved).substr(1));
    }
    template <class T> void Save(std::string_view key, const T& value) {
        m_file.Set(key, SavedForm<T>::Sign + SavedForm<T>::Write(value));
        m_file.Write();
    }

    void Delete(std::string_view key) { Delete({&key, 1}); }
    void Delete(std::span<const std::string_view> keys); // all at once
    std::vector<std::string> Keys() const { return m_file.Keys(); }

private:
    StoreFile m_file{"saves"};
};

template <> struct SavedForm<std::string> {
    static constexpr char Sign = 't';
    static std::string Write(const std::string& text) { return text; }
    static std::optional<std::string> Read(std::string_view saved) { return std::string(saved); }
};

template <std::integral Number> struct SavedForm<Number> {
    static constexpr char Sign = std::same_as<Number, bool> ? 'b' : 'i';
    static std::string Write(Number number) { return std::to_string(number); }
    static std::optional<Number> Read(std::string_view saved) {
        int64_t number = 0;
        std::from_chars(saved.data(), saved.data() + saved.size(), number);
        return static_cast<Number>(number);
    }
};

template <class Record>
    requires std::is_same_v<decltype(Record::Type), const RecordType>
struct SavedForm<Record> {
    static constexpr char Sign = 'r';
    static std::string Write(const Record& record) { return ToJson(record).ToText(); }
    static std::optional<Record> Read(std::string_view saved) {
        const Json json = Json::Parse(saved);
        if (json.GetKind() != Json::Kind::Dictionary) return {};
        Record record;
        ReadJson(json, Record::Type, &record);
        return record;
    }
};

template <class Element> struct SavedForm<std::vector<Element>> {
    static constexpr char Sign = 'l';
    static std::string Write(const std::vector<Element>& list) {
        std::string text;
        for (const Element& element : list) AppendPiece(text, SavedForm<Element>::Write(element));
        return text;
    }
    static std::optional<std::vector<Element>> Read(std::string_view saved) {
        std::vector<Element> list;
        while (const auto piece = TakePiece(saved)) {
            std::optional<Element> element = SavedForm<Element>::Read(*piece);
            if (!element) return {};
            list.push_back(std::move(*element));
        }
        return list;
    }
};

template <class Key, class Value> struct SavedForm<std::map<Key, Value>> {
    static constexpr char Sign = 'd';
    static std::string Write(const std::map<Key, Value>& dictionary) {
        std::string text;
        for (const auto& [key, value] : dictionary) {
            AppendPiece(text, SavedForm<Key>::Write(key));
            AppendPiece(text, SavedForm<Value>::Write(value));
        }
        return text;
    }
    static std::optional<std::map<Key, Value>> Read(std::string_view saved) {
        std::map<Key, Value> dictionary;
        while (const auto key = TakePiece(saved)) {
            const auto piece = TakePiece(saved);
            std::optional<Value> value = piece ? SavedForm<Value>::Read(*piece) : std::nullopt;
            if (!value) return {};
            dictionary.emplace(*SavedForm<Key>::Read(*key), std::move(*value));
        }
        return dictionary;
    }
};

} // namespace Engine
