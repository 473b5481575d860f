#include "network/requests/ApiClient.h"

#include "engine/Guard.h"
#include "engine/time/Timers.h"
#include "framework/LibraryManager.h"
#include "framework/ObjectUtils.h"
#include "network/errors/ErrorManager.h"
#include "network/requests/ConnectRoutine.h"
#include "network/settings/UserBuildSettingConst.h"

namespace Core::Network {

using Engine::Json;

namespace {

std::string TextOf(const Json& reply, std::string_view key) {
    return std::string(reply[key].Text());
}

// A reply may be a list of dictionaries or a single one. Other elements of a list are replaced by null.
std::vector<Json> ListOf(const Json& reply) {
    if (reply.GetKind() != Json::Kind::List) return reply ? std::vector{reply} : std::vector<Json>();
    std::vector<Json> replies = reply.Elements();
    for (Json& element : replies)
        if (element.GetKind() != Json::Kind::Dictionary) element = nullptr;
    return replies;
}

} // namespace

ApiClient& ApiClient::Instance() {
    static Engine::ProgramWide<ApiClient> s_instance;
    return s_instance.Get();
}

Engine::Ref<ConnectRoutine> ApiClient::Connection() const {
    return ConnectRoutine::Instance();
}

void ApiClient::AddNonPaymentRequest(RequestModel request) {
    if (!Connection()) return Deliver(request, ServiceResultStatus::ServerError, /*reply=*/{}, /*bytes=*/{});
    // If the request is sent again, the server recognises it by this number.
    if (request.Id.empty()) request.Id = AuthManager::GetNonce();
    auto& waiting = request.IsAsync ? m_waitingAsyncRequests : m_waitingSyncRequests;
    waiting.push_back(std::make_shared<RequestModel>(std::move(request)));
    TryAllRequests();
}

void ApiClient::TryAllRequests() {
    TrySyncRequest();
    // Asynchronous requests neither wait for each other nor check the session.
    while (Connection() && !m_requestsPaused && !m_waitingAsyncRequests.empty()) {
        const Request request = m_waitingAsyncRequests.front();
        m_waitingAsyncRequests.pop_front();
        m_runningAsyncRequests.push_back(request);
        Run(request);
    }
}

void ApiClient::TrySyncRequest() {
    const bool isBlocked = m_requestsPaused || m_runningSyncRequest;
    if (!Connection() || isBlocked || m_waitingSyncRequests.empty()) return;
    if (m_waitingSyncRequests.front()->IsAuth) {
        const Engine::Ptr<AuthManager> session = Connection()->Auth();
        if (!session || session->SessionNeedsRenewal()) return RenewAuth();
        if (!session->SessionReady()) return; // a login is still under way
    }
    m_runningSyncRequest = m_waitingSyncRequests.front();
    m_waitingSyncRequests.pop_front();
    Run(m_runningSyncRequest);
}

void ApiClient::Run(const Request& request, bool isLoggedInAgain) {
    const auto answer = [this, request, generation = m_generation](int32_t status, const Json& reply,
                                                                   std::string_view bytes) {
        if (generation != m_generation) return;
        m_isReplyBroken = false;
        // If the callback throws, it is called again with an error, and the queue moves on.
        const bool isTaken =
            Engine::Guard(/*from=*/nullptr, [&] { Deliver(*request, status, reply, bytes); });
        if (!isTaken)
            Engine::Guard(/*from=*/nullptr, [&] {
                Deliver(*request, ServiceResultStatus::ServerError, /*reply=*/{}, /*bytes=*/{});
            });
        const bool isReplyBroken = std::exchange(m_isReplyBroken, false); // set by the callback
        if (isReplyBroken && generation == m_generation) return RunAgain(request);
        Finish(request);
    };
    const auto retry = [this, request, generation = m_generation] {
        if (generation == m_generation) Run(request);
    };
    // For a session that has expired on the server, even if this device still considers it valid. Tried only
    // once: if the new login doesn't help, the request has failed.
    ConnectRoutine::Action logIn;
    if (!isLoggedInAgain && request->IsAuth)
        logIn = [this, request, generation = m_generation] {
            if (generation == m_generation)
                RenewAuth([this, request] { Run(request, /*isLoggedInAgain=*/true); });
        };
    // A request that can't be signed must not block the queue either.
    const bool isSent = Engine::Guard(
        /*from=*/nullptr, [&] { Connection()->RequestRoutine(*request, answer, retry, logIn); });
    if (!isSent) answer(ServiceResultStatus::ServerError, /*reply=*/{}, /*bytes=*/{});
}

void ApiClient::RunAgain(const Request& request) {
    const bool wasRetried = std::exchange(request->IsRetried, true);
    if (!wasRetried) return Run(request);
    Library<ErrorManager>()->OpenRetryPopup([this, request, generation = m_generation] {
        if (generation == m_generation) Run(request);
    });
}

void ApiClient::Deliver(const RequestModel& request, int32_t status, const Json& reply,
                        std::string_view bytes) const {
    if (request.CbForBinary)
        request.CbForBinary(status, bytes);
    else if (request.CbForText)
        request.CbForText(status, ListOf(reply));
    else if (request.CbForObject) {
        const std::vector<Json> replies = ListOf(reply);
        request.CbForObject(status, replies.empty() ? Json() : replies.front());
    }
}

void ApiClient::Finish(const Request& request) {
    if (m_runningSyncRequest == request) m_runningSyncRequest = nullptr;
    std::erase(m_runningAsyncRequests, request);
    TryAllRequests();
}

void ApiClient::RenewAuth(std::function<void()> then) {
    const bool isRenewing = std::exchange(m_requestsPaused, true);
    if (!isRenewing) {
        Connection()->ClearConnectionSettings();
        Connection()->Login();
    }
    Connection()->RunAuthRoutine([this, generation = m_generation, then = std::move(then)] {
        if (generation != m_generation) return;
        m_requestsPaused = false;
        if (then) then();
        TryAllRequests();
    });
}

void ApiClient::ClearConnectionSettings() {
    const bool isWanted = UserBuildSettingConst::startWithNewAccess && UserBuildSettingConst::IsDebugBuild();
    if (isWanted && Connection()) Connection()->ClearConnectionSettings();
}

void ApiClient::RegistrationAuth(std::function<void()> callback) {
    if (!Connection()) return;
    Connection()->RunAuthRoutine([this, generation = m_generation, callback = std::move(callback)] {
        if (generation == m_generation && callback) callback();
    });
}

void ApiClient::ClearAllRequest(bool isPlayingOn) {
    for (std::deque<Request>* waiting : {&m_waitingSyncRequests, &m_waitingAsyncRequests}) {
        const std::deque<Request> dropped = std::exchange(*waiting, {});
        if (!isPlayingOn) continue;
        for (const Request& request : dropped) {
            if (!request->Dropped) continue;
            // In the next frame, when the error has been shown.
            Engine::Timers::Once(Connection(), /*seconds=*/0, [this, request, generation = m_generation] {
                if (generation == m_generation) request->Dropped();
            });
        }
    }
}

void ApiClient::Initialize() {
    ++m_generation;
    ClearAllRequest();
    m_runningSyncRequest = nullptr;
    m_runningAsyncRequests.clear();
    m_requestsPaused = false;
    if (Connection()) Connection()->ClearAuth();
}

bool ApiClient::RenewUpdateDeviceRequestToken(const Json& reply) {
    if (!ObjectUtils::HasTexts(reply, {"userId", "accessToken", "accessSecret"})) return false;
    AuthManager& session = *Connection()->Auth();
    session.SetCustomAuthParams({.UserId = TextOf(reply, "userId"),
                                 .ConsumerKey = session.Store().ConsumerKey(),
                                 .ConsumerSecret = session.Store().ConsumerSecret(),
                                 .AccessToken = TextOf(reply, "accessToken"),
                                 .AccessSecret = TextOf(reply, "accessSecret")});
    return true;
}

bool ApiClient::IsCustomAuth() const {
    return Connection() && Connection()->Auth() && Connection()->Auth()->IsCustomAuth();
}

void ApiClient::ClearCustomAuth() {
    if (IsCustomAuth()) Connection()->Auth()->ResetCustomAuthParams();
}

bool ApiClient::RenewFinalizeUpdateToken(const Json& reply) {
    const int64_t expires = reply["expires"].ToLong();
    const bool hasCredentials = ObjectUtils::HasTexts(
        reply, {"userId", "token", "secret", "accessToken", "accessSecret", "userToken"});
    if (expires <= 0 || !hasCredentials) return false;
    return Connection()->Auth()->Store().SaveAccount({.UserId = TextOf(reply, "userId"),
                                                      .UserToken = TextOf(reply, "userToken"),
                                                      .RequestToken = TextOf(reply, "token"),
                                                      .RequestSecret = TextOf(reply, "secret"),
                                                      .AccessToken = TextOf(reply, "accessToken"),
                                                      .AccessSecret = TextOf(reply, "accessSecret"),
                                                      .AccessExpires = static_cast<uint64_t>(expires)});
}

void ApiClient::AccountDeleteRequestByRemoveCredential() {
    if (!Connection() || !Connection()->Auth()) return;
    AuthManager& session = *Connection()->Auth();
    session.ResetCustomAuthParams();
    session.Store().ForgetRegistration();
}

} // namespace Core::Network
