#include "network/requests/ConnectRoutine.h"

#include "engine/Log.h"
#include "framework/LibraryManager.h"
#include "network/auth/KeyPinner.h"
#include "network/auth/LoginFactory.h"
#include "network/errors/ErrorManager.h"
#include "network/requests/ReplyLog.h"
#include "network/settings/UserBuildSettingConst.h"

namespace Core::Network {

using Engine::HttpExchange;
using Engine::Json;
using Status = ServiceResultStatus;

COMPONENT_TYPE(ConnectRoutine, BaseBehaviour);

namespace {

constexpr const char* ClientPlatform = "ANDROID";
constexpr const char* WhichAndroid = "android";

Engine::Ptr<Engine::HttpForm> FormOf(const RequestParameters& parameters) {
    auto form = Engine::MakePtr<Engine::HttpForm>();
    for (const RequestParameter& parameter : parameters) form->Add(parameter.Name, parameter.Value);
    if (parameters.empty()) form->Add("dummy", "dummy");
    return form;
}

std::string NameOf(const RequestModel& request) {
    return request.ApiCategory + "/" + request.ApiFunction;
}

// A prefetched reply only fits a request with the same parameters.
std::string PrefetchKeyOf(const RequestModel& request) {
    return NameOf(request) + "?" + FormOf(request.Param)->Encode();
}

Engine::Ptr<AuthManager> NewSession() {
    const UserBuildSettingConst& settings = UserBuildSettingConst::Instance();
    return Engine::MakePtr<AuthManager>(AuthSettings::Platform::Phone, settings.AppConsumerKey(),
                                        settings.AppConsumerSecret());
}

// Returns the status of the exchange itself; the reply may contain another one.
int32_t StatusOf(const HttpExchange& exchange) {
    if (exchange.Status() == 503) return Status::Maintenance;
    if (exchange.Status() == 403) return Status::ForbiddenUserAccess;
    if (exchange.IsTimedOut()) return Status::TimedOut;
    if (!exchange.Error().empty()) return Status::NetworkError;
    if (exchange.Text() == "maintenance") return Status::Maintenance;
    if (exchange.Text() == "intentionInvalidCredentials")
        return Status::IntentionalAccountDeleteRequestedUserAccess;
    if (exchange.Text() == "forceupdate") return Status::OldVersion;
    return Status::Success;
}

} // namespace

void ConnectRoutine::StartAuth() {
    UpdateServerHost();
    KeyPinner::Init();
    InitAuth();
    ClearAuth();
}

void ConnectRoutine::UpdateServerHost() {
    const UserBuildSettingConst& settings = UserBuildSettingConst::Instance();
    m_protocol = settings.ProtocolHttp();
    m_host = settings.ServerName();
    m_port = settings.PortHttp();
}

void ConnectRoutine::InitAuth() {
    Engine::Log::Debug("<color=yellow>[ConnectRoutine] Init auth Start!</color> Platform : Phone");
    m_auth = NewSession();
}

void ConnectRoutine::ClearConnectionSettings() {
    // The settings may have switched to another server since this session began.
    NewSession()->Store().ClearCredentials();
}

void ConnectRoutine::Login() {
    UpdateServerHost();
    InitAuth();
    const UserBuildSettingConst& settings = UserBuildSettingConst::Instance();
    m_login = LoginFactory::Execute({.Auth = m_auth,
                                     .Protocol = m_protocol,
                                     .Host = m_host,
                                     .Port = m_port,
                                     .UriPrefix = settings.ApiBaseName(),
                                     .ResponseFilter = &SpecialResponseHandler::Filter,
                                     .ErrorHandler = &LoginErrorRouter::Send,
                                     .AppVersion = std::to_string(settings.AppVersion()),
                                     .ClientPlatform = ClientPlatform,
                                     .WhichAndroid = WhichAndroid});
}

void ConnectRoutine::RunAuthRoutine(std::function<void()> callback) {
    if (!m_login) Login();
    m_waitingForLogin.push_back(std::move(callback));
    if (m_waitingForLogin.size() == 1) StartRoutine(LoginRun(this));
}

Engine::Routine ConnectRoutine::LoginRun(Engine::Ref<ConnectRoutine> self) {
    // m_login may change: a later login replaces it, and a reset clears it together with the callbacks.
    while (const std::shared_ptr<LoginBase> login = self->m_login) {
        if (login->Advance()) break;
        co_await Engine::NextFrame();
    }
    self->m_login = nullptr;
    for (const std::function<void()>& callback : std::exchange(self->m_waitingForLogin, {}))
        if (callback) callback();
}

void ConnectRoutine::ClearAuth() {
    ++m_generation;
    DropPrefetched();
    m_login = nullptr;
    m_waitingForLogin.clear();
    if (m_auth) m_auth->ResetCustomAuthParams();
}

std::string ConnectRoutine::GetUriText(const RequestModel& request) const {
    return m_protocol + m_host + ":" + std::to_string(m_port) + "/" +
           UserBuildSettingConst::Instance().ApiBaseName() + NameOf(request);
}

Headers ConnectRoutine::GetHeaders() {
    Engine::Log::Debug(std::string("defineWhichAndroid() ") + WhichAndroid);
    return {{"X-VEL-MORA-APP-VERSION", std::to_string(UserBuildSettingConst::Instance().AppVersion())},
            {"X-VEL-MORA-APP-PLATFORM", ClientPlatform},
            {"WHICH-ANDROID", WhichAndroid}};
}

Engine::Ptr<HttpExchange> ConnectRoutine::Send(const RequestModel& request, size_t maxParallel) {
    Engine::HttpRequest http{.Url = GetUriText(request),
                             .Timeout = UserBuildSettingConst::SERVER_TIMEOUT,
                             .MaxParallel = maxParallel};
    if (request.MethodType == ConnectionMethod::GET) {
        // Without parameters, FormOf would add a dummy.
        http.Url += "?" + (request.Param.empty() ? std::string() : FormOf(request.Param)->Encode());
    } else {
        http.Form = FormOf(request.Param);
        http.Headers = GetHeaders();
        if (request.IsAuth)
            http.Headers = m_auth->GetSignedHeaders(*http.Form, "POST", http.Url, http.Headers, request.Id);
    }
    return Engine::HttpClient::Send(std::move(http));
}

void ConnectRoutine::Prefetch(RequestModel request) {
    constexpr size_t MaxParallel = 24;
    const std::string key = PrefetchKeyOf(request);
    if (m_prefetched.contains(key)) return;
    request.Id = AuthManager::GetNonce();
    m_prefetched[key] = Send(request, MaxParallel);
}

void ConnectRoutine::RequestRoutine(const RequestModel& request, Completion completion, Action retry,
                                    Action logIn) {
    const auto prefetched = m_prefetched.extract(PrefetchKeyOf(request));
    const Engine::Ptr<HttpExchange> http = prefetched ? prefetched.mapped() : Send(request);
    // There is no login for the credentials of an account that is being transferred.
    if (m_auth && m_auth->IsCustomAuth()) logIn = nullptr;
    StartRoutine(RequestRun(this, m_generation,
                            {.Http = http,
                             .Name = NameOf(request),
                             .IsBinary = request.IsBinary(),
                             .Complete = std::move(completion),
                             .Retry = std::move(retry),
                             .LogIn = std::move(logIn)}));
}

Engine::Routine ConnectRoutine::RequestRun(Engine::Ref<ConnectRoutine> self, int generation,
                                           Exchange exchange) {
    const HttpExchange& http = *exchange.Http;
    while (!http.IsDone()) co_await Engine::NextFrame();
    if (generation != self->m_generation) co_return;
    AuthStore::SetServerTime(http.Date());

    const Engine::Ref<ErrorManager> errors = Library<ErrorManager>();
    int32_t status = StatusOf(http);
    // Some errors send the player back to the title, where all requests are reset. The caller gets no answer.
    if (http.Status() == 503) {
        errors->OpenMaintenancePopup(status);
        co_return;
    }
    if (http.Status() == 401) {
        if (exchange.LogIn)
            exchange.LogIn();
        else
            errors->OpenLoginErrorPopup(Status::LoginError, exchange.Name + " was refused: not logged in");
        co_return;
    }
    if (status == Status::ForbiddenUserAccess) {
        errors->OpenForbiddenUserAccessErrorPopup(status);
        co_return;
    }
    if (status == Status::TimedOut || (status == Status::NetworkError && !exchange.IsBinary)) {
        errors->OpenRetryPopup(std::move(exchange.Retry));
        co_return;
    }
    if (exchange.IsBinary) {
        exchange.Complete(status, {}, status == Status::Success ? http.Text() : std::string_view());
        co_return;
    }
    if (status == Status::IntentionalAccountDeleteRequestedUserAccess) {
        ForgetDeletedAccount();
        errors->OpenIntentionalDeleteRequestedUserAccessErrorPopup(status);
        co_return;
    }
    Json reply;
    if (status == Status::Success && !http.Text().empty()) {
        reply = Json::Parse(http.Text());
        // Anything but JSON could be a hotel's login page, which must not pass for a success without data.
        const Json::Kind kind = reply.GetKind();
        if (kind != Json::Kind::Dictionary && kind != Json::Kind::List)
            status = Status::IllegalResponse;
        else if (reply.Has("status"))
            status = reply["status"].ToInt();
    }
    LogReply(exchange.Name, reply);
    exchange.Complete(status, reply, {});
}

} // namespace Core::Network
