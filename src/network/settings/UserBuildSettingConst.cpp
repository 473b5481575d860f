#include "network/settings/UserBuildSettingConst.h"

#include "network/settings/ExternalSettingsStore.h"

namespace Core::Network {
namespace {

std::string BaseUrl(const std::string& protocol, const std::string& server, int32_t port,
                    const std::string& base) {
    return protocol + server + ":" + std::to_string(port) + "/" + base;
}

} // namespace

UserBuildSettingConst& UserBuildSettingConst::Instance() {
    static Engine::ProgramWide<UserBuildSettingConst> s_instance;
    if (!ExternalSettingsStore::Instance().SettingsReady())
        throw std::logic_error("External settings not yet received. Panic.");
    return s_instance.Get();
}

std::string UserBuildSettingConst::Version() const {
    return std::to_string(m_major) + '.' + std::to_string(m_minor) + '.' + std::to_string(m_revision);
}

void UserBuildSettingConst::SetVersion(int32_t major, int32_t minor, int32_t revision) {
    // GetAppVersion joins the parts to one number, with three digits for each of the last two.
    const auto isWithin = [](int32_t number, int32_t most) { return number >= 0 && number <= most; };
    if (!isWithin(major, 99))
        throw std::invalid_argument("範囲外: Major バージョンは 0 - 99 までの値を指定して下さい");
    if (!isWithin(minor, 999))
        throw std::invalid_argument("範囲外: Minor バージョンは 0 - 999 までの値を指定して下さい");
    if (!isWithin(revision, 999))
        throw std::invalid_argument("範囲外: Revision は 0 - 999 までの値を指定して下さい");
    m_major = major;
    m_minor = minor;
    m_revision = revision;
}

bool UserBuildSettingConst::IsDebugBuild() {
#ifdef NDEBUG
    return false;
#else
    return true;
#endif
}

std::string UserBuildSettingConst::GetApiBaseUrl() const {
    return BaseUrl(ProtocolHttp(), ServerName(), PortHttp(), ApiBaseName());
}

std::string UserBuildSettingConst::GetAssetBundleBaseUrl() const {
    return BaseUrl(Choose(m_settings.AbProtocol, m_settings.ReviewAbProtocol),
                   Choose(m_settings.AbServerName, m_settings.ReviewAbServerName),
                   Choose(m_settings.AbPort, m_settings.ReviewAbPort),
                   Choose(m_settings.AbBaseName, m_settings.ReviewAbBaseName));
}

std::string UserBuildSettingConst::GetScenarioBaseUrl() const {
    return BaseUrl(Choose(m_settings.ScenarioProtocol, m_settings.ReviewScenarioProtocol),
                   Choose(m_settings.ScenarioServerName, m_settings.ReviewScenarioServerName),
                   Choose(m_settings.ScenarioPort, m_settings.ReviewScenarioPort),
                   Choose(m_settings.ScenarioBaseName, m_settings.ReviewScenarioBaseName));
}

std::string UserBuildSettingConst::GetAppVersionBaseUrl() const {
    return BaseUrl(m_settings.AppVersionProtocol, m_settings.AppVersionServerName, m_settings.AppVersionPort,
                   m_settings.AppVersionBaseName);
}

std::string UserBuildSettingConst::GetMaintenanceBaseUrl() const {
    return BaseUrl(m_settings.MaintenanceProtocol, m_settings.MaintenanceServerName,
                   m_settings.MaintenancePort, m_settings.MaintenanceBaseName);
}

} // namespace Core::Network
