#pragma once

#include <string>
#include <string_view>

namespace Core {

// Push messages and crash reports. There is no such service on this platform: reports go to the log, and
// there is never a push token.
class FirebaseUtils {
public:
    static FirebaseUtils& Instance();

    void Initialize();
    bool IsAvailableFirebase() const { return m_isAvailable; }
    const std::string& Token() const { return m_token; } // of this device; empty if there is none

    // Additional information for crash reports. Ignored before Initialize.
    void CrashlyticsSetUserId(std::string_view userId) const { Report("user", userId); }
    void CrashlyticsCustomKey(std::string_view key, std::string_view value) const { Report(key, value); }
    void CrashlyticsLog(std::string_view message) const { Report("at", message); }

private:
    void Report(std::string_view key, std::string_view value) const;

    std::string m_token;
    bool m_isAvailable = false;
};

} // namespace Core
