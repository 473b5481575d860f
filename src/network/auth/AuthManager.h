#pragma once

#include "engine/net/HttpForm.h"
#include "network/auth/AuthStore.h"

#include <map>
#include <string>
#include <utility>
#include <vector>

namespace Core::Network {

using Headers = std::vector<std::pair<std::string, std::string>>;

// A login session: the stored credentials and their OAuth 1.0a signatures. Each login creates a new one.
class AuthManager {
public:
    AuthManager(AuthSettings::Platform platform, const std::string& consumerKey,
                const std::string& consumerSecret)
        : m_platform(platform), m_store(consumerKey, consumerSecret, platform) {}

    AuthSettings::Platform Platform() const { return m_platform; }
    AuthStore& Store() { return m_store; }

    bool Registered() const { return m_store.Registered(); }
    bool SessionReady() const { return m_store.Registered() && m_store.SessionVerified(); }
    bool SessionNeedsRenewal() const { return m_store.AccessNeedsRenewal(); }

    // The server sends the player's token at each login. If it differs from the stored one, this device is no
    // longer registered, except on the PC edition, where the token may change.
    void SaveUserToken(const std::string& userToken, bool isLumexExe);

    // While an account is being transferred to this device, requests are signed with its credentials.
    struct CustomAuthParams {
        std::string UserId, ConsumerKey, ConsumerSecret, AccessToken, AccessSecret;
    };
    void SetCustomAuthParams(CustomAuthParams params) { m_custom = std::move(params); }
    void ResetCustomAuthParams() { m_custom = {}; }
    bool IsCustomAuth() const { return !m_custom.ConsumerKey.empty(); }

    // Returns the given headers, the user agent, and the form's content type and signature. Throws if two
    // fields have the same name, or if one has a name that the protocol uses. The nonce identifies the
    // request.
    Headers GetSignedHeaders(const Engine::HttpForm& form, const std::string& method, const std::string& url,
                             const Headers& headers = {}, const std::string& nonce = GetNonce());

    // Returns the value of the "Authorization" header.
    std::string GetAuthHeader(const std::string& method, const std::string& url, const Engine::HttpForm& form,
                              const std::string& nonce, const std::string& timestamp) const;
    static std::string GetNonce();

private:
    AuthSettings::Platform m_platform;
    AuthStore m_store;
    CustomAuthParams m_custom; // used if it has a consumer key
};

struct HeaderUtil {
    static std::string GetUserAgent(); // the operating system and the device
};

} // namespace Core::Network
