#pragma once

#include "engine/data/Field.h"

namespace Core::Network {

// Where the servers are and how the game signs in: everything that differs between deployments. The members'
// names are also the keys in the settings' text.
struct EnvironmentSettings {
    int32_t GameTarget{};
    std::string ProtocolHttp; // including "://"
    std::string ServerName;   // filled once the settings have been received
    int32_t PortHttp{};
    std::string ApiBaseName;
    std::string PlatformImageExtension;
    std::string AppConsumerKey;
    std::string AppConsumerSecret;
    std::vector<std::string> AllowedCerts; // PEM texts of the authorities behind the servers' certificates
    std::string AbProtocol;                // the server of asset bundles
    std::string AbServerName;
    int32_t AbPort{};
    std::string AbBaseName;
    std::string AbPassword; // for encrypted bundles
    std::string AbSalt;
    std::string ScenarioProtocol;
    std::string ScenarioServerName;
    int32_t ScenarioPort{};
    std::string ScenarioBaseName;
    bool Log{};
    bool EngineActive{};
    std::string Html; // the information pages
    std::string AppVersionProtocol;
    std::string AppVersionServerName;
    int32_t AppVersionPort{};
    std::string AppVersionBaseName;
    std::string MaintenanceProtocol;
    std::string MaintenanceServerName;
    int32_t MaintenancePort{};
    std::string MaintenanceBaseName;

    // Replacements for the settings above while the store reviews this version.
    std::string ReviewProtocolHttp;
    std::string ReviewServerName;
    int32_t ReviewPortHttp{};
    std::string ReviewAppConsumerKey;
    std::string ReviewAppConsumerSecret;
    std::string ReviewAbProtocol;
    std::string ReviewAbServerName;
    int32_t ReviewAbPort{};
    std::string ReviewAbBaseName;
    std::string ReviewScenarioProtocol;
    std::string ReviewScenarioServerName;
    int32_t ReviewScenarioPort{};
    std::string ReviewScenarioBaseName;

    // One line for each setting, except secrets, ApiBaseName and the ports for bundles. Has no caller yet.
    std::string ToText() const;

    static const Engine::RecordType Type;
};

} // namespace Core::Network
