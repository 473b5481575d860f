#pragma once

// The game does not use this file yet.

#include "engine/data/Field.h"

#include <map>
#include <string>
#include <vector>

namespace Engine {
class SceneObject;
}

namespace Core {

// A dictionary that can be saved in scenes and data assets. Their format only has lists, so the keys and the
// values are written as two lists. If a key is repeated, the last value counts.
template <class TKey, class TValue> class UDictionary : public std::map<TKey, TValue> {
public:
    using std::map<TKey, TValue>::map;

    // Before writing: copies the entries to the lists.
    void OnBeforeSerialize() {
        m_keys.clear();
        m_values.clear();
        for (const auto& [key, value] : *this) {
            m_keys.push_back(key);
            m_values.push_back(value);
        }
    }

    // After reading: turns the lists into entries, unless there are entries already. A key without a value is
    // left out.
    void OnAfterDeserialize() {
        if (!this->empty()) return;
        for (size_t index = 0; index < m_keys.size() && index < m_values.size(); ++index)
            (*this)[m_keys[index]] = m_values[index];
        m_keys.clear();
        m_values.clear();
    }

    static const Engine::RecordType Type;

private:
    template <class, class> friend struct UDictionaryFields;
    std::vector<TKey> m_keys;
    std::vector<TValue> m_values;
};

template <class TKey, class TValue> struct UDictionaryFields {
    using Self = UDictionary<TKey, TValue>;
    static constexpr Engine::Field List[] = {FIELD("m_keys", m_keys), FIELD("m_values", m_values)};
};
template <class TKey, class TValue> constinit const Engine::RecordType UDictionary<TKey, TValue>::Type{
    "UDictionary", UDictionaryFields<TKey, TValue>::List};

using UDictionaryIntBool = UDictionary<int32_t, int32_t>; // flags are 0 or 1
using UDictionaryIntColor = UDictionary<int32_t, Engine::Colour>;
using UDictionaryIntDouble = UDictionary<int32_t, double>;
using UDictionaryIntFloat = UDictionary<int32_t, float>;
using UDictionaryIntInt = UDictionary<int32_t, int32_t>;
using UDictionaryIntObject = UDictionary<int32_t, Engine::Ref<Engine::SceneObject>>;
using UDictionaryIntString = UDictionary<int32_t, std::string>;
using UDictionaryStringBool = UDictionary<std::string, int32_t>;
using UDictionaryStringColor = UDictionary<std::string, Engine::Colour>;
using UDictionaryStringDouble = UDictionary<std::string, double>;
using UDictionaryStringFloat = UDictionary<std::string, float>;
using UDictionaryStringInt = UDictionary<std::string, int32_t>;
using UDictionaryStringObject = UDictionary<std::string, Engine::Ref<Engine::SceneObject>>;
using UDictionaryStringString = UDictionary<std::string, std::string>;

} // namespace Core
