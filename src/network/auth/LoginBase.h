#pragma once

#include "engine/net/HttpClient.h"
#include "network/auth/AuthManager.h"

#include <memory>
#include <string>

namespace Core::Network {

// Brings a session to the point where its requests are accepted, in at most three calls. One that fails has
// told the error handler and never gets there.
class LoginBase {
public:
    explicit LoginBase(AuthSettings::LoginParams params);
    virtual ~LoginBase() = default;

    void Start();
    // Once a frame; true when the session is ready.
    bool Advance();

protected:
    virtual void CheckRegistration(); // a new token where there is none that still holds
    virtual void GetRequestToken() = 0;
    virtual void GetAccessToken() = 0;
    virtual void SessionVerified(bool isVerified);

    void RequestTokenFrom(const std::string& path) { SendRequest(path, &LoginBase::RequestTokenReceived); }
    void AccessTokenFrom(const std::string& path) { SendRequest(path, &LoginBase::AccessTokenReceived); }
    void VerifySession() { SendRequest("verifySession", &LoginBase::SessionAnswered); }
    void SendSigned(const std::string& path, Headers headers); // a request token, by headers signed elsewhere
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
    void SessionAnswered(const Engine::HttpExchange& exchange);
    // False when the exchange failed or brought a word that the filter has dealt with.
    bool IsUsable(const Engine::HttpExchange& exchange) const;

    Engine::Ptr<Engine::HttpExchange> m_pending;
    std::string m_pendingUrl;
    Handler m_handler = nullptr;
};

} // namespace Core::Network
