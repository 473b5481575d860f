#pragma once

#include "engine/storage/SaveStore.h"

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Core {

// Reads and writes the local save, under the keys of EasySaveKeyConst.
struct EasySaveUtils {
    // Values can be texts, flags, integers, records, and lists or dictionaries of these. If there is no
    // entry, the result is empty or the default value.
    static std::optional<std::string> LoadData(std::string_view key) { return Load<std::string>(key); }
    template <class T> static T LoadData(std::string_view key, T defaultValue = {}) {
        return Load<T>(key).value_or(std::move(defaultValue));
    }
    template <class T> static std::optional<std::vector<T>> LoadList(std::string_view key) {
        return Load<std::vector<T>>(key);
    }
    template <class K, class V> static std::optional<std::map<K, V>> LoadDictionary(std::string_view key) {
        return Load<std::map<K, V>>(key);
    }

    template <class T> static void SaveData(const T& value, std::string_view key) {
        if constexpr (std::is_convertible_v<T, std::string_view>)
            Engine::SaveStore::Current().Save(key, std::string(std::string_view(value)));
        else
            Engine::SaveStore::Current().Save(key, value);
    }
    static void DeleteData(std::string_view key) { Engine::SaveStore::Current().Delete(key); }
    static std::vector<std::string> GetFiles() { return Engine::SaveStore::Current().Keys(); }

    // The picture that the player has chosen for a character, or -1.
    static void SaveCharacterImageIndex(std::string_view objectCd, int32_t imageIndex);
    static int32_t LoadCharacterImageIndex(std::string_view objectCd);

    // For "clear cache" in the support window: keeps the player's id and most entries about tips.
    static void EasySaveClear();
    // For a deleted account: deletes everything but the lists of asset bundles.
    static void AccountDeleteRequestByEasySaveClear();

private:
    template <class T> static std::optional<T> Load(std::string_view key) {
        return Engine::SaveStore::Current().Load<T>(key);
    }
};

} // namespace Core
