#include "network/auth/AuthManager.h"

#include "engine/ProgramWide.h"
#include "engine/Random.h"
#include "engine/platform/Platform.h"

#include <set>
#include <stdexcept>

namespace Core::Network {
namespace {

using Parameters = std::map<std::string, std::string>;

void Add(Parameters& parameters, const std::string& name, const std::string& value) {
    if (!parameters.emplace(name, value).second)
        throw std::invalid_argument("a request has two fields named " + name);
}

// Returns host and port of an address, like "127.0.0.1:8080"; without a port, the default of the scheme.
std::string HostAndPort(std::string_view url) {
    constexpr std::string_view Separator = "://";
    const size_t schemeEnd = url.find(Separator);
    const std::string_view rest = schemeEnd == url.npos ? url : url.substr(schemeEnd + Separator.size());
    const std::string host(rest.substr(0, rest.find('/')));
    const size_t bracket = host.rfind(']'); // ends an IPv6 address, which has colons of its own
    const size_t afterAddress = bracket == host.npos ? 0 : bracket + 1;
    if (host.find(':', afterAddress) != host.npos) return host;
    return host + (url.starts_with("https") ? ":443" : ":80");
}

std::string SignatureOf(const std::string& method, const std::string& url, const Parameters& parameters,
                        const std::string& consumerSecret, const std::string& tokenSecret) {
    std::string normalized;
    for (const auto& [name, value] : parameters) {
        if (!normalized.empty()) normalized += '&';
        normalized += Engine::Uri::Escape(name) + '=' + Engine::Uri::Escape(value);
    }
    const std::string base = method + '&' + Engine::Uri::Escape(url) + '&' + Engine::Uri::Escape(normalized);
    const std::string key = Engine::Uri::Escape(consumerSecret) + '&' + Engine::Uri::Escape(tokenSecret);
    return Engine::Base64::Encode(Engine::HmacSha1(key, base));
}

} // namespace

void AuthManager::SaveUserToken(const std::string& userToken, bool isLumexExe) {
    const std::string stored = m_store.UserToken();
    if (stored.empty() || isLumexExe)
        m_store.SaveUserToken(userToken);
    else if (stored != userToken) // this device is no longer registered
        m_store.ForgetRegistration();
}

Headers AuthManager::GetSignedHeaders(const Engine::HttpForm& form, const std::string& method,
                                      const std::string& url, const Headers& headers,
                                      const std::string& nonce) {
    Headers all;
    if (const std::string agent = HeaderUtil::GetUserAgent(); !agent.empty())
        all.emplace_back("user-agent", agent);
    all.insert(all.end(), headers.begin(), headers.end());
    all.emplace_back("Content-Type", Engine::HttpForm::ContentType);
    all.emplace_back("Authorization",
                     GetAuthHeader(method, url, form, nonce, std::to_string(AuthStore::Now())));
    return all;
}

std::string AuthManager::GetAuthHeader(const std::string& method, const std::string& url,
                                       const Engine::HttpForm& form, const std::string& nonce,
                                       const std::string& timestamp) const {
    Parameters parameters{{"oauth_version", "1.0"},
                          {"oauth_nonce", nonce},
                          {"oauth_timestamp", timestamp},
                          {"oauth_signature_method", "HMAC-SHA1"}};
    const bool isCustom = IsCustomAuth();
    std::string tokenSecret;
    if (isCustom) { // signs as an account being transferred, or for the Android platform's own service
        Add(parameters, "oauth_token", m_custom.AccessToken);
        Add(parameters, "xoauth_requestor_id", m_custom.UserId);
        tokenSecret = m_custom.AccessSecret;
    } else if (m_store.Registered()) {
        Add(parameters, "oauth_token", m_store.AccessToken());
        Add(parameters, "xoauth_requestor_id", m_store.UserId());
        tokenSecret = m_store.AccessSecret();
    } else if (m_store.HasRequestToken() && url.find("AccessToken") != std::string::npos) {
        // The call that gets an access token for the request token.
        const bool isPlatformUser = url.find("getLumexAccessToken") != std::string::npos;
        Add(parameters, "oauth_token", m_store.RequestToken());
        Add(parameters, "xoauth_requestor_id", isPlatformUser ? m_store.LumexUserId() : m_store.UserId());
        tokenSecret = m_store.RequestSecret();
    }
    Add(parameters, "oauth_consumer_key", isCustom ? m_custom.ConsumerKey : m_store.ConsumerKey());
    for (const auto& [name, value] : form.Fields()) Add(parameters, name, value);
    // Only has an effect if none was added above.
    const std::string userId = m_store.UserId();
    parameters.emplace("xoauth_requestor_id", userId.empty() ? "dummy" : userId);

    const std::string& consumerSecret = isCustom ? m_custom.ConsumerSecret : m_store.ConsumerSecret();
    const std::string signature = SignatureOf(method, url, parameters, consumerSecret, tokenSecret);

    // Sent, but not signed.
    Add(parameters, "xclient_host", HostAndPort(url));
    std::string header = "OAuth realm=\"Users\"";
    for (const auto& [name, value] : parameters)
        header += ',' + Engine::Uri::Escape(name) + "=\"" + Engine::Uri::Escape(value) + '"';
    return header + ",oauth_signature=\"" + Engine::Uri::Escape(signature) + '"';
}

std::string AuthManager::GetNonce() {
    static Engine::ProgramWide<std::set<std::string>> s_used;
    for (;;) {
        constexpr uint32_t Least = 123'400, Most = 2'147'483'646;
        const std::string nonce = std::to_string(Least + Engine::SystemRandom::Number() % (Most - Least + 1));
        if (s_used.Get().insert(nonce).second) return nonce;
    }
}

std::string HeaderUtil::GetUserAgent() {
    return Engine::Platform::Current().OperatingSystem() + " " + Engine::Platform::Current().Model();
}

} // namespace Core::Network
