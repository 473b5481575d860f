#pragma once

#include "engine/ProgramWide.h"
#include "engine/Ref.h"
#include "network/requests/RequestModel.h"

#include <deque>
#include <memory>
#include <vector>

namespace Core::Network {

class ConnectRoutine;

// The one way to the game's server. Synchronous requests run one at a time in their order, asynchronous ones
// beside them. A request has ended only when its callback has returned: what that asks for waits its turn.
class ApiClient {
public:
    using Request = std::shared_ptr<RequestModel>;

    static ApiClient& Instance();

    void AddNonPaymentRequest(RequestModel request);

    // For whoever reads a reply and finds it broken: it is asked for again, and once more only when the
    // player wants it. The callback then runs anew.
    void AskAgain() { m_isReplyBroken = true; }

    // Drops those that wait. Where the player stays on his screen, they are told so once he knows why.
    void ClearAllRequest(bool isPlayingOn = false);
    // Forgets everything. A reply still on its way reaches nobody.
    void Initialize();

    // Signs in, and calls back when that has succeeded.
    void RegistrationAuth(std::function<void()> callback);

    // An account moves to this device: first its requests are signed with the credentials of that reply, then
    // they become this device's own. False, and nothing is changed, when the reply lacks any of them.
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
    void Run(const Request& request, bool isLoggedInAnew = false);
    void RunAgain(const Request& request);
    void Finish(const Request& request);
    void Deliver(const RequestModel& request, int32_t status, const Engine::Json& reply,
                 std::string_view bytes) const;
    Engine::Ref<ConnectRoutine> Connection() const;

    std::deque<Request> m_waitingSyncRequests, m_waitingAsyncRequests;
    Request m_runningSyncRequest;
    std::vector<Request> m_runningAsyncRequests;
    bool m_requestsPaused = false; // while the session is renewed
    bool m_isReplyBroken = false;  // the one that is being handed over
    int m_run = 0;                 // counts resets: an answer to an earlier run is late
};

} // namespace Core::Network
