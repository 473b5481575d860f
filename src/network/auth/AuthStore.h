#pragma once

#include "engine/security/Ciphers.h"
#include "network/auth/AuthSettings.h"

#include <initializer_list>
#include <string>
#include <string_view>
#include <utility>

namespace Core::Network {

// The credentials that a login must find again at the next start. They lie in the preferences under hashed
// names and enciphered, with a seed and a key made once per install. One that can't be read counts as
// missing.
class AuthStore {
public:
    // The server's time in Unix seconds, as its last answer told it and the device's clock has carried it on:
    // whoever has set that wrong must get in, too. A half goes to the even one.
    static uint64_t Now();
    static void HearServerTime(int64_t now); // 0: it has not said

    AuthStore(std::string consumerKey, std::string consumerSecret, AuthSettings::Platform platform);

    const std::string& ConsumerKey() const { return m_consumerKey; }
    const std::string& ConsumerSecret() const { return m_consumerSecret; }

    // The request token registers the device, the access token opens a session for a while.
    std::string RequestToken() const { return Read("request_token"); }
    std::string RequestSecret() const { return Read("request_token_secret"); }
    bool HasRequestToken() const { return !RequestToken().empty() && !RequestSecret().empty(); }
    void SetRequestCredentials(const std::string& token, const std::string& secret);

    std::string AccessToken() const { return Read("access_token"); }
    std::string AccessSecret() const { return Read("access_token_secret"); }
    bool HasAccessToken() const { return !AccessToken().empty() && !AccessSecret().empty(); }
    uint64_t AccessExpires() const;  // Unix seconds
    bool AccessNeedsRenewal() const; // within five minutes
    // Also takes the session as verified.
    void SetAccessCredentials(const std::string& token, const std::string& secret, uint64_t expires);

    bool Registered() const;
    bool SessionVerified() const { return m_sessionVerified; }
    void SetSessionVerified(bool verified) { m_sessionVerified = verified; }

    // On a phone the request token stays: the device remains registered.
    void ClearCredentials();

    std::string UserId() const { return Read("user_id"); }
    void SaveUserId(const std::string& userId);
    // An account that has moved here, all at once: half of it would be nobody's.
    struct Account {
        std::string UserId, UserToken, RequestToken, RequestSecret, AccessToken, AccessSecret;
        uint64_t AccessExpires = 0;
    };
    // False when it can't be saved. Then all is as before: with its first use here the other device loses it.
    bool Adopt(const Account& account);
    void ForgetRegistration(); // and the player: the device begins anew
    std::string UserToken() const { return Read("user_token"); }
    void SaveUserToken(const std::string& userToken) { Write({{"user_token", userToken}}); }

    // What the publishing platform's editions know their players by.
    std::string LumexUserId() const { return Read("lumex_user_id"); }
    std::string LumexViewerId() const { return Read("viewer_id"); }
    std::string OneTimeToken() const { return Read("onetime_token"); }
    void UpdateOnetimeToken(const std::string& token) { Write({{"onetime_token", token}}); }
    bool LumexUserNeedsLogin(const std::string& lumexUserId);
    bool LumexExeUserNeedsLogin(const std::string& viewerId, const std::string& onetimeToken);

private:
    std::string ObscuredKey(std::string_view plainName, std::string_view seed) const;
    std::string Read(std::string_view plainName) const;
    // What belongs together reaches the disk together.
    bool Write(std::initializer_list<std::pair<std::string_view, std::string>> values);
    bool Write(const Account& account);
    void InitSeed();
    void InitCypher();

    std::string m_consumerKey, m_consumerSecret;
    AuthSettings::Platform m_platform;
    std::string m_seed;
    Engine::Aes256 m_cypher;
    bool m_userConfirmed = false; // in this session, by the platform's editions
    bool m_sessionVerified = false;
};

} // namespace Core::Network
