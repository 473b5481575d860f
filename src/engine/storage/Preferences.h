#pragma once

#include "engine/storage/StoreFile.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace Engine {

// The player's settings and login credentials. They are separate from the game's saves: clearing one keeps
// the other. Changes are written to disk by Save, at the latest when the program ends.
class Preferences {
public:
    static Preferences& Current();
    ~Preferences() { Save(); }

    std::string GetText(std::string_view key, std::string_view otherwise = {}) const;
    int32_t GetInteger(std::string_view key, int32_t otherwise = 0) const;
    void SetText(std::string_view key, std::string_view text) { m_file.Set(key, std::string(text)); }
    void SetInteger(std::string_view key, int32_t number) { m_file.Set(key, std::to_string(number)); }
    void Delete(std::string_view key) { m_file.Delete(key); }
    void DeleteAll() { m_file.DeleteAll(); }
    bool Save() { return m_file.Write(); } // false when writing fails, such as on a full disk

private:
    StoreFile m_file{"preferences"};
};

} // namespace Engine
