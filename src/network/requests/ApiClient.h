#pragma once

#include "engine/ProgramWide.h"
#include "engine/Ref.h"
#include "network/requests/RequestModel.h"

#include <deque>
#include <memory>
#include <vector>

namespace Core::Network {

class ConnectRoutine;

// Sends all requests to the game's server: synchronous ones one at a time, in order, and asynchronous ones in
// parallel. A request ends when its callback has returned; synchronous requests made in it are queued.
class ApiClient {
public:
    using Request = std::shared_ptr<RequestModel>;

    static ApiClient& Instance();

    void AddNonPaymentRequest(RequestModel request);

    // To be called in a callback whose reply is broken. The request is sent again, the first time
    // automatically and later only if the player agrees, and the callback runs again.
    void RetryCurrentRequest() { m_isReplyBroken = true; }

    // Drops all waiting requests. With isPlayingOn, the player stays on the screen, and the requests' Dropped
    // callbacks run after the error has been shown.
    void ClearAllRequest(bool isPlayingOn = false);
    // Resets everything. Replies that are still pending are ignored.
    void Initialize();

    // With startWithNewAccess in UserBuildSettingConst, deletes the stored access token.
    void ClearConnectionSettings();
    // Signs in, and calls back when that has succeeded.
    void RegistrationAuth(std::function<void()> callback);

    // For transferring an account to this device. The first function signs all further requests with the
    // reply's credentials; the last one saves the reply's credentials as the device's own. Both return false
    // and change nothing if credentials are missing or can't be saved.
    bool RenewUpdateDeviceRequestToken(const Engine::Json& reply);
    bool IsCustomAuth() const;
    void ClearCustomAuth();
    bool RenewFinalizeUpdateToken(const Engine::Json& reply);

    void AccountDeleteRequestByRemoveCredential();

private:
    friend class Engine::ProgramWide<ApiClient>;
    ApiClient() = default;

    void TryAllRequests();
    void TrySyncRequest();
    void RenewAuth(std::function<void()> then = {});
    void Run(const Request& request, bool isLoggedInAgain = false);
    void RunAgain(const Request& request);
    void Finish(const Request& request);
    void Deliver(const RequestModel& request, int32_t status, const Engine::Json& reply,
                 std::string_view bytes) const;
    Engine::Ref<ConnectRoutine> Connection() const;

    std::deque<Request> m_waitingSyncRequests, m_waitingAsyncRequests;
    Request m_runningSyncRequest;
    std::vector<Request> m_runningAsyncRequests;
    bool m_requestsPaused = false; // while the session is renewed
    bool m_isReplyBroken = false;  // the reply that is being delivered
    int m_generation = 0;          // counts resets, to ignore replies to earlier requests
};

} // namespace Core::Network
