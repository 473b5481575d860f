#pragma once

#include "engine/ProgramWide.h"
#include "engine/Ptr.h"

#include <any>
#include <map>
#include <optional>
#include <string>
#include <string_view>

namespace Core {

// The blackboard, on which one scene leaves values for the next, under the keys of DataTransferKeys. A value
// stays for the whole run unless it is removed.
class DataManager {
public:
    // The name of a value of the type T.
    template <class T> struct Key {
        constexpr Key(const char* name) : Name(name) {}

        std::string_view Name;
    };

    static DataManager& Instance();

    template <class T> void SetData(Key<T> key, T data) {
        m_storage.insert_or_assign(std::string(key.Name), std::move(data));
    }

    // Empty if the key is absent.
    template <class T> std::optional<T> GetData(Key<T> key) const {
        const T* data = Find(key);
        return data ? std::optional(*data) : std::nullopt;
    }
    template <class T> Engine::Ptr<T> GetData(Key<Engine::Ptr<T>> key) const {
        const Engine::Ptr<T>* data = Find(key);
        return data ? *data : nullptr;
    }
    // Returns the value and removes it.
    template <class T> auto GetDataOnce(Key<T> key) {
        auto data = GetData(key);
        RemoveData(key);
        return data;
    }
    template <class... T> void RemoveData(Key<T>... keys) { (m_storage.erase(std::string(keys.Name)), ...); }

private:
    friend class Engine::ProgramWide<DataManager>;

    DataManager() = default;

    template <class T> const T* Find(Key<T> key) const {
        const auto entry = m_storage.find(key.Name);
        return entry != m_storage.end() ? &std::any_cast<const T&>(entry->second) : nullptr;
    }

    std::map<std::string, std::any, std::less<>> m_storage;
};

} // namespace Core
