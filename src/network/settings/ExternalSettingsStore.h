#pragma once

#include "engine/ProgramWide.h"
#include "network/settings/EnvironmentSettings.h"

#include <functional>
#include <string>
#include <string_view>

namespace Core::Network {

// Reads the settings that ship with the program, enciphered under the key of its build. Until they are here
// nothing else may touch the network.
class ExternalSettingsStore {
public:
    static ExternalSettingsStore& Instance();

    // Reads and applies them, then calls back. Raises, without a call, when they name no server.
    void CheckForExternalSettings(const std::function<void()>& callback);

    // A settings text that came another way, as tests bring it.
    void ReceiveExternalSettings(std::string_view settingsText);
    // What is read from now on in place of the program's own asset, for tests that begin at the beginning.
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
