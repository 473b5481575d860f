#include "network/settings/EnvironmentSettings.h"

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

} // namespace Core::Network
