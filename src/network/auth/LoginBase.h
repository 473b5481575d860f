#pragma once

#include "engine/net/HttpClient.h"
#include "network/auth/AuthManager.h"

#include <memory>
#include <string>

namespace Core::Network {

// Logs a session in, with at most three calls, so that the server accepts its requests. If no token
// can be fetched, the error handler is called and the session never becomes ready.
class LoginBase {
public:
    explicit LoginBase(AuthSettings::LoginParams params);
    virtual ~LoginBase() = default;

    void Start();
    // Must be called once per frame. Returns true when the session is ready.
    bool Advance();

protected:
    virtual void CheckRegistration(); // requests a new token if there is no valid one
    virtual void GetRequestToken() = 0;
    virtual void GetAccessToken() = 0;
    virtual void SessionVerified(bool isVerified);

    void FetchRequestToken(const std::string& path) { SendRequest(path, &LoginBase::RequestTokenReceived); }
    void FetchAccessToken(const std::string& path) { SendRequest(path, &LoginBase::AccessTokenReceived); }
    void VerifySession() { SendRequest("verifySession", &LoginBase::VerificationReceived); }
    // Gets a request token with headers that are already signed.
    void FetchRequestTokenWith(const std::string& path, Headers headers);
    void Fail(const std::string& message) const { m_params.ErrorHandler(message); }
    AuthStore& Store() const { return m_params.Auth->Store(); }

    AuthSettings::LoginParams m_params;

private:
    using Handler = void (LoginBase::*)(const Engine::HttpExchange& exchange);

    void CheckThrottle() const;
    std::string GetUriString(const std::string& path) const;
    void SendRequest(const std::string& path, Handler handler);
    void Send(const std::string& path, Headers headers, Handler handler);

    void RequestTokenReceived(const Engine::HttpExchange& exchange);
    void AccessTokenReceived(const Engine::HttpExchange& exchange);
    void VerificationReceived(const Engine::HttpExchange& exchange);
    // Returns false if the exchange failed, or if the filter has handled the reply.
    bool IsUsable(const Engine::HttpExchange& exchange) const;

    Engine::Ptr<Engine::HttpExchange> m_pending;
    std::string m_pendingUrl;
    Handler m_handler = nullptr;
};

} // namespace Core::Network
