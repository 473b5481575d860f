#pragma once

#include "engine/net/HttpClient.h"
#include "framework/SimpleSingleTone.h"
#include "network/auth/LoginBase.h"
#include "network/requests/RequestModel.h"

#include <functional>
#include <map>
#include <memory>
#include <vector>

namespace Core::Network {

// Carries requests to the server and their answers back, and holds the login session. A failure that concerns
// the whole game opens its window here, and the caller never hears of it.
class ConnectRoutine : public SimpleSingleTone<ConnectRoutine> {
    COMPONENT(ConnectRoutine)
public:
    using Completion = std::function<void(int32_t status, const Engine::Json& reply, std::string_view bytes)>;

    void StartAuth(); // once the settings are there
    // The next request goes to the server that the settings name now.
    void UpdateServerHost();

    const Engine::Ptr<AuthManager>& Auth() const { return m_auth; }

    // A fresh session, on its way to be ready.
    void Login();
    // Runs the login that is pending, or a new one, and calls back when it has succeeded.
    void RunAuthRoutine(std::function<void()> callback);
    void ClearConnectionSettings(); // the stored access token goes
    void ClearAuth();               // drops the pending login with all who wait for it

    // When the connection fails, the player may ask for the retry.
    void RequestRoutine(const RequestModel& request, Completion completion, std::function<void()> retry);

private:
    static Engine::Routine LoginRun(Engine::Ref<ConnectRoutine> self);
    static Engine::Routine RequestRun(Engine::Ptr<Engine::HttpExchange> exchange, std::string name,
                                      bool isBinary, Completion completion, std::function<void()> retry);
    void InitAuth();
    std::string GetUriText(const RequestModel& request) const;
    static Headers GetHeaders();
    Headers Sign(const RequestModel& request, const std::string& url, const Engine::HttpForm& form);

    // A request that is sent once more is the same request, signature and all, so that the server can tell.
    struct SignedRequest {
        Engine::Ptr<AuthManager> By;
        std::string Content;
        Headers Signature;
    };
    std::map<const RequestModel*, SignedRequest> m_unanswered;

    std::string m_protocol, m_host;
    int32_t m_port = 0;
    Engine::Ptr<AuthManager> m_auth;
    std::shared_ptr<LoginBase> m_login; // the pending one
    std::vector<std::function<void()>> m_waitingForLogin;
};

} // namespace Core::Network
