#pragma once

#include "engine/ProgramWide.h"
#include "network/settings/EnvironmentSettings.h"

namespace Core::Network {

// The settings as the rest of the program reads them, and the version of the app. While the store reviews
// this version, these are the servers and credentials for the review.
class UserBuildSettingConst {
public:
    static constexpr int32_t SERVER_TIMEOUT = 45; // seconds
    // For tests of the login: if true, debug builds delete the stored access token before each login.
    static constexpr bool startWithNewAccess = false;

    // Throws before the settings have been received.
    static UserBuildSettingConst& Instance();

    void ApplyExternalSettings(EnvironmentSettings settings) { m_settings = std::move(settings); }
    void SetVersion(int32_t major, int32_t minor, int32_t revision);
    std::string Version() const; // "1.8.0"
    int32_t AppVersion() const { return GetAppVersion(m_major, m_minor, m_revision); }
    static int32_t GetAppVersion(int32_t major, int32_t minor, int32_t revision) {
        return major * 1'000'000 + minor * 1'000 + revision;
    }

    static bool IsDebugBuild();
    bool IsNormalGame() const { return m_settings.GameTarget == 1; }
    bool IsAppReviewVersion() const { return m_isAppReviewVersion; }
    void SetActiveReviewVersion(bool isActive) { m_isAppReviewVersion = isActive; }
    const std::string& ApplicationStoreURL() const { return m_applicationStoreUrl; }
    void SetApplicationStoreURL(std::string url) { m_applicationStoreUrl = std::move(url); }

    const std::string& ProtocolHttp() const {
        return Choose(m_settings.ProtocolHttp, m_settings.ReviewProtocolHttp);
    }
    const std::string& ServerName() const {
        return Choose(m_settings.ServerName, m_settings.ReviewServerName);
    }
    int32_t PortHttp() const { return Choose(m_settings.PortHttp, m_settings.ReviewPortHttp); }
    const std::string& ApiBaseName() const { return m_settings.ApiBaseName; }
    const std::string& AppConsumerKey() const {
        return Choose(m_settings.AppConsumerKey, m_settings.ReviewAppConsumerKey);
    }
    const std::string& AppConsumerSecret() const {
        return Choose(m_settings.AppConsumerSecret, m_settings.ReviewAppConsumerSecret);
    }
    const std::vector<std::string>& AllowedCerts() const { return m_settings.AllowedCerts; }
    const std::string& BundlePassword() const { return m_settings.AbPassword; }
    const std::string& BundleSalt() const { return m_settings.AbSalt; }
    const std::string& InformationUrl() const { return m_settings.Html; }

    std::string GetApiBaseUrl() const;
    std::string GetAssetBundleBaseUrl() const;
    std::string GetScenarioBaseUrl() const;
    std::string GetAppVersionBaseUrl() const;
    std::string GetMaintenanceBaseUrl() const;

private:
    friend class Engine::ProgramWide<UserBuildSettingConst>;
    UserBuildSettingConst() = default;

    template <class T> const T& Choose(const T& usual, const T& review) const {
        return m_isAppReviewVersion ? review : usual;
    }

    EnvironmentSettings m_settings;
    int32_t m_major = 0, m_minor = 0, m_revision = 0;
    bool m_isAppReviewVersion = false;
    std::string m_applicationStoreUrl;
};

} // namespace Core::Network
