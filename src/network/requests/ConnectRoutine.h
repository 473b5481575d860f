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

    // When the connection fails, the player may ask for the retry. A request whose session has run out is
    // heard of by logIn alone; without one that ends in a failure.
    using Action = std::function<void()>;
    void RequestRoutine(const RequestModel& request, Completion completion, Action retry, Action logIn);

    // For many requests that are about to be made in their order and only read: they go out side by side, and
    // each finds its answer on the way when its turn comes. What is left then is forgotten.
    void AskAhead(RequestModel request);
    void ForgetAhead() { m_ahead.clear(); }

private:
    Engine::Ptr<Engine::HttpExchange> Send(const RequestModel& request, size_t mostAtOnce = 0);
    static Engine::Routine LoginRun(Engine::Ref<ConnectRoutine> self);
    struct Exchange {
        Engine::Ptr<Engine::HttpExchange> Http;
        std::string Name;
        bool IsBinary = false;
        Completion Complete;
        Action Retry, LogIn;
    };
    static Engine::Routine RequestRun(Engine::Ref<ConnectRoutine> self, int run, Exchange exchange);
    void InitAuth();
    std::string GetUriText(const RequestModel& request) const;
    static Headers GetHeaders();

    std::string m_protocol, m_host;
    int32_t m_port = 0;
    Engine::Ptr<AuthManager> m_auth;
    std::shared_ptr<LoginBase> m_login; // the pending one
    std::vector<std::function<void()>> m_waitingForLogin;
    std::map<std::string, Engine::Ptr<Engine::HttpExchange>> m_ahead; // by the names of their requests
    int m_run = 0; // counts resets: what was sent before the last one concerns nobody
};

} // namespace Core::Network
