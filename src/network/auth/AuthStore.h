#pragma once

#include "engine/security/Ciphers.h"
#include "network/auth/AuthSettings.h"

#include <initializer_list>
#include <string>
#include <string_view>
#include <utility>

namespace Core::Network {

// The login credentials, kept across restarts. They are stored in the preferences, encrypted and under hashed
// names, with a seed and a key created once per installation. A value that can't be read counts as missing.
class AuthStore {
public:
    // The server's time in Unix seconds: the date of its last reply plus the time since then, so that login
    // also works if the device's clock is wrong. Half seconds are rounded to even.
    static uint64_t Now();
    static void SetServerTime(int64_t now); // 0 if the reply had no date

    AuthStore(std::string consumerKey, std::string consumerSecret, AuthSettings::Platform platform);

    const std::string& ConsumerKey() const { return m_consumerKey; }
    const std::string& ConsumerSecret() const { return m_consumerSecret; }

    // The request token registers the device; the access token opens a session for a limited time.
    std::string RequestToken() const { return Read("request_token"); }
    std::string RequestSecret() const { return Read("request_token_secret"); }
    bool HasRequestToken() const { return !RequestToken().empty() && !RequestSecret().empty(); }
    void SetRequestCredentials(const std::string& token, const std::string& secret);

    std::string AccessToken() const { return Read("access_token"); }
    std::string AccessSecret() const { return Read("access_token_secret"); }
    bool HasAccessToken() const { return !AccessToken().empty() && !AccessSecret().empty(); }
    uint64_t AccessExpires() const;  // Unix seconds
    bool AccessNeedsRenewal() const; // expires within five minutes
    // Also marks the session as verified.
    void SetAccessCredentials(const std::string& token, const std::string& secret, uint64_t expires);

    bool Registered() const;
    bool SessionVerified() const { return m_sessionVerified; }
    void SetSessionVerified(bool verified) { m_sessionVerified = verified; }

    // On a phone the request token is kept, so the next login only needs a new access token.
    void ClearCredentials();

    std::string UserId() const { return Read("user_id"); }
    void SaveUserId(const std::string& userId);
    // An account transferred to this device. It is saved as a whole: parts of it would be useless.
    struct Account {
        std::string UserId, UserToken, RequestToken, RequestSecret, AccessToken, AccessSecret;
        uint64_t AccessExpires = 0;
    };
    // Returns false and restores the previous account if it can't be saved. Nothing is lost then: the other
    // device keeps the account until it is used here.
    bool SaveAccount(const Account& account);
    void ForgetRegistration(); // also forgets the player, as on a new device
    std::string UserToken() const { return Read("user_token"); }
    void SaveUserToken(const std::string& userToken) { Write({{"user_token", userToken}}); }

    // These identify players on the publishing platform's editions.
    std::string LumexUserId() const { return Read("lumex_user_id"); }
    std::string LumexViewerId() const { return Read("viewer_id"); }
    std::string OneTimeToken() const { return Read("onetime_token"); }
    void UpdateOnetimeToken(const std::string& token) { Write({{"onetime_token", token}}); }
    bool LumexUserNeedsLogin(const std::string& lumexUserId);
    bool LumexExeUserNeedsLogin(const std::string& viewerId, const std::string& onetimeToken);

private:
    std::string ObscuredKey(std::string_view plainName, std::string_view seed) const;
    std::string Read(std::string_view plainName) const;
    // Writes all values to disk at once, so that they stay consistent.
    bool Write(std::initializer_list<std::pair<std::string_view, std::string>> values);
    bool Write(const Account& account);
    void InitSeed();
    void InitCypher();

    std::string m_consumerKey, m_consumerSecret;
    AuthSettings::Platform m_platform;
    std::string m_seed;
    Engine::Aes256 m_cypher;
    bool m_userConfirmed = false; // in this session; only used by the platform's editions
    bool m_sessionVerified = false;
};

} // namespace Core::Network
