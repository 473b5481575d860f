#pragma once

#include "engine/ProgramWide.h"
#include "engine/Ptr.h"

#include <any>
#include <map>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>

namespace Core {

// The blackboard, on which one scene leaves values for the next, under the keys of DataTransferKeys. A value
// stays for the whole run unless it is removed.
class DataManager {
public:
    static DataManager& Instance();

    template <class T> void SetData(std::string_view key, T data) {
        if constexpr (std::is_same_v<T, std::nullptr_t>)
            Store(key, {});
        else if constexpr (std::is_convertible_v<T, std::string_view>)
            Store(key, std::string(std::string_view(data)));
        else
            Store(key, std::move(data));
    }

    // Returns a std::optional<T>, or a Ptr as it is; empty if the key is absent. Throws std::logic_error if
    // the value was stored as another type.
    template <class T> auto GetData(std::string_view key) const { return As<T>(key, Find(key)); }
    // Returns the value and removes it.
    template <class T> auto GetDataOnce(std::string_view key) {
        auto data = GetData<T>(key);
        RemoveData(key);
        return data;
    }
    void RemoveData(std::string_view key);

private:
    friend class Engine::ProgramWide<DataManager>;

    template <class T> struct IsPtr : std::false_type {};
    template <class T> struct IsPtr<Engine::Ptr<T>> : std::true_type {};

    DataManager() = default;
    void Store(std::string_view key, std::any data);
    const std::any* Find(std::string_view key) const; // null when absent or stored as null
    [[noreturn]] static void FailOfType(std::string_view key);

    template <class T> static std::conditional_t<IsPtr<T>::value, T, std::optional<T>>
    As(std::string_view key, const std::any* data) {
        if (!data) return {};
        if (const T* value = std::any_cast<T>(data)) return *value;
        FailOfType(key);
    }

    std::map<std::string, std::any, std::less<>> m_storage;
};

} // namespace Core
