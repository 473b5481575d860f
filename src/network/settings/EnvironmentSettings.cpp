#include "network/settings/EnvironmentSettings.h"

#include "engine/data/JsonRecord.h"

namespace Core::Network {

RECORD(EnvironmentSettings, FIELD("GameTarget", GameTarget), FIELD("ProtocolHttp", ProtocolHttp),
       FIELD("ServerName", ServerName), FIELD("PortHttp", PortHttp), FIELD("ApiBaseName", ApiBaseName),
       FIELD("PlatformImageExtension", PlatformImageExtension), FIELD("AppConsumerKey", AppConsumerKey),
       FIELD("AppConsumerSecret", AppConsumerSecret), FIELD("AllowedCerts", AllowedCerts),
       FIELD("AbProtocol", AbProtocol), FIELD("AbServerName", AbServerName), FIELD("AbPort", AbPort),
       FIELD("AbBaseName", AbBaseName), FIELD("AbPassword", AbPassword), FIELD("AbSalt", AbSalt),
       FIELD("ScenarioProtocol", ScenarioProtocol), FIELD("ScenarioServerName", ScenarioServerName),
       FIELD("ScenarioPort", ScenarioPort), FIELD("ScenarioBaseName", ScenarioBaseName), FIELD("Log", Log),
       FIELD("EngineActive", EngineActive), FIELD("Html", Html),
       FIELD("AppVersionProtocol", AppVersionProtocol), FIELD("AppVersionServerName", AppVersionServerName),
       FIELD("AppVersionPort", AppVersionPort), FIELD("AppVersionBaseName", AppVersionBaseName),
       FIELD("MaintenanceProtocol", MaintenanceProtocol),
       FIELD("MaintenanceServerName", MaintenanceServerName), FIELD("MaintenancePort", MaintenancePort),
       FIELD("MaintenanceBaseName", MaintenanceBaseName), FIELD("ReviewProtocolHttp", ReviewProtocolHttp),
       FIELD("ReviewServerName", ReviewServerName), FIELD("ReviewPortHttp", ReviewPortHttp),
       FIELD("ReviewAppConsumerKey", ReviewAppConsumerKey),
       FIELD("ReviewAppConsumerSecret", ReviewAppConsumerSecret), FIELD("ReviewAbProtocol", ReviewAbProtocol),
       FIELD("ReviewAbServerName", ReviewAbServerName), FIELD("ReviewAbPort", ReviewAbPort),
       FIELD("ReviewAbBaseName", ReviewAbBaseName), FIELD("ReviewScenarioProtocol", ReviewScenarioProtocol),
       FIELD("ReviewScenarioServerName", ReviewScenarioServerName),
       FIELD("ReviewScenarioPort", ReviewScenarioPort),
       FIELD("ReviewScenarioBaseName", ReviewScenarioBaseName));

std::string EnvironmentSettings::ToText() const {
    std::string text;
    for (const auto& [name, value] : Engine::ToJson(*this).Members()) {
        const bool isSecret =
            name.ends_with("Secret") || name.ends_with("Password") || name.ends_with("Salt");
        const bool isOmitted = isSecret || name == "ApiBaseName" || name.ends_with("AbPort");
        if (!isOmitted) text += name + ": " + value.ToText() + "\n";
    }
    return text;
}

} // namespace Core::Network
