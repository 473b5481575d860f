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

// Sends requests to the server, delivers the replies, and owns the login session. Most errors that
// affect the whole game are shown here and don't reach the caller.
class ConnectRoutine : public SimpleSingleTone<ConnectRoutine> {
    COMPONENT(ConnectRoutine)
public:
    using Completion = std::function<void(int32_t status, const Engine::Json& reply, std::string_view bytes)>;

    void StartAuth(); // the settings must be loaded
    // Sends all further requests to the server in the current settings.
    void UpdateServerHost();

    const Engine::Ptr<AuthManager>& Auth() const { return m_auth; }

    // Starts the login of a new session.
    void Login();
    // Runs the login that is pending, or a new one, and calls back when it has succeeded.
    void RunAuthRoutine(std::function<void()> callback);
    void ClearConnectionSettings(); // deletes the stored access token
    void ClearAuth();               // cancels the pending login and its callbacks

    // Passes the reply to `completion`. After a timeout or a network error, lets the player choose to retry
    // instead; only binary requests complete with the network error. If the session has expired, calls only
    // `logIn`, or shows an error if that is empty.
    using Action = std::function<void()>;
    void RequestRoutine(const RequestModel& request, Completion completion, Action retry, Action logIn);

    // Sends a read-only request before it is needed. This lets requests that are made one after the other run
    // in parallel: each one takes its prefetched reply. DropPrefetched drops the replies left over.
    void Prefetch(RequestModel request);
    void DropPrefetched() { m_prefetched.clear(); }

private:
    Engine::Ptr<Engine::HttpExchange> Send(const RequestModel& request, size_t maxParallel = 0);
    static Engine::Routine LoginRun(Engine::Ref<ConnectRoutine> self);
    struct Exchange {
        Engine::Ptr<Engine::HttpExchange> Http;
        std::string Name;
        bool IsBinary = false;
        Completion Complete;
        Action Retry, LogIn;
    };
    static Engine::Routine RequestRun(Engine::Ref<ConnectRoutine> self, int generation, Exchange exchange);
    void InitAuth();
    std::string GetUriText(const RequestModel& request) const;
    static Headers GetHeaders();

    std::string m_protocol, m_host;
    int32_t m_port = 0;
    Engine::Ptr<AuthManager> m_auth;
    std::shared_ptr<LoginBase> m_login; // the pending one
    std::vector<std::function<void()>> m_waitingForLogin;
    std::map<std::string, Engine::Ptr<Engine::HttpExchange>> m_prefetched; // by name and parameters
    int m_generation = 0; // counts resets, to ignore replies to earlier requests
};

} // namespace Core::Network
