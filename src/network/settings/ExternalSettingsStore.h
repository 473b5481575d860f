#pragma once

#include "engine/ProgramWide.h"
#include "network/settings/EnvironmentSettings.h"

#include <functional>
#include <string>
#include <string_view>

namespace Core::Network {

// Reads the settings that ship with the program, encrypted with the key of its build. Nothing else may use
// the network before that.
class ExternalSettingsStore {
public:
    static ExternalSettingsStore& Instance();

    // Reads and applies the settings, then calls back. If they name no server, it throws instead.
    void CheckForExternalSettings(const std::function<void()>& callback);

    // Applies a settings text from elsewhere, such as a test.
    void ReceiveExternalSettings(std::string_view settingsText);
    // Replaces the program's own settings from now on, for tests of the whole start-up.
    void ReplaceExternalSettings(std::string asset) { m_replacement = std::move(asset); }

    bool SettingsReady() const { return !m_cachedSettings.ServerName.empty(); }

private:
    friend class Engine::ProgramWide<ExternalSettingsStore>;
    ExternalSettingsStore() = default;

    std::string ReadAsset() const;
    static std::string DecryptJson(std::string_view data);
    void SetupVersionInfo() const;

    EnvironmentSettings m_cachedSettings;
    std::string m_replacement;
};

} // namespace Core::Network
